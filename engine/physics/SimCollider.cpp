#include "engine/physics/SimCollider.h"

#include "engine/data/Describe.h"
#include "engine/physics/Box2D.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/TouchTable.h"

#include <algorithm>

namespace Engine {

namespace {

// The thickness of the skin that the solver keeps around the polygons of bodies that can move. With a thinner
// skin, it would search for impacts in every step, which is slow.
//
// To make up for the skin, we shrink these polygons by as much. So bodies touch exactly at their designed
// edges, and a body of one cell fits a shaft of one cell. Static polygons have no skin and aren't shrunk, as
// the tiles of a floor must leave no gap.
constexpr float SkinUnits = 0.02f;
// The middle of a capsule is narrower than its round ends by up to this much on each side. Otherwise capsules
// would catch on the seams of a tiled wall.
constexpr float CapsuleWaistUnits = 0.02f;
// Thinner polygons are left out, as the solver can't handle them.
constexpr float MinThicknessUnits = 0.008f;

// The solver's polygon for a piece: all sides are moved in by `inset`, which the polygon's skin adds back.
b2PolygonShape MakeSolverPolygon(const ConvexPiece& piece, float inset, float radius) {
    b2Vec2 points[ConvexPiece::MaxPoints];
    for (int i = 0; i < piece.PointCount; i++) {
        Vector2 p = piece.Points[i];
        Vector2 sideBefore = (p - piece.Points[(i + piece.PointCount - 1) % piece.PointCount]).Normalized();
        Vector2 sideAfter = (piece.Points[(i + 1) % piece.PointCount] - p).Normalized();
        // The inner corner lies where the two moved sides meet.
        float sine = Cross(sideBefore, sideAfter);
        Vector2 cornerOffset =
            std::abs(sine) > 0.01f ? (sideAfter - sideBefore) / sine : Vector2{-sideAfter.Y, sideAfter.X};
        points[i] = ToBox2D(p + cornerOffset * inset);
    }
    b2PolygonShape shape;
    shape.Set(points, piece.PointCount);
    shape.m_radius = inset + radius;
    return shape;
}

// The smallest width of a piece. Its sides can move in by a quarter of that width without crossing.
float Thickness(const ConvexPiece& piece) {
    float thinnest = 1e9f;
    for (int i = 0; i < piece.PointCount; i++) {
        Vector2 a = piece.Points[i], side = (piece.Points[(i + 1) % piece.PointCount] - a).Normalized();
        float width = 0;
        for (int j = 0; j < piece.PointCount; j++) width = std::max(width, Cross(side, piece.Points[j] - a));
        thinnest = std::min(thinnest, width);
    }
    return thinnest;
}

b2CircleShape MakeSolverCircle(Vector2 center, float radius) {
    b2CircleShape shape;
    shape.m_p = ToBox2D(center);
    shape.m_radius = radius;
    return shape;
}

}  // namespace

void ColliderSettings::Describe(Description<ColliderSettings>& fields) {
    fields.Add("IsTrigger", &ColliderSettings::IsTrigger)
        .Add("IsOneWay", &ColliderSettings::IsOneWay)
        .Add("Friction", &ColliderSettings::Friction)
        .Add("Bounce", &ColliderSettings::Bounce);
}

SimCollider::SimCollider(SimBody& body, std::uint32_t id, const ColliderShape& shape)
    : _body(&body), _id(id), _shape(shape) {
    _shape.Build(_placement, _pieces);
    BuildFixtures();
}

void SimCollider::SetBody(SimBody& body) {
    if (&body == _body) return;
    DestroyFixtures();
    std::erase(_body->_colliders, this);
    _body = &body;
    _body->_colliders.push_back(this);
    BuildFixtures();
}

void SimCollider::SetShape(const ColliderShape& shape) {
    _shape = shape;
    Reshape();
}

void SimCollider::SetPlacement(const Matrix& placement) {
    // Placements come from scene transforms, which pick up small rounding errors as they turn.
    constexpr float Tolerance = 1e-4f;
    auto isSame = [](float a, float b) { return std::abs(a - b) < Tolerance; };
    const Matrix &a = placement, &b = _placement;
    if (isSame(a.A, b.A) && isSame(a.B, b.B) && isSame(a.C, b.C) && isSame(a.D, b.D) && isSame(a.X, b.X) &&
        isSame(a.Y, b.Y))
        return;
    _placement = placement;
    Reshape();
}

// Calls `call` with each shape that the solver needs for this collider.
template <class F>
void SimCollider::ForEachSolverShape(F&& call) const {
    float skin = _body->Type() == BodyTypeEnum::Static ? 0 : SkinUnits;
    for (const ConvexPiece& piece : _pieces) {
        if (piece.PointCount == 1) {
            call(MakeSolverCircle(piece.Points[0], piece.Radius));
        } else if (piece.PointCount == 2) {
            Vector2 from = piece.Points[0], to = piece.Points[1];
            float halfWidth = piece.Radius - std::min(CapsuleWaistUnits, piece.Radius / 8);
            Vector2 sideOffset = Vector2{to.Y - from.Y, from.X - to.X}.Normalized() * halfWidth;
            ConvexPiece middle{
                {from + sideOffset, to + sideOffset, to - sideOffset, from - sideOffset}, 4, 0};
            float thickness = Thickness(middle);
            if (thickness >= MinThicknessUnits)
                call(MakeSolverPolygon(middle, std::min(skin, thickness / 4), 0));
            call(MakeSolverCircle(from, piece.Radius));
            call(MakeSolverCircle(to, piece.Radius));
        } else if (Thickness(piece) >= MinThicknessUnits) {
            call(MakeSolverPolygon(piece, std::min(skin, Thickness(piece) / 4), piece.Radius));
        }
    }
}

// Changes the solver's shapes in place, so that a standing object keeps touching the ground when it is
// mirrored or squashed. They are only recreated if their kinds or number change.
void SimCollider::Reshape() {
    _shape.Build(_placement, _pieces);
    std::size_t keptCount = 0;
    bool isSameKind = true;
    ForEachSolverShape([&](const b2Shape& shape) {
        isSameKind =
            isSameKind && keptCount < _fixtures.size() && _fixtures[keptCount]->GetType() == shape.GetType();
        if (!isSameKind) return;
        b2Shape* existing = _fixtures[keptCount++]->GetShape();
        if (shape.GetType() == b2Shape::e_circle)
            *static_cast<b2CircleShape*>(existing) = static_cast<const b2CircleShape&>(shape);
        else
            *static_cast<b2PolygonShape*>(existing) = static_cast<const b2PolygonShape&>(shape);
    });
    if (!isSameKind || keptCount < _fixtures.size()) {
        DestroyFixtures();
        BuildFixtures();
    } else if (keptCount > 0) {
        if (!IsTrigger()) _body->ApplyMass();
        // Setting the same transform again makes the solver find out what the collider touches now.
        b2Body& solverBody = *_body->_solverBody;
        solverBody.SetTransform(solverBody.GetPosition(), solverBody.GetAngle());
        _body->WakeWithTouchingBodies();
    }
}

void SimCollider::SetEnabled(bool isEnabled) {
    if (isEnabled == _isEnabled || _isRemoved) return;
    _isEnabled = isEnabled;
    if (isEnabled) {
        BuildFixtures();
    } else {
        DestroyFixtures();
        _body->_world._touches->EndTouches(*this);
    }
}

void SimCollider::SetLayer(int layer) {
    if (layer == _layer) return;
    _layer = layer;
    for (b2Fixture* fixture : _fixtures) fixture->Refilter();
}

void SimCollider::SetSettings(const ColliderSettings& settings) {
    if (settings.IsTrigger != IsTrigger() || settings.IsOneWay != _settings.IsOneWay) {
        // Build new fixtures, so that the solver looks for contacts again.
        DestroyFixtures();
        _settings = settings;
        return BuildFixtures();
    }
    _settings = settings;
    for (b2Fixture* fixture : _fixtures) {
        fixture->SetFriction(settings.Friction);
        fixture->SetRestitution(settings.Bounce);
    }
    for (b2ContactEdge* edge = _body->_solverBody->GetContactList(); edge; edge = edge->next) {
        edge->contact->ResetFriction();
        edge->contact->ResetRestitution();
    }
}

bool SimCollider::IsActive() const { return _isEnabled && !_isRemoved && _body->IsSimulated(); }

Rect SimCollider::Bounds() const {
    Matrix pose = _body->Pose();
    if (_pieces.empty()) return {pose.X, pose.Y, 0, 0};
    Rect bounds = _pieces[0].Bounds(pose);
    for (std::size_t i = 1; i < _pieces.size(); i++) bounds = bounds.Union(_pieces[i].Bounds(pose));
    return bounds;
}

float SimCollider::Reach(Vector2 direction) const {
    Matrix pose = _body->Pose();
    Vector2 local{Dot(direction, {pose.A, pose.B}), Dot(direction, {pose.C, pose.D})};
    float reach = -1e9f;
    for (const ConvexPiece& piece : _pieces) reach = std::max(reach, piece.Reach(local));
    return reach + Dot(direction, {pose.X, pose.Y});
}

Vector2 SimCollider::NearestPoint(Vector2 point) const {
    Matrix pose = _body->Pose();
    Vector2 local = pose.Inverse().TransformPoint(point), nearest;
    float minDistance = 1e9f;
    for (const ConvexPiece& piece : _pieces) {
        Vector2 nearestInHull = piece.NearestInHull(local), outwards = local - nearestInHull;
        float distance = outwards.Length() - piece.Radius;
        if (distance <= 0) return point;
        if (distance < minDistance)
            minDistance = distance, nearest = nearestInHull + outwards.Normalized() * piece.Radius;
    }
    return pose.TransformPoint(nearest);
}

void SimCollider::BuildFixtures() {
    if (!_isEnabled || _isRemoved) return;
    b2FixtureDef definition;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
    definition.friction = _settings.Friction;
    definition.restitution = _settings.Bounce;
    definition.density = IsTrigger() ? 0.0f : 1.0f;
    ForEachSolverShape([&](const b2Shape& shape) {
        definition.shape = &shape;
        _fixtures.push_back(_body->_solverBody->CreateFixture(&definition));
    });
    if (IsTrigger()) _body->_world._touches->SetTriggerTracked(*this, true);
    if (!IsTrigger()) _body->ApplyMass();
}

void SimCollider::DestroyFixtures() {
    if (IsTrigger()) _body->_world._touches->SetTriggerTracked(*this, false);
    if (_fixtures.empty()) return;
    for (b2Fixture* fixture : _fixtures) _body->_solverBody->DestroyFixture(fixture);
    _fixtures.clear();
    // `DestroyFixture` makes the solver recalculate the body's mass, even for a trigger, which has none.
    _body->ApplyMass();
}

}  // namespace Engine
