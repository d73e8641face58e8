/*
 * Registers the story's managers with the container, along with what is derived from them. Other
 * code reaches the managers through their interfaces. The models of videos and cutscenes are bound
 * as promises, which come from the managers themselves.
 */
#include "game/story/StoryAppInstaller.h"

#include "engine/data/AssetField.h"
#include "engine/inject/Container.h"
#include "game/app/AppModel.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "game/story/cutscenes/CutsceneManager.h"
#include "game/story/dialogs/DialogBindings.h"
#include "game/story/dialogs/DialogsManager.h"
#include "game/story/messenger/MessengerManager.h"
#include "game/story/video/VideoManager.h"

namespace Installers {

using namespace Quarro;

void StoryAppInstaller::InstallBindings(Container& container) {
    container.Bind<VideoManager>().As<IVideoManager>().AtStart();
    // Asks for VideoManager by its own class, so that binding has to remain beside IVideoManager.
    // The same goes for CutsceneManager below.
    container.Bind<VideoModelPromise>().From(
        [](Container& c) { return c.Get<VideoManager>().GetModelAsync(); });
    container.Bind<CutsceneManager>().As<ICutsceneManager>().AtStart();
    container.Bind<CutsceneModelPromise>().From(
        [](Container& c) { return c.Get<CutsceneManager>().GetModelAsync(); });
    container.Bind<DialogsManager>().As<IDialogs>().NotAsItself().AtStart();
    container.Bind<MessengerManager>().As<IMessenger>().NotAsItself().AtStart();
    // The table is loaded during installation, not on first use, so Assets::Current() must work by
    // then.
    container.Bind<DialogBindings>().Own(std::make_unique<DialogBindings>(
        Assets::Current().Load<DialogsPerLevelsTable>("story/DialogsPerLevelsTable")));
}

}  // namespace Installers
