#pragma once

#include "engine/base/Rect.h"
#include "engine/physics/PhysicsLayers.h"
#include "engine/physics/SimBody.h"
#include "engine/physics/SimCollider.h"
#include "engine/physics/SimJoint.h"
#include "engine/physics/Touch.h"
#include "engine/scene/LayerMask.h"

#include <functional>
#include <memory>
#include <span>
#include <vector>

class b2World;

namespace Engine {

class TouchTable;

// Which colliders a query can find.
struct QueryFilter {
    LayerMask Layers;
    bool IncludesTriggers = true;
};

// A collider that a query found. Only casts set the point, normal and distance.
struct PhysicsHit {
    SimCollider* Sim = nullptr;
    // The component that `Sim` belongs to, if any.
    Engine::Collider* Collider = nullptr;
    Vector2 Point;
    Vector2 Normal;
    float Distance = 0;
};

// A query and its result, for display. For a ray, `To` is the nearest hit, or the ray's end if it hit
// nothing. For a circle, `From` and `To` are both its centre.
struct RecordedQuery {
    Vector2 From;
    Vector2 To;
    float Radius = 0;
    bool HasFound = false;
};

// A simulated world, run by Box2D ("the solver"). It moves in fixed steps, and the same calls always give the
// same result. It owns its joints, bodies and colliders; removed bodies and colliders live on until their
// last touches are reported.
class PhysicsWorld {
public:
    static constexpr float StepSeconds = 0.02f;

    explicit PhysicsWorld(Vector2 gravity = {0, -9.81f});
    ~PhysicsWorld();
    PhysicsWorld(const PhysicsWorld&) = delete;
    PhysicsWorld& operator=(const PhysicsWorld&) = delete;

    Vector2 Gravity() const { return _gravity; }
    void SetGravity(Vector2 gravity);
    const PhysicsLayers& Layers() const { return _layers; }
    void SetLayers(const PhysicsLayers& layers);

    SimBody& AddBody(const BodySettings& settings = {}, Vector2 position = {}, float angle = 0);
    SimJoint& AddJoint(const JointSettings& settings, SimBody& body, SimBody* connected = nullptr);
    std::span<SimBody* const> Bodies() const { return _bodies; }
    std::span<SimJoint* const> Joints() const { return _joints; }
    void Remove(SimBody& body);
    void Remove(SimCollider& collider);
    void Remove(SimJoint& joint);

    // Moves everything by one step, then reports which colliders began or stopped touching.
    void Step();
    // The two halves of `Step`, for callers with something to do in between.
    void Move();
    void ReportTouches();
    // Reports only the touches that have ended since the last report. `Collider` calls this when it is
    // disabled.
    void ReportEndedTouches();
    // Called when a touch or its end is reported. It may change the world in any way, but not step it.
    std::function<void(const TouchChange&)> OnTouchChanged;

    void SetPairIgnored(SimCollider& a, SimCollider& b, bool isIgnored);
    // Fills `buffer` with the points where the collider, or any collider of the body, touches something solid
    // now. Returns the used part. If `other` is given, only contacts with that collider are included.
    std::span<ContactPoint> Contacts(const SimCollider& collider, std::span<ContactPoint> buffer,
                                     const SimCollider* other = nullptr) const;
    std::span<ContactPoint> Contacts(const SimBody& body, std::span<ContactPoint> buffer) const;

    // Queries fill the caller's buffer and return the used part of it. Each collider is found only once.
    // Casts return the nearest hits, nearest first; a start inside a collider is a hit at distance 0. If an
    // overlap finds more colliders than fit, any of them may be left out.
    std::span<PhysicsHit> RayCast(Vector2 from, Vector2 direction, float length, std::span<PhysicsHit> buffer,
                                  QueryFilter filter = {}) const;
    std::span<PhysicsHit> LineCast(Vector2 from, Vector2 to, std::span<PhysicsHit> buffer,
                                   QueryFilter filter = {}) const;
    std::span<PhysicsHit> OverlapPoint(Vector2 point, std::span<PhysicsHit> buffer,
                                       QueryFilter filter = {}) const;
    std::span<PhysicsHit> OverlapCircle(Vector2 center, float radius, std::span<PhysicsHit> buffer,
                                        QueryFilter filter = {}) const;
    // Records all later queries in `queries`, so that they can be displayed. Null stops the recording.
    void RecordQueries(std::vector<RecordedQuery>* queries) { _recordedQueries = queries; }

private:
    friend class SimBody;
    friend class SimCollider;
    friend class SimJoint;
    friend class TouchTable;

    SimCollider& AddCollider(SimBody& body, const ColliderShape& shape);
    void ScheduleMove(SimBody& body);
    void FreeRemoved();
    std::span<PhysicsHit> Overlap(const ConvexPiece& piece, std::span<PhysicsHit> buffer,
                                  QueryFilter filter) const;
    std::span<ContactPoint> Contacts(const SimBody& body, const SimCollider* own, const SimCollider* other,
                                     std::span<ContactPoint> buffer) const;

    Vector2 _gravity;
    PhysicsLayers _layers;
    std::unique_ptr<TouchTable> _touches;
    std::unique_ptr<b2World> _solver;
    b2Body* _groundBody = nullptr;
    std::vector<SimBody*> _bodies;
    std::vector<SimJoint*> _joints;
    std::vector<SimBody*> _bodiesWithMove;
    std::vector<SimBody*> _removedBodies;
    std::vector<SimCollider*> _removedColliders;
    std::uint32_t _lastColliderId = 0;
    mutable std::uint32_t _lastSearchNumber = 0;
    std::vector<RecordedQuery>* _recordedQueries = nullptr;
};

}  // namespace Engine
