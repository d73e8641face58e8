#include "game/level/play/build/SceneObjectFactory.h"

#include "engine/scene/Template.h"
#include "game/content/objects/DecorationObject.h"
#include "game/content/objects/MapObject.h"
#include "game/level/play/gateways/ExitObject.h"
#include "game/level/play/gateways/StartObject.h"
#include "game/level/rewards/CollectableDropObject.h"
#include "game/level/rewards/DropState.h"
#include "game/mechanics/MechanicsSceneObject.h"

#include <stdexcept>

namespace Quarro {

namespace {

bool IsGoneForGood(const CollectableItem& item, const std::string& objectId, const DropState& state) {
    switch (item.RecollectPolicy) {
        case RecollectPolicyEnum::OncePerObject:
            return state.IsObjectCollected(objectId);
        case RecollectPolicyEnum::OncePerItem:
            return state.IsItemCollected(item);
        case RecollectPolicyEnum::Repeatable:
            break;
    }
    return false;
}

}  // namespace

Task<SceneObjectFactory::Spawned> SceneObjectFactory::Create(BasicObjectData data, LevelConfig config) {
    const WorldItem& world = config.World;
    ConfigurableSceneObject* object = nullptr;
    if (auto gateway = world.GetGateway(data.ItemId))
        object = co_await SpawnGateway(gateway, data, config.Parent);
    if (object) co_return Spawned{SpawnResult::Ok, object};

    if (auto decoration = world.GetDecor(data.ItemId)) {
        object = co_await Spawn<DecorationObject>(decoration, data, decoration, config.Parent);
    } else if (auto mechanics = world.GetMechanics(data.ItemId)) {
        auto visual = world.GetMechanicsVis(*mechanics);
        if (!visual) throw std::runtime_error("the world has no visual for " + data.ItemId);
        object = co_await Spawn<MechanicsSceneObject>(mechanics, data, visual, config.Parent);
    } else if (auto collectable = world.GetCollectable(data.ItemId)) {
        if (IsGoneForGood(*collectable, data.Id, config.DropState)) co_return Spawned{SpawnResult::Ignored};
        object = co_await Spawn<CollectableDropObject>(collectable, data, collectable, config.Parent);
    }
    co_return Spawned{object ? SpawnResult::Ok : SpawnResult::NotFound, object};
}

Task<ConfigurableSceneObject*> SceneObjectFactory::Create(const StageItem& stage, BasicObjectData data,
                                                          SceneObject& parent) {
    auto item = stage.GetPlaceable(data.ItemId);
    if (!item) co_return nullptr;
    SceneObject* instance = co_await item->InstantiateTemplate(parent, *_container);
    if (!instance) throw std::runtime_error(data.ItemId + " has no template");
    auto* object = instance->Get<MapObject>();
    if (!object) object = &instance->Add<MapObject>();
    object->Configure(item, data, item);
    co_return object;
}

Task<ConfigurableSceneObject*> SceneObjectFactory::SpawnGateway(std::shared_ptr<const GatewayItem> item,
                                                                const BasicObjectData& data,
                                                                SceneObject& parent) {
    const ComponentType* type = dynamic_cast<const ExitItem*>(item.get())    ? &TypeOf<ExitObject>()
                                : dynamic_cast<const StartItem*>(item.get()) ? &TypeOf<StartObject>()
                                                                             : nullptr;
    if (!type) co_return nullptr;
    std::shared_ptr<Template> gatewayTemplate = co_await LoadTemplate(*item, *type);
    auto* object = gatewayTemplate->Instantiate(parent, *_container).Get<GatewaySceneObject>();
    object->Configure(item, data, item);
    co_return object;
}

template <class ObjectType, class ItemType>
Task<ConfigurableSceneObject*> SceneObjectFactory::Spawn(std::shared_ptr<const ItemType> item,
                                                         const BasicObjectData& data,
                                                         std::shared_ptr<const PlaceableItem> placeable,
                                                         SceneObject& parent) {
    std::shared_ptr<Template> objectTemplate = co_await LoadTemplate(*placeable, TypeOf<ObjectType>());
    auto* object = objectTemplate->Instantiate(parent, *_container).template Get<ObjectType>();
    object->Configure(item, data, placeable);
    co_return object;
}

SceneObjectFactory::TemplateTask SceneObjectFactory::LoadTemplate(const PlaceableItem& placeable,
                                                                  const ComponentType& neededType) {
    std::shared_ptr<Template> objectTemplate = co_await placeable.LoadTemplate();
    if (!objectTemplate) throw std::runtime_error(placeable.ResourceId + " has no template");
    bool hasNeededType = std::ranges::any_of(objectTemplate->Root().Components(), [&](const auto& component) {
        return component->Type().Is(neededType);
    });
    if (!hasNeededType) {
        throw std::runtime_error("the template of " + placeable.ResourceId + " has no " +
                                 std::string(neededType.Name));
    }
    _loadedTemplates.insert(objectTemplate);
    co_return objectTemplate;
}

}  // namespace Quarro
