/*
 * Owns the simulated objects and drives the solver. A step first gives scheduled moves to their
 * bodies, runs the solver and looks for trigger touches; then `ReportTouches` tells the listener
 * what changed. Removal has two stages: bodies and colliders leave the simulation at once but are
 * freed only after that report, because listeners may still be handed references to them.
 * `_touches` collects touches as the solver's contact listener and also decides, as its filter,
 * which pairs may collide.
 */
#include "engine/physics/PhysicsWorld.h"

#include "engine/physics/Box2D.h"
#include "engine/physics/TouchTable.h"

#include <algorithm>

// Replaces Box2D's own timer with one that never reads the clock. Box2D times its work on each group of
// bodies, which nobody needs. With many groups, reading the clock would take a tenth of the solver's time.
// The program's definitions take precedence over those in the shared library.
b2Timer::b2Timer() { Reset(); }
void b2Timer::Reset() {}
float b2Timer::GetMilliseconds() const { return 0; }

namespace Engine {

namespace {

// More iterations make contacts and joints stiffer but cost time. Changing either number changes
// the outcome of simulations.
constexpr int VelocityIterations = 8;
constexpr int PositionIterations = 3;

}  // namespace

// `_touches` is built before `_solver`, so its constructor must not use the solver. The ground
// body is static, as is the default in Box2D, and isn't listed in `Bodies`.
PhysicsWorld::PhysicsWorld(Vector2 gravity)
    : _gravity(gravity),
      _touches(std::make_unique<TouchTable>(*this)),
      _solver(std::make_unique<b2World>(ToBox2D(gravity))) {
    _solver->SetContactListener(_touches.get());
    _solver->SetContactFilter(_touches.get());
    b2BodyDef groundDefinition;
    _groundBody = _solver->CreateBody(&groundDefinition);
}

PhysicsWorld::~PhysicsWorld() {
    // Destroying bodies can end contacts, and nobody should be told of those any more.
    _solver->SetContactListener(nullptr);
    for (SimJoint* joint : _joints) delete joint;
    for (SimBody* body : _bodies) {
        for (SimCollider* collider : body->_colliders) delete collider;
        delete body;
    }
    FreeRemoved();
}

void PhysicsWorld::SetGravity(Vector2 gravity) {
    _gravity = gravity;
    _solver->SetGravity(ToBox2D(gravity));
    // The solver doesn't apply gravity to sleeping bodies, so a resting crate would stay on the
    // floor even if gravity now pointed up.
    for (SimBody* body : _bodies) body->Wake();
}

void PhysicsWorld::SetLayers(const PhysicsLayers& layers) {
    _layers = layers;
    // The solver asks the filter only about new or flagged pairs. Without this, colliders already
    // in contact would keep their old answer. The change takes effect in the next step.
    for (SimBody* body : _bodies)
        for (SimCollider* collider : body->_colliders)
            for (b2Fixture* fixture : collider->_fixtures) fixture->Refilter();
}

SimBody& PhysicsWorld::AddBody(const BodySettings& settings, Vector2 position, float angle) {
    _bodies.push_back(new SimBody(*this, settings, position, angle));
    return *_bodies.back();
}

SimCollider& PhysicsWorld::AddCollider(SimBody& body, const ColliderShape& shape) {
    // Ids start at 1 and rise in the order of creation, which lets queries order their results by
    // them.
    auto* collider = new SimCollider(body, ++_lastColliderId, shape);
    body._colliders.push_back(collider);
    return *collider;
}

SimJoint& PhysicsWorld::AddJoint(const JointSettings& settings, SimBody& body, SimBody* connected) {
    _joints.push_back(new SimJoint(*this, settings, body, connected));
    return *_joints.back();
}

// Joints are in no touch report, so they are freed at once and the reference is invalid
// afterwards.
void PhysicsWorld::Remove(SimJoint& joint) {
    joint.DestroySolverJoint();
    std::erase(_joints, &joint);
    delete &joint;
}

void PhysicsWorld::Remove(SimCollider& collider) {
    // A second removal would put the collider in the list twice, and it would be deleted twice.
    if (collider._isRemoved) return;
    collider.DestroyFixtures();
    collider._isRemoved = true;
    _touches->EndTouches(collider);
    _touches->ForgetIgnoredPairs(collider);
    std::erase(collider._body->_colliders, &collider);
    _removedColliders.push_back(&collider);
}

void PhysicsWorld::Remove(SimBody& body) {
    while (!body._colliders.empty()) Remove(*body._colliders.back());
    // The solver's `DestroyBody` also destroys the joints attached to a body, so joints must hear
    // of the removal before `FreeRemoved` runs.
    for (SimJoint* joint : _joints) joint->OnBodyRemoved(body);
    // `Move` would otherwise go on using the body after it has been freed.
    std::erase(_bodiesWithMove, &body);
    std::erase(_bodies, &body);
    _removedBodies.push_back(&body);
    // The solver's body stays until the ends of its touches are reported, as listeners may still read the
    // removed body.
    body._settings.IsSimulated = false;
    body._solverBody->SetEnabled(false);
}

void PhysicsWorld::FreeRemoved() {
    for (SimCollider* collider : _removedColliders) delete collider;
    _removedColliders.clear();
    for (SimBody* body : _removedBodies) {
        _solver->DestroyBody(body->_solverBody);
        delete body;
    }
    _removedBodies.clear();
}

void PhysicsWorld::ScheduleMove(SimBody& body) {
    // However often a body is scheduled before a step, `BeginMove` runs once for it.
    if (!body._isInBodiesWithMove) _bodiesWithMove.push_back(&body);
    body._isInBodiesWithMove = true;
}

void PhysicsWorld::Step() {
    Move();
    ReportTouches();
}

void PhysicsWorld::Move() {
    for (SimBody* body : _bodiesWithMove) body->BeginMove();
    _solver->Step(StepSeconds, VelocityIterations, PositionIterations);
    for (SimBody* body : _bodiesWithMove) body->EndMove();
    // Bodies that have just made a move stay in the list for one more step, in which `BeginMove` restores
    // their velocity from before the move.
    std::erase_if(_bodiesWithMove, [](SimBody* body) {
        // Sets the flag and decides by it: a body with either velocity stays listed, while one
        // with neither is dropped and can be scheduled again.
        return !(body->_isInBodiesWithMove = body->_hasMoveVelocity || body->_hasTurnVelocity);
    });
    // Runs after the solver so that triggers are compared with the bodies' new positions.
    _touches->FindTriggerTouches();
}

void PhysicsWorld::ReportTouches() {
    _touches->Report(OnTouchChanged);
    FreeRemoved();
}

// Frees nothing, so references to removed colliders stay valid until the next `ReportTouches`.
void PhysicsWorld::ReportEndedTouches() { _touches->Report(OnTouchChanged, true); }

void PhysicsWorld::SetPairIgnored(SimCollider& a, SimCollider& b, bool isIgnored) {
    _touches->SetPairIgnored(a, b, isIgnored);
}

std::span<ContactPoint> PhysicsWorld::Contacts(const SimCollider& collider, std::span<ContactPoint> buffer,
                                               const SimCollider* other) const {
    return Contacts(collider.Body(), &collider, other, buffer);
}

std::span<ContactPoint> PhysicsWorld::Contacts(const SimBody& body, std::span<ContactPoint> buffer) const {
    return Contacts(body, nullptr, nullptr, buffer);
}

// Null for `own` or `other` matches any collider. Points that don't fit in the buffer are left
// out.
std::span<ContactPoint> PhysicsWorld::Contacts(const SimBody& body, const SimCollider* own,
                                               const SimCollider* other,
                                               std::span<ContactPoint> buffer) const {
    std::size_t count = 0;
    for (b2ContactEdge* edge = body._solverBody->GetContactList(); edge; edge = edge->next) {
        b2Contact* contact = edge->contact;
        // The solver keeps a contact for each pair whose bounding boxes overlap, even if the
        // shapes don't touch.
        if (!contact->IsTouching() || !contact->IsEnabled()) continue;
        SimCollider *a = &ColliderOf(contact->GetFixtureA()), *b = &ColliderOf(contact->GetFixtureB());
        // The solver's normal points from A to B, but callers get one that points towards `body`.
        // For a crate that is A on a floor, (0, -1) becomes (0, 1).
        bool isFirst = &a->Body() == &body;
        if (own && (isFirst ? a : b) != own) continue;
        if (other && (isFirst ? b : a) != other) continue;
        b2WorldManifold manifold;
        contact->GetWorldManifold(&manifold);
        for (int i = 0; i < contact->GetManifold()->pointCount && count < buffer.size(); i++)
            buffer[count++] = {FromBox2D(manifold.points[i]),
                               FromBox2D(manifold.normal) * (isFirst ? -1.0f : 1.0f), isFirst ? b : a};
    }
    return buffer.first(count);
}

}  // namespace Engine
