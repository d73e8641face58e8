#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/data/Description.h"
#include "engine/scene/Ref.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

#include <memory>
#include <vector>

namespace Engine {
class Container;
class SpriteRenderer;
class Template;
}  // namespace Engine

namespace Quarro {

class CamerasModel;
class GroundMap;
struct LevelMood;
class WorldItem;

// The distant background of a level: a garden if the level has a sky, otherwise the inside of a cave.
class Scenery {
public:
    static void Describe(Description<Scenery>& fields);

    // The sprites that show the world's background. Their positions in the template are relative to the
    // middle of the level.
    std::vector<Ref<SpriteRenderer>> BackgroundObjects;
    // The parent of the garden or cave, whose template depends on the world, the level's mood, and whether
    // there is a sky. If null, `Build` does nothing.
    Ref<SceneObject> Root;
    // The parent of the earth and rock that continue beyond a level with a sky. Optional.
    Ref<SceneObject> Earth;

    void BuildBackground(Vector2Int size, const WorldItem& world, CamerasModel& cameras);
    void Build(const GroundMap& ground, const WorldItem& world, const LevelMood* mood, Container& container);

private:
    void BuildEarth(const GroundMap& ground, const WorldItem& world) const;

    std::vector<Vector3> _backgroundPositions;
    std::shared_ptr<const Template> _shownTemplate;
};

}  // namespace Quarro
