#pragma once

#include "engine/physics/Box2D.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace Engine {

struct ConvexPiece;
class PhysicsLayers;
class PhysicsWorld;
class SimCollider;
struct TouchChange;

// Keeps track of which colliders touch. The solver reports solid contacts. The table looks for touches with
// triggers itself, as the solver would miss those that involve no dynamic body. Listeners are never
// called while the solver runs, so they may change or remove anything. If a collider is disabled, the ends of
// its touches are reported at once.
class TouchTable : public b2ContactListener, public b2ContactFilter {
public:
    explicit TouchTable(PhysicsWorld& world) : _world(world) {}

    void FindTriggerTouches();
    // Reports what has changed since the last report. With `onlyEnds`, new touches wait for the next report.
    void Report(const std::function<void(const TouchChange&)>& listener, bool onlyEnds = false);
    // Called when the collider is disabled or removed: all its touches end with the next report.
    void EndTouches(const SimCollider& collider);

    void SetPairIgnored(SimCollider& a, SimCollider& b, bool isIgnored);
    void ForgetIgnoredPairs(SimCollider& collider);
    bool MayTouch(const SimCollider& a, const SimCollider& b) const;

    void SetTriggerTracked(SimCollider& trigger, bool isTracked);

    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override;
    void BeginContact(b2Contact* contact) override;
    void EndContact(b2Contact* contact) override;
    void PreSolve(b2Contact* contact, const b2Manifold*) override;

private:
    enum class KindEnum : std::uint8_t { None, Contact, Trigger };
    enum class OneWayEnum : std::uint8_t { Undecided, Holds, LetsPass };

    struct Pair {
        std::uint64_t Key = 0;
        SimCollider* First = nullptr;
        SimCollider* Second = nullptr;
        std::uint32_t FoundInStep = 0;
        // The number of contacts that the solver has between the two, and how many of them are in
        // `_seamContacts`.
        int ContactCount = 0;
        int SeamCount = 0;
        bool IsInTrigger = false;
        KindEnum ReportedKind = KindEnum::None;
        OneWayEnum OneWay = OneWayEnum::Undecided;
    };

    Pair* Find(std::uint64_t key);
    Pair& FindOrAdd(SimCollider& a, SimCollider& b);
    static KindEnum CurrentKind(const Pair& pair);
    void SetIsSeam(b2Contact* contact, bool isSeam);

    PhysicsWorld& _world;
    // Sorted by key, for binary search.
    std::vector<Pair> _pairs;
    std::vector<std::uint64_t> _changedKeys;
    // Contacts that are disabled because they are only with the edge between two tiles: see `IsSeam`.
    std::vector<b2Contact*> _seamContacts;
    std::vector<std::uint64_t> _ignoredKeys;
    std::vector<SimCollider*> _triggers;
    std::uint32_t _step = 0;
    bool _isReporting = false;
    bool _mayHaveEmptyPairs = false;
};

}  // namespace Engine
