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

// The distant background of a level: the depth of a cave, or the garden if the level is open above.
class Scenery {
public:
    static void Describe(Description<Scenery>& fields);

    // These show the world's background. Their places in the template are relative to the level's middle.
    std::vector<Ref<SpriteRenderer>> BackgroundObjects;
    // Holds the scenery that the world has for levels like this one.
    Ref<SceneObject> Root;
    // Holds the earth or rock that goes on around an open level. Optional.
    Ref<SceneObject> Earth;

    void BuildBackground(Vector2Int size, const WorldItem& world, CamerasModel& cameras);
    void Build(const GroundMap& ground, const WorldItem& world, const LevelAir* air, Container& container);

private:
    void BuildEarth(const GroundMap& ground, const WorldItem& world) const;

    std::vector<Vector3> _places;
    std::shared_ptr<const Template> _shown;
};

}  // namespace Quarro
