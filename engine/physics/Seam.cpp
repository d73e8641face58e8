#include "engine/physics/Seam.h"

#include "engine/physics/Box2D.h"

#include <algorithm>

namespace Engine {

namespace {

// Edges that stick out less than this count as flat. The tolerance must be larger than the skin that the
// solver keeps around shapes: `SkinUnits` in SimCollider.cpp.
constexpr float FlatToleranceUnits = 0.025f;

// One contact from the moving body's point of view.
struct ObstacleContact {
    b2Vec2 Normal;  // towards the body
    b2Vec2 Point;
    b2Fixture* Obstacle = nullptr;
    bool IsOnFace = true;
};

bool IsFaceNormal(const b2PolygonShape& polygon, const b2Vec2& normal) {
    return std::any_of(polygon.m_normals, polygon.m_normals + polygon.m_count,
                       [&](const b2Vec2& faceNormal) { return b2Dot(faceNormal, normal) > 0.99999f; });
}

// Reads a contact into `result`. Returns false unless the body touches a static or kinematic polygon.
bool TryReadContact(b2Contact& contact, const b2Body* body, ObstacleContact& result) {
    b2Fixture *a = contact.GetFixtureA(), *b = contact.GetFixtureB();
    result.Obstacle = a->GetBody() == body ? b : a;
    const b2Manifold& manifold = *contact.GetManifold();
    if (result.Obstacle->GetType() != b2Shape::e_polygon || manifold.pointCount == 0 ||
        manifold.type == b2Manifold::e_circles || result.Obstacle->GetBody()->GetType() == b2_dynamicBody)
        return false;
    b2Fixture* reference = manifold.type == b2Manifold::e_faceA ? a : b;
    result.Normal = reference->GetBody()->GetWorldVector(manifold.localNormal);
    if (reference != result.Obstacle) result.Normal = -result.Normal;
    result.Point = reference->GetBody()->GetWorldPoint(manifold.localPoint);
    // A disc can also touch a corner, where the normal isn't that of a face.
    result.IsOnFace = b->GetType() != b2Shape::e_circle ||
                      IsFaceNormal(*static_cast<b2PolygonShape*>(a->GetShape()), manifold.localNormal);
    return true;
}

// How far the obstacle sticks out of the floor.
float HeightAbove(const ObstacleContact& floor, b2Fixture& obstacle) {
    auto& polygon = *static_cast<b2PolygonShape*>(obstacle.GetShape());
    const b2Body& body = *obstacle.GetBody();
    b2Vec2 up = body.GetLocalVector(floor.Normal);
    float height = b2Dot(up, polygon.m_vertices[0]);
    for (int i = 1; i < polygon.m_count; i++) height = std::max(height, b2Dot(up, polygon.m_vertices[i]));
    return height - b2Dot(up, body.GetLocalPoint(floor.Point));
}

}  // namespace

bool IsSeam(b2Contact& contact) {
    b2Body* body = contact.GetFixtureA()->GetBody();
    if (body->GetType() != b2_dynamicBody) body = contact.GetFixtureB()->GetBody();
    b2ContactEdge* edge = body->GetContactList();
    if (!edge->next) return false;
    ObstacleContact candidate, floor;
    if (!TryReadContact(contact, body, candidate)) return false;
    // The contact is with a seam if its obstacle is flush with another surface that the body touches.
    for (; edge; edge = edge->next) {
        // A contact that is switched off, such as with a one-way surface that the body is passing through,
        // isn't a floor.
        if (edge->contact == &contact || !edge->contact->IsTouching() || !edge->contact->IsEnabled())
            continue;
        if (!TryReadContact(*edge->contact, body, floor) || !floor.IsOnFace) continue;
        if (b2Dot(floor.Normal, candidate.Normal) > 0.9999f) continue;
        if (std::abs(HeightAbove(floor, *candidate.Obstacle)) < FlatToleranceUnits) return true;
    }
    return false;
}

}  // namespace Engine
