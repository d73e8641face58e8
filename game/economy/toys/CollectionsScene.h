#pragma once

#include "engine/flow/Command.h"
#include "game/app/scenes/BaseScene.h"
#include "game/app/scenes/SceneInstaller.h"
#include "game/economy/collections/ICollectionsToolset.h"

namespace Quarro {

class DebugConsole;
struct CollectionItem;

// Connects the `CollectionsScene` and its window.
class CollectionsSceneModel {
public:
    // The toy in the middle of the screen. Null at first.
    Property<std::shared_ptr<const CollectionItem>> SelectedCollection;
    Command<> Exit;
    // Covers all pieces of the toy again, for testing. Available in the F4 console.
    Command<> Hide;
    // Uncovers the piece with this id.
    Command<std::string> Reveal;
};

}  // namespace Quarro

namespace Quarro::Scenes {

// Controls the scene where the player puts old toys together.
class CollectionsScene : public ComponentOf<CollectionsScene, BaseScene> {
public:
    GameSceneEnum SceneType() const override { return GameSceneEnum::CollectionsScene; }
    void Construct(CollectionsSceneModel& model, ICollectionsToolsetProvider& collections,
                   Model::CrossSceneDataHolder& dataHolder, DebugConsole* console);

private:
    using Collection = std::shared_ptr<const CollectionItem>;
    static Task<> SetRevealed(Promise<ICollectionsToolset*> collections, Collection collection,
                              std::vector<std::string> itemIds, bool isRevealed);
};

}  // namespace Quarro::Scenes

namespace Installers {

class CollectionsSceneInstaller : public ComponentOf<CollectionsSceneInstaller, SceneInstaller> {
public:
    void InstallBindings(Container& container) override;
};

}  // namespace Installers
