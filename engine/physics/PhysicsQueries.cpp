/*
 * Finds the colliders along a ray or in an area. `LineCast` goes through `RayCast`, and both
 * public overlap queries go through `Overlap`. The solver's broad phase only proposes shapes by
 * their bounding boxes; a visitor then tests the collider's own convex pieces and writes hits
 * straight into the caller's buffer. Both visitors need a buffer with at least one slot, so the
 * queries return early for an empty one. Collider ids settle the order of equal hits, so it
 * doesn't depend on the order in which the solver visits shapes.
 */
#include "engine/physics/Box2D.h"
#include "engine/physics/PhysicsWorld.h"

#include <algorithm>

namespace Engine {

namespace {

// Base of the two visitors below. The solver calls a visitor for each shape whose bounding box touches the
// ray or the searched area.
struct Visitor {
    const b2BroadPhase& BroadPhase;
    QueryFilter Filter;

    // Returns the collider that the solver's shape `proxy` belongs to, or null if the filter excludes it.
    SimCollider* FindCollider(int32 proxy) const {
        b2Fixture* fixture = static_cast<b2FixtureProxy*>(BroadPhase.GetUserData(proxy))->fixture;
        SimCollider* collider = &ColliderOf(fixture);
        bool isIncluded =
            Filter.Layers.Has(collider->Layer()) && (Filter.IncludesTriggers || !collider->IsTrigger());
        return isIncluded ? collider : nullptr;
    }
};

struct RayCaster : Visitor {
    Vector2 Start;
    Vector2 Direction;
    float Length = 0;
    std::span<PhysicsHit> Buffer;
    std::size_t Count = 0;

    // The distance up to which hits are wanted: the ray's length or, once the buffer is full, the distance of
    // its last hit.
    float MaxDistance() const { return Count < Buffer.size() ? Length : Buffer[Count - 1].Distance; }

    // Tests all pieces of the collider at once and keeps the nearest hit, so one visit is enough
    // however many solver shapes the collider has.
    void CastAgainst(SimCollider& collider) {
        Matrix pose = collider.Body().Pose();
        Vector2 offset = Start - Vector2{pose.X, pose.Y};
        // Multiplies by the transposed rotation, which undoes the pose only because it has no
        // scale. With a body turned by 90 degrees (A = 0, B = 1, C = -1, D = 0), the world offset
        // (0, 2) becomes (2, 0). Distances stay the same, so hits on different bodies can be
        // compared.
        auto toLocal = [&pose](Vector2 v) {
            return Vector2{pose.A * v.X + pose.B * v.Y, pose.C * v.X + pose.D * v.Y};
        };
        Vector2 from = toLocal(offset), direction = toLocal(Direction);
        // Starting at `MaxDistance` makes the pieces reject hits that the buffer has no use for.
        // Each hit then lowers the limit for the next piece.
        ConvexPiece::Hit nearest{MaxDistance(), {}}, hit;
        bool isHit = false;
        for (const ConvexPiece& piece : collider.Pieces())
            if (piece.RayCast(from, direction, nearest.Distance, hit)) nearest = hit, isHit = true;
        if (isHit) InsertHit(collider, nearest.Distance, pose.TransformDirection(nearest.Normal));
    }

    // Keeps the buffer sorted by distance, then by id. If a buffer of two holds distances 2 and 5,
    // a hit at 3 takes the last slot and 5 is dropped; a hit at 6 is ignored.
    void InsertHit(SimCollider& collider, float distance, Vector2 normal) {
        for (std::size_t i = 0; i < Count; i++)
            if (Buffer[i].Sim == &collider) return;
        auto isBefore = [&](const PhysicsHit& other) {
            return distance != other.Distance ? distance < other.Distance : collider.Id() < other.Sim->Id();
        };
        std::size_t slot = Count;
        if (Count == Buffer.size()) {
            if (!isBefore(Buffer[Count - 1])) return;
            slot--;
        } else {
            Count++;
        }
        for (; slot > 0 && isBefore(Buffer[slot - 1]); slot--) Buffer[slot] = Buffer[slot - 1];
        Buffer[slot] = {&collider, collider.Owner, Start + Direction * distance, normal, distance};
    }

