#include "engine/physics/Physics.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/physics/TouchHooks.h"
#include "engine/scene/Loop.h"

#include <algorithm>

namespace Engine {

namespace {

int TreeDepthOf(const SceneObject& object) {
    int depth = 0;
    for (const SceneObject* ancestor = object.Parent(); ancestor; ancestor = ancestor->Parent()) depth++;
    return depth;
}

}  // namespace

std::span<ContactPoint> Collision::Contacts(std::span<ContactPoint> buffer) const {
    const SimCollider& own = Own.Sim();
    return own.Body().GetPhysicsWorld().Contacts(own, buffer, &OtherSim);
}

Physics::Physics(World& world) : _loop(world.GetLoop()) {
    Loop& loop = _loop;
    OnTouchChanged = [this](const TouchChange& touch) { CallHooksOfBoth(touch); };
    _simulationSubscription = loop.SimulatePhysics.Subscribe([this] { RunFixedStep(); });
    _placingSubscription = loop.PlaceForDrawing.Subscribe([this] {
        _areStepsDone = true;
        PlaceObjects(_loop.StepFraction());
    });
    _afterDrawSubscription = loop.AfterDraw.Subscribe([this] {
        PlaceObjects(1);
        _areStepsDone = false;
    });
}

float Physics::CatchUpSeconds() const {
    return _areStepsDone ? _loop.Time().Delta() + _loop.StepFraction() * StepSeconds : StepSeconds;
}

void Physics::SetTakesPartInSteps(Rigidbody& body, bool takesPart) {
    if (std::exchange(body._takesPartInSteps, takesPart) == takesPart) return;
    if (!takesPart) {
        std::erase(_steppedBodies, &body);
        body._awaitsFirstStep = true;
        return;
    }
    _steppedBodies.push_back(&body);
    _isSorted = false;
}

void Physics::RunFixedStep() {
    // There is nothing to move, but `ReportTouches` also frees removed bodies.
    if (_steppedBodies.empty()) return ReportTouches();
    for (Rigidbody* body : _steppedBodies) body->BeginStep();
    Move();
    for (Rigidbody* body : _steppedBodies) body->EndStep();
    // Place the objects before reporting touches, so that listeners find each object where it touched.
    PlaceObjects(1);
    ReportTouches();
}

void Physics::PlaceObjects(float fraction) {
    if (!_isSorted) {
        std::stable_sort(_steppedBodies.begin(), _steppedBodies.end(), [](Rigidbody* a, Rigidbody* b) {
            return TreeDepthOf(a->Object()) < TreeDepthOf(b->Object());
        });
        _isSorted = true;
    }
    _isPlacingObjects = true;
    // By index: a component that watches a transform may destroy a body.
    for (std::size_t i = 0; i < _steppedBodies.size(); i++) _steppedBodies[i]->PlaceObject(fraction);
    _isPlacingObjects = false;
}

void Physics::CallHooksOfBoth(const TouchChange& touch) {
    Collider *first = ColliderToReport(touch.First), *second = ColliderToReport(touch.Second);
    if (!first || !second) return;
    // Objects that are destroyed together aren't notified about each other.
    if (!touch.IsEnter && first->Object().IsBeingDestroyed() && second->Object().IsBeingDestroyed()) return;
    // `ScenicPhysics` copies colliders from the game's physics. The copies have no owner, and their originals
    // aren't notified.
    if (touch.First.Owner) CallTouchHooks({*first, *second, touch.Second}, touch);
    if (touch.Second.Owner) CallTouchHooks({*second, *first, touch.First}, touch);
}

}  // namespace Engine
