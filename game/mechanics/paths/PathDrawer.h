#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"
#include "game/content/objects/Curve.h"

#include <vector>

namespace Quarro {

// Shows a path: a line along each part of it, and something at each of its points.
class PathDrawer : public ComponentOf<PathDrawer> {
public:
    static void Describe(Description<PathDrawer>& fields);

    // Copied for each point and each part, and not seen themselves. The line is as wide as its part is long.
    Ref<SceneObject> NodeGraphicsTemplate;
    Ref<SpriteRenderer> LineGraphicsTemplate;

    // The path is seen from `offset`.
    void Configure(const Paths::Curve& path, Vector2 offset);

private:
    std::vector<Ref<SceneObject>> _nodes;
    std::vector<Ref<SpriteRenderer>> _lines;
};

}  // namespace Quarro
