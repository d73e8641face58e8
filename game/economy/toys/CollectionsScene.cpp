/*
 * Carries out the commands of CollectionsSceneModel: Exit returns to the previous scene, while
 * Reveal and Hide change the revealed state of pieces in the selected collection through the
 * toolset. Nothing here updates the views directly. The installer binds the model into the scene's
 * container.
 */
#include "game/economy/toys/CollectionsScene.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/CollectableItem.h"
#include "game/content/items/CollectionItem.h"
#include "game/ui/debug/DebugConsole.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(CollectionsScene);

void CollectionsScene::Construct(CollectionsSceneModel& model, ICollectionsToolsetProvider& collections,
                                 Model::CrossSceneDataHolder& dataHolder, DebugConsole* console) {
    // The toolset arrives asynchronously, so the handlers capture the promise. A command given
    // before it is ready waits inside SetRevealed.
    auto toolset = collections.GetToolsetAsync();
    model.Exit.Subscribe([this, &dataHolder] { GetModel().ChangeScene(dataHolder.PreviousScene); })
        .AddTo(UntilDestroyed);
    model.Reveal
        .Subscribe([this, &model, toolset](const std::string& itemId) {
            // The selection is null until a toy has been chosen; a request before that is dropped.
            const Collection& collection = model.SelectedCollection.Value();
            if (collection)
                UntilDestroyed.Run(SetRevealed(toolset, collection, {itemId}, true), "uncovering a piece");
        })
        .AddTo(UntilDestroyed);
    model.Hide
        .Subscribe([this, &model, toolset] {
            const Collection& collection = model.SelectedCollection.Value();
            if (!collection) return;
            std::vector<std::string> itemIds;
            for (const auto& element : collection->Elements) itemIds.push_back(element->ResourceId);
            UntilDestroyed.Run(SetRevealed(toolset, collection, itemIds, false), "covering a collection");
        })
        .AddTo(UntilDestroyed);
    if (console)
        console->Register("Cover this toy again", [&model] { model.Hide.Execute(); }).AddTo(UntilDestroyed);
    GetModel().SceneLoaded.Set(true);
}

// Takes its arguments by value, because the coroutine can outlast the handler that started it, and
// the selection may change during the wait.
Task<> CollectionsScene::SetRevealed(Promise<ICollectionsToolset*> collections, Collection collection,
                                     std::vector<std::string> itemIds, bool isRevealed) {
    ICollectionsToolset* toolset = co_await collections;
    for (const std::string& itemId : itemIds)
        toolset->SetCollectionSlotRevealed(*collection, itemId, isRevealed);
}

}  // namespace Quarro::Scenes

namespace Installers {

REGISTER_COMPONENT(CollectionsSceneInstaller);

void CollectionsSceneInstaller::InstallBindings(Container& container) {
    SceneInstaller::InstallBindings(container);
    container.Bind<Quarro::CollectionsSceneModel>().AtStart();
}

}  // namespace Installers