    // Used for rays too short to have a direction, where the broad phase is asked for a point
    // instead. Returning true continues the search.
    bool QueryCallback(int32 proxy) {
        if (SimCollider* collider = FindCollider(proxy)) CastAgainst(*collider);
        return true;
    }
    // The result is the fraction of the ray that the solver still has to search. With a length of
    // 10 and a last hit at 4, it is 0.4001. The margin also keeps it above 0, which would end the
    // cast before other colliders at distance 0 were seen.
    float RayCastCallback(const b2RayCastInput& input, int32 proxy) {
        if (SimCollider* collider = FindCollider(proxy)) CastAgainst(*collider);
        // Once the buffer is full, hits farther away than its last one aren't needed. The margin still lets
        // in hits at the same distance.
        return Count < Buffer.size() ? input.maxFraction
                                     : std::min(input.maxFraction, MaxDistance() / Length + 1e-4f);
    }
};

struct OverlapFinder : Visitor {
    const ConvexPiece& SearchedArea;
    std::span<PhysicsHit> Buffer;
    std::size_t Count = 0;

    bool QueryCallback(int32 proxy) {
        SimCollider* collider = FindCollider(proxy);
        if (!collider) return true;
        // A collider can have several solver shapes, and each of them leads here.
        for (std::size_t i = 0; i < Count; i++)
            if (Buffer[i].Sim == collider) return true;
        Matrix pose = collider->Body().Pose();
        for (const ConvexPiece& piece : collider->Pieces()) {
            if (!SearchedArea.Overlaps(piece.TransformedBy(pose))) continue;
            Buffer[Count++] = {collider, collider->Owner};
            break;
        }
        // False ends the search as soon as the buffer is full, so the next call can't write past
        // its end.
        return Count < Buffer.size();
    }
};

}  // namespace

std::span<PhysicsHit> PhysicsWorld::RayCast(Vector2 from, Vector2 direction, float length,
                                            std::span<PhysicsHit> buffer, QueryFilter filter) const {
    // Written as a negation so that a NaN length is rejected too.
    if (buffer.empty() || !(length >= 0)) return {};
    const b2BroadPhase& broadPhase = _solver->GetContactManager().m_broadPhase;
    direction = direction.Normalized();
    RayCaster caster{{broadPhase, filter}, from, direction, length, buffer};
    Vector2 to = from + direction * length;
    // The solver can't cast a ray without length. Below 1e-5 units, only colliders around the
    // start are tested.
    if ((to - from).SqrLength() < 1e-10f) {
        broadPhase.Query(&caster, b2AABB{ToBox2D(from), ToBox2D(from)});
    } else {
        broadPhase.RayCast(&caster, b2RayCastInput{ToBox2D(from), ToBox2D(to), 1});
    }
    if (_recordedQueries) {
        bool hasFound = caster.Count > 0;
        _recordedQueries->push_back({from, hasFound ? buffer[0].Point : to, 0, hasFound});
    }
    return buffer.first(caster.Count);
}

std::span<PhysicsHit> PhysicsWorld::LineCast(Vector2 from, Vector2 to, std::span<PhysicsHit> buffer,
                                             QueryFilter filter) const {
    return RayCast(from, to - from, Distance(from, to), buffer, filter);
}

std::span<PhysicsHit> PhysicsWorld::Overlap(const ConvexPiece& piece, std::span<PhysicsHit> buffer,
                                            QueryFilter filter) const {
    if (buffer.empty()) return {};
    const b2BroadPhase& broadPhase = _solver->GetContactManager().m_broadPhase;
    OverlapFinder finder{{broadPhase, filter}, piece, buffer};
    Rect bounds = piece.Bounds({});
    broadPhase.Query(&finder, b2AABB{ToBox2D(bounds.Min()), ToBox2D(bounds.Max())});
    auto found = buffer.first(finder.Count);
    if (_recordedQueries)
        _recordedQueries->push_back({piece.Points[0], piece.Points[0], piece.Radius, !found.empty()});
    // The broad phase visits shapes in the order of its tree, which says nothing to callers.
    std::sort(found.begin(), found.end(),
              [](const PhysicsHit& a, const PhysicsHit& b) { return a.Sim->Id() < b.Sim->Id(); });
    return found;
}

std::span<PhysicsHit> PhysicsWorld::OverlapPoint(Vector2 point, std::span<PhysicsHit> buffer,
                                                 QueryFilter filter) const {
    // A point is a circle with radius 0.
    return Overlap({{point}, 1, 0}, buffer, filter);
}

std::span<PhysicsHit> PhysicsWorld::OverlapCircle(Vector2 center, float radius, std::span<PhysicsHit> buffer,
                                                  QueryFilter filter) const {
    return Overlap({{center}, 1, radius}, buffer, filter);
}

}  // namespace Engine
