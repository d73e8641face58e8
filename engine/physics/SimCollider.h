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
    // If true, the collider only stops bodies that land on it from above. "Above" turns with the object.
    bool IsOneWay = false;
    float Friction = 0.4f;
    // How fast a body bounces off, as a fraction of its speed before the impact: from 0 to 1.
    float Bounce = 0;

    static void Describe(Description<ColliderSettings>& fields);
};

// A collider in the simulation. All its settings can change while the game runs. Bounds, queries and triggers
// use its exact `Shape`. The solver's shapes differ from it by a few hundredths of a unit.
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

    // Whether the collider is enabled and not removed, and its body is simulated.
    bool IsActive() const;
    // The shape's bounding box in the world. If the shape is empty, an empty box at the body's position.
    Rect Bounds() const;
    // How far the shape reaches from the world's origin along `direction`, a unit vector.
    float Reach(Vector2 direction) const;
    // The point of the shape that is nearest to `point`, which is `point` itself if it lies inside.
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
    void DestroyFixtures();

    SimBody* _body;
    std::uint32_t _id;
    int _layer = 0;
    ColliderSettings _settings;
    bool _isEnabled = true;
    bool _isRemoved = false;
    int _ignoredPairCount = 0;
    // The number of the last trigger search that found this collider. The solver may have several shapes for
    // it, but each search must count it only once.
    mutable std::uint32_t _foundBySearchNumber = 0;
    std::vector<ConvexPiece> _pieces;
    std::vector<b2Fixture*> _fixtures;
    Matrix _placement;
    ColliderShape _shape;
};

}  // namespace Engine
