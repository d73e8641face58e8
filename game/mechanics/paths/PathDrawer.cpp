/*
 * Lays copies of two templates along a path, and can be called again for a new path. Copies are
 * kept and reused: if a path of four points is followed by one of two, two of the three lines and
 * two of the four nodes are hidden.
 */
#include "game/mechanics/paths/PathDrawer.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"

#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(PathDrawer);

void PathDrawer::Describe(Description<PathDrawer>& fields) {
    fields.Require("NodeGraphicsTemplate", &PathDrawer::NodeGraphicsTemplate)
        .Require("LineGraphicsTemplate", &PathDrawer::LineGraphicsTemplate);
}

void PathDrawer::Configure(const Paths::Curve& path, Vector2 origin) {
    const std::vector<Vector2>& points = path.GetPoints();
    // Without the check for an empty path, the unsigned subtraction would wrap round to a huge
    // count.
    const std::size_t segmentCount = points.empty() ? 0 : points.size() - 1;

    while (_lines.size() < segmentCount)
        _lines.push_back(Instantiate(LineGraphicsTemplate->Object()).Need<SpriteRenderer>());
    for (std::size_t i = 0; i < _lines.size(); ++i) {
        SceneObject& line = _lines[i]->Object();
        line.SetActive(i < segmentCount);
        if (i >= segmentCount) continue;
        // From (0, 0) to (0, 2), the line is centred at (0, 1), turned by -90 degrees and 2 long.
        const Vector2 segment = points[i] - points[i + 1];
        line.SetPosition(Vector3(origin + (points[i] + points[i + 1]) / 2));
        line.SetRotation(std::atan2(segment.Y, segment.X) * 180 / std::numbers::pi_v<float>);
        _lines[i]->Size.X = segment.Length();
    }

    while (_nodes.size() < points.size()) _nodes.push_back(Instantiate(*NodeGraphicsTemplate));
    for (std::size_t i = 0; i < _nodes.size(); ++i) {
        _nodes[i]->SetActive(i < points.size());
        if (i < points.size()) _nodes[i]->SetPosition(Vector3(origin + points[i]));
    }

    NodeGraphicsTemplate->SetActive(false);
    LineGraphicsTemplate->Object().SetActive(false);
}

}  // namespace Quarro
