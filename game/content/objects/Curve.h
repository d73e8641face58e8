#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <vector>

// A namespace of its own, because the engine has a `Curve` too, for values over time.
namespace Quarro::Paths {

// The path of a moving object: points in cells, relative to its own position, joined by straight lines. To
// observe changes, subscribe to the property that holds it.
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
    // Adds a point one cell beyond the last or the first, straight on.
    void ExtendEnd();
    void ExtendStart();

    float Length() const { return _length; }
    // Ends where it begins.
    bool IsClosed() const;
    // The position this far along the path. Before its start it is the first point, after its end the last.
    Vector2 GetPositionAt(float distance) const;

    // Points that are very close count as the same.
    bool operator==(const Curve& other) const;

private:
    std::vector<Vector2> _points;
    float _length = 0;
};

}  // namespace Quarro::Paths
