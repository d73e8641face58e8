/*
 * Keeps one list of waiting cutscenes and one of active ones, and moves them from the first to the
 * second when their targets are free. Each frame advances the active ones, sweeps out those that
 * have stopped, begins waiting ones and then publishes whether any are left. Cutscenes can call
 * back into the manager at each step, so stopped ones stay listed until a sweep.
 */
#include "game/story/ingame/IngameCutsceneManager.h"

#include "engine/base/Log.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Wiring.h"
#include "game/app/AppModel.h"
#include "game/level/LevelManagerModel.h"

#include <algorithm>

namespace Quarro {

IngameCutsceneManager& IngameCutsceneManager::Instance(const World& world) {
    return Wiring::ContainerOf(world.Scene()).Get<IngameCutsceneManager>();
}

void IngameCutsceneManager::Construct(IngameCutsceneFactory& factory, LevelManagerModel& levelManager,
                                      AppModel& appModel, World& world) {
    _factory = &factory;
    levelManager.OnReload.Subscribe([this] { StopAllCutscenes(); }).AddTo(_disposables);
    appModel.CurrentScene.Subscribe([this] { StopAllCutscenes(); }).AddTo(_disposables);
    world.GetLoop()
        .Frame
        .Subscribe([this] {
            const Clocks& clocks = Clocks::Current();
            UpdateCutscenes(clocks.Delta(), clocks.Delta(TimeKind::Real));
        })
        .AddTo(_disposables);
}

// Runs a step of the cutscene. If the step throws, the cutscene is stopped: it no longer controls Pelko, and
// the other cutscenes go on.
template <class F>
static void RunGuarded(IngameCutscene& cutscene, F step) {
    try {
        step();
    } catch (...) {
        Log::Exception("playing a cutscene", std::current_exception());
        cutscene.Stop();
    }
}

static bool IsStopped(const Held<IngameCutscene>& cutscene) { return cutscene->IsStopped(); }

void IngameCutsceneManager::PlayCutscene(Held<IngameCutscene> cutscene,
                                         TargetConflictResolutionModeEnum mode) {
    if (!cutscene) return;
    if (mode == TargetConflictResolutionModeEnum::Wait) {
        _waitingCutscenes.push_back(std::move(cutscene));
        return;
    }
    // Listed before it begins, so that its targets already count as occupied while its own
    // callbacks run.
    _activeCutscenes.push_back(cutscene);
    RunGuarded(*cutscene, [&] { cutscene->Begin(); });
}

void IngameCutsceneManager::StopAllCutscenes() {
    for (std::size_t i = _activeCutscenes.size(); i-- > 0;) {
        if (i >= _activeCutscenes.size()) continue;
        Held<IngameCutscene> cutscene = _activeCutscenes[i];
        RunGuarded(*cutscene, [&] { cutscene->Stop(); });
    }
    std::erase_if(_activeCutscenes, IsStopped);
    // Cleared last, so that cutscenes queued by an `OnComplete` during the loop are dropped too.
    _waitingCutscenes.clear();
}

void IngameCutsceneManager::UpdateCutscenes(float deltaTime, float unscaledDeltaTime) {
    // Use indices rather than iterators, as each cutscene may start and stop others.
    for (std::size_t i = _activeCutscenes.size(); i-- > 0;) {
        // A step may call `StopAllCutscenes`, which empties the list. If the last of three does
        // so, indices 1 and 0 no longer exist.
        if (i >= _activeCutscenes.size()) continue;
        // This extra reference keeps the cutscene alive if its own step removes it from the list.
        Held<IngameCutscene> cutscene = _activeCutscenes[i];
        RunGuarded(*cutscene, [&] { cutscene->Process(deltaTime, unscaledDeltaTime); });
    }
    std::erase_if(_activeCutscenes, IsStopped);
    // A waiting cutscene can be stopped by whoever holds it, and must not begin afterwards.
    std::erase_if(_waitingCutscenes, IsStopped);

    for (std::size_t i = 0; i < _waitingCutscenes.size();) {
        Held<IngameCutscene> cutscene = _waitingCutscenes[i];
        // A blocked cutscene doesn't hold up those behind it: while Pelko is occupied, one that
        // needs only the camera may overtake one that needs him.
        if (!AreTargetsFree(*cutscene)) {
            ++i;
            continue;
        }
        _waitingCutscenes.erase(_waitingCutscenes.begin() + static_cast<std::ptrdiff_t>(i));
        // Added before the next one is checked, so that two cutscenes needing the same target
        // don't begin together. The index stays, as the erased entry's successor has moved into
        // its place.
        _activeCutscenes.push_back(cutscene);
        RunGuarded(*cutscene, [&] { cutscene->Begin(); });
    }
    // Sweep again, as a cutscene may stop or fail while beginning, and would otherwise count as
    // playing.
    std::erase_if(_activeCutscenes, IsStopped);
    _isPlaying.Set(!_activeCutscenes.empty());
}

bool IngameCutsceneManager::AreTargetsFree(const IngameCutscene& cutscene) const {
    return std::ranges::none_of(_activeCutscenes, [&](const Held<IngameCutscene>& other) {
        // One shared target is enough to block. A cutscene without targets blocks nobody and is
        // never blocked.
        return std::ranges::find_first_of(other->Targets(), cutscene.Targets()) != other->Targets().end();
    });
}

}  // namespace Quarro
