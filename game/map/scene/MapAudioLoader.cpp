#include "game/map/scene/MapAudioLoader.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/audio/AudioDirector.h"
#include "game/content/items/StageItem.h"
#include "game/map/scene/SceneToMapModel.h"

namespace Quarro {

REGISTER_COMPONENT(MapAudioLoader, AudioDirector);

static Task<> PlayStageSounds(Ref<AudioDirector> director, std::shared_ptr<const StageItem> stage) {
    if (!stage) co_return;
    co_await stage->Load();
    if (!director || !stage->GetAudio()) co_return;
    auto& setupSource = director->Model().SetupSource;
    setupSource.Next({AudioEventEnum::Music, stage->GetAudio()->Music, true});
    setupSource.Next({AudioEventEnum::Ambient, stage->GetAudio()->Ambient, true});
}

void MapAudioLoader::Construct(SceneToMapModel& model) {
    model.LoadMap
        .Subscribe([this](const Scenes::Model::CrossSceneDataHolder* dataHolder) {
            auto task = PlayStageSounds(Object().Need<AudioDirector>(), dataHolder->Stage);
            UntilDestroyed.Run(std::move(task), "playing the map's music");
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
