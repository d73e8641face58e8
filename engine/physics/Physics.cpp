#include "engine/physics/Physics.h"

#include "engine/physics/Collider.h"
#include "engine/physics/ScenicPhysics.h"
#include "engine/physics/TellTouch.h"
#include "engine/scene/Loop.h"

#include <algorithm>

namespace Engine {

namespace {

int DepthOf(const SceneObject& object) {
    int depth = 0;
    for (const SceneObject* above = object.Parent(); above; above = above->Parent()) depth++;
    return depth;
}

}  // namespace

std::span<ContactPoint> Collision::Contacts(std::span<ContactPoint> buffer) const {
    const PhysicsWorld& world = Own.Sim().Body().World();
    const SimCollider* other = &Other.Sim();
    if (&other->Body().World() != &world) other = static_cast<const ScenicPhysics&>(world).StandInFor(Other);
    return other ? world.Contacts(Own.Sim(), buffer, other) : buffer.first(0);
}

Physics::Physics(World& world) : _loop(world.GetLoop()) {
    Loop& loop = _loop;
    OnTouch = [this](const Touch& touch) { Tell(touch); };
    _solve = loop.Solve.Subscribe([this] { Advance(); });
    _between = loop.Between.Subscribe([this] {
        _isBetween = true;
        PlaceObjects(_loop.BetweenSteps());
    });
    _afterDraw = loop.AfterDraw.Subscribe([this] {
        PlaceObjects(1);
        _isBetween = false;
    });
}

float Physics::SecondsToFollow() const {
    return _isBetween ? _loop.Time().Delta() + _loop.BetweenSteps() * StepSeconds : StepSeconds;
}

void Physics::List(Rigidbody& body, bool isListed) {
    if (!isListed) {
        std::erase(_rigidbodies, &body);
        return;
    }
    _rigidbodies.push_back(&body);
    _isSorted = false;
}

void Physics::Advance() {
    // Without a body nothing moves. What has ended is still to be freed.
    if (_rigidbodies.empty()) return ReportTouches();
    for (Rigidbody* body : _rigidbodies) body->Travel();
    // The touches are told when the objects stand where they touched.
    Move();
    for (Rigidbody* body : _rigidbodies) body->TakeStep();
    PlaceObjects(1);
    ReportTouches();
}

void Physics::PlaceObjects(float part) {
    if (!_isSorted) {
        std::stable_sort(_rigidbodies.begin(), _rigidbodies.end(), [](Rigidbody* a, Rigidbody* b) {
            return DepthOf(a->Object()) < DepthOf(b->Object());
        });
        _isSorted = true;
    }
    _isPlacing = true;
    // By number: what watches a transform may end a body.
    for (std::size_t i = 0; i < _rigidbodies.size(); i++) _rigidbodies[i]->PlaceObject(part);
    _isPlacing = false;
}

void Physics::Tell(const Touch& touch) {
    Collider *first = touch.First.Owner, *second = touch.Second.Owner;
    if (!first || !second) return;
    // What ends together hears nothing of each other.
    if (!touch.IsEnter && first->Object().IsEnding() && second->Object().IsEnding()) return;
    TellTouch(*first, *second, touch);
    TellTouch(*second, *first, touch);
}

}  // namespace Engine
