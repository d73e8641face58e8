#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <vector>

// A namespace of its own, because the engine has a `Curve` too, for values over time.
namespace Quarro::Paths {

// The path of a moving object: points joined by straight lines, in cells, relative to the object's own
// position. To observe changes, subscribe to the property that holds it.
class Curve {
public:
    static void Describe(Description<Curve>& fields);
    void AfterRead(const Json& json);

    Curve() = default;
    // Creates this many points in a row, one cell apart.
    explicit Curve(int count);
    explicit Curve(std::vector<Vector2> points) { SetPoints(std::move(points)); }

    const std::vector<Vector2>& GetPoints() const { return _points; }
    void SetPoints(std::vector<Vector2> points);
    // Add a point at the end or at the start, one cell further on in a straight line.
    void ExtendEnd();
    void ExtendStart();

    float Length() const { return _length; }
    // Whether the path ends where it begins.
    bool IsClosed() const;
    // Returns the position this many cells along the path: the first point if `distance` is negative, the
    // last one if it is beyond the end.
    Vector2 GetPositionAt(float distance) const;

    // Points that are very close count as the same.
    bool operator==(const Curve& other) const;

private:
    std::vector<Vector2> _points;
    float _length = 0;
};

}  // namespace Quarro::Paths
