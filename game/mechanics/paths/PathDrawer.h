#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"
#include "game/content/objects/Curve.h"

#include <vector>

namespace Quarro {

// Draws a path: a line along each segment, and a node at each point.
class PathDrawer : public ComponentOf<PathDrawer> {
public:
    static void Describe(Description<PathDrawer>& fields);

    // Copied for each point and for each segment; the originals are hidden. The width of each line's sprite
    // is set to the length of its segment.
    Ref<SceneObject> NodeGraphicsTemplate;
    Ref<SpriteRenderer> LineGraphicsTemplate;

    // The path is relative to `origin`.
    void Configure(const Paths::Curve& path, Vector2 origin);

private:
    std::vector<Ref<SceneObject>> _nodes;
    std::vector<Ref<SpriteRenderer>> _lines;
};

}  // namespace Quarro
