#pragma once

#include "engine/data/Description.h"
#include "engine/physics/ColliderShape.h"

#include <cstdint>

class b2Fixture;

namespace Engine {

class Collider;
class PhysicsWorld;
class SimBody;

struct ColliderSettings {
    // A trigger stops nothing; it reports what is inside.
    bool IsTrigger = false;
    // Only holds bodies that land on it from above. If its object is turned, this direction turns with it.
    bool IsOneWay = false;
    float Friction = 0.4f;
    // The fraction of an impact's speed that is returned, from 0 to 1.
    float Bounce = 0;

    static void Describe(Description<ColliderSettings>& fields);
};

// One collider of a body. Everything about it can change while the game runs. Bounds, queries and triggers
// are computed from its `Shape`; the solver's shapes, slightly smaller, are only for the solver.
class SimCollider {
public:
    SimCollider(const SimCollider&) = delete;
    SimCollider& operator=(const SimCollider&) = delete;

    SimBody& Body() const { return *_body; }
    void SetBody(SimBody& body);
    // Unique in this world, and never reused.
    std::uint32_t Id() const { return _id; }

    const ColliderShape& Shape() const { return _shape; }
    void SetShape(const ColliderShape& shape);
    // The transform of the shape's object, relative to the body. May scale and mirror.
    const Matrix& Placement() const { return _placement; }
    void SetPlacement(const Matrix& placement);

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    const ColliderSettings& Settings() const { return _settings; }
    void SetSettings(const ColliderSettings& settings);
    bool IsTrigger() const { return _settings.IsTrigger; }
    int Layer() const { return _layer; }
    void SetLayer(int layer);

    // Enabled, simulated and not removed.
    bool IsActive() const;
    // The shape's bounding box; if the shape is empty, an empty one at the body's position.
    Rect Bounds() const;
    // How far the shape reaches from the world's origin in a direction of length 1.
    float Reach(Vector2 direction) const;
    // The point itself if the shape contains it.
    Vector2 NearestPoint(Vector2 point) const;
    const std::vector<ConvexPiece>& Pieces() const { return _pieces; }

    // The component that this collider belongs to, if any.
    Collider* Owner = nullptr;

private:
    friend class PhysicsWorld;
    friend class SimBody;
    friend class TouchTable;

    SimCollider(SimBody& body, std::uint32_t id, const ColliderShape& shape);
    ~SimCollider() = default;

    template <class F>
    void ForEachSolverShape(F&& call) const;
    void Reshape();
    void BuildFixtures();
    void DropFixtures();

    SimBody* _body;
    std::uint32_t _id;
    int _layer = 0;
    ColliderSettings _settings;
    bool _isEnabled = true;
    bool _isRemoved = false;
    int _ignoredPairs = 0;
    // The last search that came across this collider. The solver may hold its shape in several parts, but the
    // collider only counts once.
    mutable std::uint32_t _seenBy = 0;
    std::vector<ConvexPiece> _pieces;
    std::vector<b2Fixture*> _fixtures;
    Matrix _placement;
    ColliderShape _shape;
};

}  // namespace Engine
