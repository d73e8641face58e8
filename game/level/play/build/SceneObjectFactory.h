#pragma once

#include "engine/base/EnumNames.h"
#include "game/content/items/StageItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

#include <set>

namespace Quarro {

class DropState;

// `Ignored`: the object isn't placed again, since it was already collected.
NAMED_ENUM(SpawnResult, Ok = 0, Ignored = 1, NotFound = 2)

// Creates the objects of levels and maps from their records. Throws if an object can't be created because its
// item is faulty. One per scene. It keeps the templates of a level's objects loaded until the scene ends.
class SceneObjectFactory {
public:
    struct LevelConfig {
        const WorldItem& World;
        // Says which collectables the player already has. Those are only placed again if their
        // `RecollectPolicy` allows it.
        const Quarro::DropState& DropState;
        SceneObject& Parent;
    };
    struct Spawned {
        SpawnResult Result = SpawnResult::NotFound;
        ConfigurableSceneObject* Object = nullptr;
    };

    void Construct(Container& container) { _container = &container; }

    // Creates an object in a level. If several kinds of items have the same id, gateways come first, then
    // decorations, mechanics and collectables.
    Task<Spawned> Create(BasicObjectData data, LevelConfig config);
    // Creates an object on a map. Returns null if the stage has no such item.
    Task<ConfigurableSceneObject*> Create(const StageItem& stage, BasicObjectData data, SceneObject& parent);

private:
    using TemplateTask = Task<std::shared_ptr<Template>>;

    Task<ConfigurableSceneObject*> SpawnGateway(std::shared_ptr<const GatewayItem> item,
                                                const BasicObjectData& data, SceneObject& parent);
    // Creates an object that isn't a gateway.
    template <class ObjectType, class ItemType>
    Task<ConfigurableSceneObject*> Spawn(std::shared_ptr<const ItemType> item, const BasicObjectData& data,
                                         std::shared_ptr<const PlaceableItem> placeable, SceneObject& parent);
    TemplateTask LoadTemplate(const PlaceableItem& placeable, const ComponentType& neededType);

    Container* _container = nullptr;
    std::set<std::shared_ptr<Template>> _loadedTemplates;
};

}  // namespace Quarro
