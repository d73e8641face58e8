#include "engine/physics/Physics.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Loop.h"

#include <algorithm>

namespace Engine {

namespace {

int DepthOf(const SceneObject& object) {
    int depth = 0;
    for (const SceneObject* above = object.Parent(); above; above = above->Parent()) depth++;
    return depth;
}

// By number: a hook may add components or end the object.
template <class F>
void ForEachComponent(SceneObject& object, F&& call) {
    for (std::size_t i = 0; i < object.Components().size() && !object.IsDestroyed(); i++) {
        Component& component = *object.Components()[i];
        World::Guard(component, [&] { call(component); });
    }
}

void TellOne(Collider& own, Collider& other, const Touch& touch) {
    Collision collision{own, other};
    auto tell = [&](Component& component) {
        if (touch.IsTrigger && touch.IsEnter)
            component.Call(&ComponentHooks::OnTriggerEnter, own, other);
        else if (touch.IsTrigger)
            component.Call(&ComponentHooks::OnTriggerExit, own, other);
        else if (touch.IsEnter)
            component.Call(&ComponentHooks::OnCollisionEnter, collision);
        else
            component.Call(&ComponentHooks::OnCollisionExit, collision);
    };
    Rigidbody* body = own.Body();
    ForEachComponent(own.Object(), tell);
    if (body && &body->Object() != &own.Object()) ForEachComponent(body->Object(), tell);
}

}  // namespace

std::span<ContactPoint> Collision::Contacts(std::span<ContactPoint> buffer) const {
    return Own.Sim().Body().World().Contacts(Own.Sim(), buffer, &Other.Sim());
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
    TellOne(*first, *second, touch);
    TellOne(*second, *first, touch);
}

}  // namespace Engine
