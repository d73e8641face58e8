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
struct LevelAir;
class WorldItem;

// What lies far behind a level: the depth of a cave, or the garden where the level is open above.
class Scenery {
public:
    static void Describe(Description<Scenery>& fields);

    // Show the world's background. Their places in the template count from the level's middle.
    std::vector<Ref<SpriteRenderer>> BackgroundObjects;
    // Takes what the world has for levels like this one.
    Ref<SceneObject> Root;
    // What goes on around an open level, earth or rock. May be missing.
    Ref<SceneObject> Earth;

    void BuildBackground(Vector2Int size, const WorldItem& world, CamerasModel& cameras);
    void Build(const GroundMap& ground, const WorldItem& world, const LevelAir* air, Container& container);

private:
    void BuildEarth(const GroundMap& ground, const WorldItem& world) const;

    std::vector<Vector3> _places;
    std::shared_ptr<const Template> _shown;
};

}  // namespace Quarro
