#include "game/app/scenes/GameManager.h"

#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/data/Describe.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/flow/TaskCombinators.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "engine/scene/World.h"
#include "game/audio/IAudio.h"
#include "game/ui/shutters/ShutterModel.h"

#include <algorithm>
#include <stdexcept>

namespace Installers {

void SceneAddress::Describe(Description<SceneAddress>& fields) {
    fields.Add("Scene", &SceneAddress::Scene).Add("Address", &SceneAddress::Address);
}

}  // namespace Installers

namespace Quarro {

void GameManager::Construct(AppModel& appModel, ShutterModel& shutterModel,
                            const std::vector<Installers::SceneAddress>& addressableScenes, IAudio& audio,
                            World& world, Container& appContainer) {
    _appModel = &appModel;
    _shutterModel = &shutterModel;
    _addressableScenes = &addressableScenes;
    _audio = &audio;
    _world = &world;
    _appContainer = &appContainer;

    // Stay subscribed to earlier scenes: even their late requests are carried out.
    appModel.CurrentScene
        .Subscribe([this](const Held<Scenes::SceneModel>& scene) {
            if (!scene) return;
            scene->ChangeSceneCommand.Subscribe([this](GameSceneEnum next) { EnqueueSceneLoad(next); })
                .AddTo(_disposables);
        })
        .AddTo(_disposables);
}

void GameManager::EnqueueSceneLoad(GameSceneEnum scene) {
    if (std::find(_sceneChangeQueue.begin(), _sceneChangeQueue.end(), scene) != _sceneChangeQueue.end())
        return;
    if (_transition == scene) return;
    if (_isMapFaulty && scene == GameSceneEnum::MapScene) return;
    _sceneChangeQueue.push_back(scene);
    if (!_transition) _disposables.Run(ProcessQueue(), "changing scenes");
}

Task<> GameManager::ProcessQueue() {
    while (!_sceneChangeQueue.empty()) {
        _transition = _sceneChangeQueue.front();
        _sceneChangeQueue.pop_front();
        try {
            co_await LoadScene(*_transition);
        } catch (...) {
            Log::Exception("changing scenes", std::current_exception());
        }
    }
    _transition.reset();
}

Task<> GameManager::LoadScene(GameSceneEnum scene) {
    constexpr int MaxFurtherScenes = 4;
    constexpr int MaxMapFailures = 2;

    _isMapFaulty = false;
    _audio->SetState(AudioSnapshotEnum::Shutter, 1);
    ShutterModel::Token shutter = co_await _shutterModel->ShowShutterAsync(ShutterTypeEnum::Scene);
    _isEntering = true;
    if (ArtRenderer::Current()) ArtRenderer::Current()->SetGameHidden(true);
    bool isOpen = co_await TryEnter(scene);
    int mapFailures = 0;
    // If the scene couldn't be opened, or a different one has been requested meanwhile, open the next scene
    // before the shutter opens. After `MaxFurtherScenes` of them, the shutter opens anyway.
    for (int furtherScenes = 0; (!isOpen || !_sceneChangeQueue.empty()) && furtherScenes < MaxFurtherScenes;
         ++furtherScenes) {
        if (!isOpen && _transition == GameSceneEnum::MapScene) ++mapFailures;
        _isMapFaulty = mapFailures >= MaxMapFailures;
        if (_sceneChangeQueue.empty()) {
            _transition = _isMapFaulty ? GameSceneEnum::LoadingScene : GameSceneEnum::MapScene;
        } else {
            _transition = _sceneChangeQueue.front();
            _sceneChangeQueue.pop_front();
        }
        isOpen = co_await TryEnter(*_transition);
    }
    if (ArtRenderer::Current()) ArtRenderer::Current()->SetGameHidden(false);
    _isEntering = false;
    _audio->SetState(AudioSnapshotEnum::Normal, 2);
    co_await shutter.HideAsync();
}

Task<bool> GameManager::TryEnter(GameSceneEnum scene) {
    try {
        co_await Enter(scene);
        co_return true;
    } catch (...) {
        Log::Exception("entering " + EnumText(scene), std::current_exception());
    }
    co_return false;
}

std::string GameManager::AddressOf(GameSceneEnum scene) const {
    for (const Installers::SceneAddress& entry : *_addressableScenes) {
        if (entry.Scene == scene) return entry.Address;
    }
    return EnumText(scene);
}

Task<> GameManager::Enter(GameSceneEnum scene) {
    // Counted in frames, so that loading doesn't time out while the game is in the background.
    constexpr double MaxLoadFrames = 60 * 60;

    _appModel->OnBeforeSceneChange.Next(scene);
    Held<Scenes::SceneModel> old = _appModel->CurrentScene.Value();
    if (old) old->Unregister.Execute();
    co_await Yield();
    _world->StartEmptyScene(EnumText(GameSceneEnum::EmptyScene));
    co_await Yield();

    // Assets that only the old scene needed are freed before the new one is built; shared ones stay.
    std::string address = AddressOf(scene);
    auto sceneTemplate = Assets::Current().Load<Template>("scenes/" + address);
    Assets::Current().ReleaseUnused();
    if (ArtRenderer* artRenderer = ArtRenderer::Current()) artRenderer->Compact();
    OpenScene(*_world, *_appContainer, address);

    Held<Scenes::SceneModel> model = _appModel->CurrentScene.Value();
    if (model == old) throw std::runtime_error("the scene has no controller");
    _appModel->CurrentSceneEnum.Set(scene);
    auto whenInitialized = Where([](bool isInitialized) { return isInitialized; });
    if (!co_await WithTimeLimit(First(model->Initialized | whenInitialized), MaxLoadFrames,
                                TimeKind::Frames)) {
        throw std::runtime_error("the scene never reported that it has loaded");
    }
    sceneTemplate.reset();
    Assets::Current().ReleaseUnused();
    // The shutter stays closed over the first frames, which take longer than others, and until the scene's
    // art is rendered.
    constexpr int MaxArtFrames = 120;
    co_await DelayFrames(2);
    co_await ArtRenderer::WhenRendered(MaxArtFrames);
}

}  // namespace Quarro
