/*
 * Collects touches while the solver runs and reports them later. The solver's callbacks and the
 * trigger search only update counts and flags in `_pairs`, which is sorted by key, and note the
 * pair in `_changedKeys`. `Report` then compares each noted pair's current kind with the kind last
 * reported and tells the listener the difference, so changes that cancel out in between go
 * unreported. Code that changes a pair's state must therefore also note its key, or the change may
 * never be reported.
 */
#include "engine/physics/TouchTable.h"

#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/Seam.h"

#include <algorithm>
#include <utility>

namespace Engine {

namespace {

// How deep a body may already be in a one-way surface and still count as standing on it.
constexpr float OneWayDepthUnits = 0.05f;

// The order of the arguments doesn't matter: ids 3 and 7 give 3 in the upper 32 bits and 7 in the
// lower, either way. Sorting by key sorts by the smaller id first.
std::uint64_t KeyOf(const SimCollider& a, const SimCollider& b) {
    return std::uint64_t(std::min(a.Id(), b.Id())) << 32 | std::max(a.Id(), b.Id());
}

// How high the lowest point of a body is, measured along `up`. Includes bodies joined to it, such as wheels.
float LowestHeight(const SimBody& body, b2Body* solverBody, const SimBody& surface, Vector2 up) {
    auto lowestOf = [up](const SimBody& each) {
        // Stays this high if the body has no active solid collider, so such a body counts as above
        // the surface.
        float lowest = 1e9f;
        for (const SimCollider* collider : each.Colliders())
            if (collider->IsActive() && !collider->IsTrigger())
                lowest = std::min(lowest, -collider->Reach(-up));
        return lowest;
    };
    float lowest = lowestOf(body);
    // Follows only direct joints. Without this, a car whose chassis is above the surface would be
    // held while its wheels are still below it. Static and kinematic bodies don't count.
    for (b2JointEdge* edge = solverBody->GetJointList(); edge; edge = edge->next) {
        auto* other = reinterpret_cast<SimBody*>(edge->other->GetUserData().pointer);
        if (other && other != &surface && other->Type() == BodyTypeEnum::Dynamic)
            lowest = std::min(lowest, lowestOf(*other));
    }
    return lowest;
}

}  // namespace

TouchTable::Pair* TouchTable::Find(std::uint64_t key) {
    auto entry = std::lower_bound(_pairs.begin(), _pairs.end(), key,
                                  [](const Pair& pair, std::uint64_t k) { return pair.Key < k; });
    return entry != _pairs.end() && entry->Key == key ? &*entry : nullptr;
}

// Inserting at the lower bound keeps `_pairs` sorted, which `Find` needs. `First` gets the smaller
// id, whatever the order of the arguments. Adding may move other pairs, so don't keep references
// to them across a call.
TouchTable::Pair& TouchTable::FindOrAdd(SimCollider& a, SimCollider& b) {
    std::uint64_t key = KeyOf(a, b);
    auto entry = std::lower_bound(_pairs.begin(), _pairs.end(), key,
                                  [](const Pair& pair, std::uint64_t k) { return pair.Key < k; });
    if (entry != _pairs.end() && entry->Key == key) return *entry;
    bool isInOrder = a.Id() < b.Id();
    return *_pairs.insert(entry, Pair{key, isInOrder ? &a : &b, isInOrder ? &b : &a});
}

TouchTable::KindEnum TouchTable::CurrentKind(const Pair& pair) {
    if (!pair.First->IsActive() || !pair.Second->IsActive()) return KindEnum::None;
    // Contacts at seams don't count: with 2 contacts, 2 seams mean no touch, but 1 seam still
    // leaves one. Pairs without a one-way collider stay `Undecided`, so only `LetsPass` rules a
    // contact out.
    if (pair.ContactCount > pair.SeamCount && pair.OneWay != OneWayEnum::LetsPass) return KindEnum::Contact;
    return pair.IsInTrigger ? KindEnum::Trigger : KindEnum::None;
}

bool TouchTable::MayTouch(const SimCollider& a, const SimCollider& b) const {
    if (!_world._layers.MayTouch(a._layer, b._layer)) return false;
    // An ignored pair raises both counts, so a 0 on either side settles it without a search.
    if (!a._ignoredPairCount || !b._ignoredPairCount) return true;
    return !std::binary_search(_ignoredKeys.begin(), _ignoredKeys.end(), KeyOf(a, b));
}

bool TouchTable::ShouldCollide(b2Fixture* a, b2Fixture* b) {
    SimCollider &first = ColliderOf(a), &second = ColliderOf(b);
    // Triggers get no contacts from the solver; `FindTriggerTouches` looks for theirs.
    if (first.IsTrigger() || second.IsTrigger() || !MayTouch(first, second)) return false;
    // The two have just come close. Wake them: a sleeping body wouldn't notice a tile that is moved into it.
    a->GetBody()->SetAwake(true);
    b->GetBody()->SetAwake(true);
    return true;
}

void TouchTable::BeginContact(b2Contact* contact) {
    Pair& pair = FindOrAdd(ColliderOf(contact->GetFixtureA()), ColliderOf(contact->GetFixtureB()));
    // Colliders can have several solver shapes, so a pair can have several contacts. Going from 1
    // to 2 and back changes nothing; only a fresh start from 0 reopens the one-way decision.
    if (pair.ContactCount++ == 0) {
        pair.OneWay = OneWayEnum::Undecided;
        _changedKeys.push_back(pair.Key);
    }
}

void TouchTable::EndContact(b2Contact* contact) {
    // Must happen before the solver frees the contact. A pointer left in `_seamContacts` could
    // match a later contact at the same address, and `SeamCount` would stay too high.
    SetIsSeam(contact, false);
    Pair* pair = Find(KeyOf(ColliderOf(contact->GetFixtureA()), ColliderOf(contact->GetFixtureB())));
    if (pair && --pair->ContactCount == 0) _changedKeys.push_back(pair->Key);
}

void TouchTable::SetIsSeam(b2Contact* contact, bool isSeam) {
    if (!isSeam && _seamContacts.empty()) return;
    auto entry = std::find(_seamContacts.begin(), _seamContacts.end(), contact);
    // Going on only when the state changes keeps each contact from being counted twice in
    // `SeamCount`.
    if (isSeam == (entry != _seamContacts.end())) return;
    if (isSeam)
        _seamContacts.push_back(contact);
    else
        _seamContacts.erase(entry);
    Pair& pair = FindOrAdd(ColliderOf(contact->GetFixtureA()), ColliderOf(contact->GetFixtureB()));
    pair.SeamCount += isSeam ? 1 : -1;
    _changedKeys.push_back(pair.Key);
}

void TouchTable::PreSolve(b2Contact* contact, const b2Manifold*) {
    SimCollider &a = ColliderOf(contact->GetFixtureA()), &b = ColliderOf(contact->GetFixtureB());
    bool isSeam = IsSeam(*contact);
    SetIsSeam(contact, isSeam);
    if (isSeam) contact->SetEnabled(false);
    if (!a._settings.IsOneWay && !b._settings.IsOneWay) return;
    Pair& pair = FindOrAdd(a, b);
    // `Holds` lasts until the pair's last contact ends, so a body that is pressed into the surface
    // doesn't fall through. `LetsPass` is checked again each time.
    if (pair.OneWay != OneWayEnum::Holds) {
        SimCollider &surface = a._settings.IsOneWay ? a : b, &other = a._settings.IsOneWay ? b : a;
        // Normalized because `_placement` may scale, while `Reach` needs a unit vector.
        Vector2 up = surface._body->Pose()
                         .TransformDirection(surface._placement.TransformDirection({0, 1}))
                         .Normalized();
        float lowest = LowestHeight(*other._body, other._body->_solverBody, *surface._body, up);
        // A body that is passing through has to come out completely before it is held.
        float depth = pair.OneWay == OneWayEnum::Undecided ? OneWayDepthUnits : 0;
        // With the surface at height 2, a body whose lowest point is at 1.97 is held on first
        // contact, as the bound is 1.95. If it was already passing through, the bound is 2 and it
        // keeps passing.
        bool isAbove = lowest >= surface.Reach(up) - depth;
        OneWayEnum previousState = pair.OneWay;
        pair.OneWay = isAbove ? OneWayEnum::Holds : OneWayEnum::LetsPass;
        if (previousState != pair.OneWay) _changedKeys.push_back(pair.Key);
    }
    // Box2D enables a contact again at each update, so this has to be repeated even when the
    // decision is old.
    if (pair.OneWay == OneWayEnum::LetsPass) contact->SetEnabled(false);
}

// The list holds plain pointers, so a trigger must be taken out before it is destroyed.
void TouchTable::SetTriggerTracked(SimCollider& trigger, bool isTracked) {
    auto entry = std::find(_triggers.begin(), _triggers.end(), &trigger);
    if (isTracked && entry == _triggers.end()) _triggers.push_back(&trigger);
    if (!isTracked && entry != _triggers.end()) _triggers.erase(entry);
}

void TouchTable::FindTriggerTouches() {
    struct Search {
        TouchTable& Table;
        const b2BroadPhase& BroadPhase;
        SimCollider* Trigger = nullptr;
        Matrix ToTrigger;
        bool IsTriggerStatic = false;
        std::uint32_t Number = 0;

        // Returning true continues the query; false would end it and miss the remaining colliders.
        bool QueryCallback(int32 proxy) {
            SimCollider& other =
                ColliderOf(static_cast<b2FixtureProxy*>(BroadPhase.GetUserData(proxy))->fixture);
            if (other._body == Trigger->_body || other._foundBySearchNumber == Number) return true;
            other._foundBySearchNumber = Number;
            if (IsTriggerStatic && other._body->Type() == BodyTypeEnum::Static) return true;
            if (other.IsTrigger() && other._id < Trigger->_id)
                return true;  // the other trigger finds this one
            if (Table.MayTouch(*Trigger, other) && OverlapsTrigger(other)) {
                Pair& pair = Table.FindOrAdd(*Trigger, other);
                pair.FoundInStep = Table._step;
                if (!pair.IsInTrigger) Table._changedKeys.push_back(pair.Key);
                pair.IsInTrigger = true;
            }
            return true;
        }
        bool OverlapsTrigger(const SimCollider& other) const {
            // Moves the other collider's pieces into the space of the trigger's body, where the
            // trigger's own pieces already are.
            Matrix pose = ToTrigger * other._body->Pose();
            for (const ConvexPiece& piece : other._pieces) {
                ConvexPiece otherPiece = piece.TransformedBy(pose);
                for (const ConvexPiece& own : Trigger->_pieces)
                    if (own.Overlaps(otherPiece)) return true;
            }
            return false;
        }
    };
    _step++;
    Search search{*this, _world._solver->GetContactManager().m_broadPhase};
    for (SimCollider* trigger : _triggers) {
        if (!trigger->IsActive()) continue;
        search.Trigger = trigger;
        search.ToTrigger = trigger->_body->Pose().Inverse();
        search.IsTriggerStatic = trigger->_body->Type() == BodyTypeEnum::Static;
        // Colliders keep the number of their last search, so each trigger needs a new one, or it
        // would skip what the previous trigger found.
        search.Number = ++_world._lastSearchNumber;
        Rect bounds = trigger->Bounds();
        search.BroadPhase.Query(&search, b2AABB{ToBox2D(bounds.Min()), ToBox2D(bounds.Max())});
    }
    // Whatever this step's search didn't find has left its trigger. That includes pairs of
    // triggers skipped as inactive.
    for (Pair& pair : _pairs) {
        if (!pair.IsInTrigger || pair.FoundInStep == _step) continue;
        pair.IsInTrigger = false;
        _changedKeys.push_back(pair.Key);
    }
}

void TouchTable::Report(const std::function<void(const TouchChange&)>& listener, bool onlyEnds) {
    // If a listener disables a collider, `Report` is called again. That call returns at once, and the one in
    // progress reports the ended touches, after all new ones.
    if (std::exchange(_isReporting, true)) return;
    // Sorted by the colliders' ids, so that the order doesn't depend on the solver. New touches are reported
    // before ended ones, so that someone walking from one tile to the next is never without ground.
    std::sort(_changedKeys.begin(), _changedKeys.end());
    for (bool reportsEnds : {false, true}) {
        // A listener may add to the list.
        for (std::size_t i = 0; i < _changedKeys.size(); i++) {
            // The key is copied and the pair looked up anew, because a listener may cause both
            // lists to grow and move their elements. For the same reason, `pair` isn't used after
            // the listener returns.
            std::uint64_t key = _changedKeys[i];
            Pair* pair = Find(key);
            if (!pair) continue;
            KindEnum currentKind = CurrentKind(*pair), reportedKind = pair->ReportedKind;
            bool isEnter = reportedKind == KindEnum::None;
            if (currentKind == reportedKind || (isEnter ? onlyEnds : !reportsEnds)) continue;
            // If a trigger has become solid, or vice versa, the end of the old touch is reported before the
            // new touch.
            pair->ReportedKind = isEnter ? currentKind : KindEnum::None;
            // The key goes to the end of the list, so this same pass reaches it again and reports
            // the new kind, unless `onlyEnds` leaves that to a later call.
            if (!isEnter && currentKind != KindEnum::None) _changedKeys.push_back(key);
            if (listener)
                listener({*pair->First, *pair->Second,
                          (isEnter ? currentKind : reportedKind) == KindEnum::Trigger, isEnter});
        }
    }
    _isReporting = false;
    if (_changedKeys.empty() && !_mayHaveEmptyPairs) return;
    _mayHaveEmptyPairs = true;
    // A full call has dealt with all keys and drops them. With `onlyEnds`, keys whose new touch is
    // still unreported are kept.
    std::erase_if(_changedKeys, [&](std::uint64_t key) {
        Pair* pair = onlyEnds ? Find(key) : nullptr;
        return !pair || CurrentKind(*pair) == pair->ReportedKind;
    });
    if (onlyEnds) return;
    _mayHaveEmptyPairs = false;
    // Pairs point to their colliders, so a collider has to outlive its pairs. A pair goes only
    // once its end has been reported.
    std::erase_if(_pairs, [](const Pair& pair) {
        return pair.ContactCount == 0 && !pair.IsInTrigger && pair.ReportedKind == KindEnum::None;
    });
}

void TouchTable::EndTouches(const SimCollider& collider) {
    for (Pair& pair : _pairs) {
        if (pair.First != &collider && pair.Second != &collider) continue;
        // `ContactCount` is left alone: `EndContact` lowers it when the solver drops the contacts,
        // and clearing it here would make it negative.
        pair.IsInTrigger = false;
        _changedKeys.push_back(pair.Key);
    }
}

void TouchTable::SetPairIgnored(SimCollider& a, SimCollider& b, bool isIgnored) {
    std::uint64_t key = KeyOf(a, b);
    auto entry = std::lower_bound(_ignoredKeys.begin(), _ignoredKeys.end(), key);
    bool wasIgnored = entry != _ignoredKeys.end() && *entry == key;
    if (wasIgnored == isIgnored || &a == &b) return;
    if (isIgnored)
        _ignoredKeys.insert(entry, key);
    else
        _ignoredKeys.erase(entry);
    a._ignoredPairCount += isIgnored ? 1 : -1;
    b._ignoredPairCount += isIgnored ? 1 : -1;
    // Makes the solver ask `ShouldCollide` again. Triggers need no such push, as their search
    // calls `MayTouch` each time.
    for (b2Fixture* fixture : a._fixtures) fixture->Refilter();
}

void TouchTable::ForgetIgnoredPairs(SimCollider& collider) {
    if (!collider._ignoredPairCount) return;
    // The other colliders' `_ignoredPairCount` may stay too high: it only tells whether to search the list.
    std::erase_if(_ignoredKeys, [id = collider.Id()](std::uint64_t key) {
        // The cast keeps the lower 32 bits, the larger id; the shift yields the smaller one. The
        // collider can be either.
        return std::uint32_t(key) == id || std::uint32_t(key >> 32) == id;
    });
}

}  // namespace Engine
