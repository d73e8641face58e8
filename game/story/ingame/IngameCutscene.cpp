/*
 * Takes a cutscene one way from waiting through playing to stopped, calling the derived class's
 * hooks only for one that has begun.
 */
#include "game/story/ingame/IngameCutscene.h"

namespace Quarro {

void IngameCutscene::Begin() {
    if (_stage != Stage::Waiting) return;
    _stage = Stage::Playing;
    BeginInternal();
}

void IngameCutscene::Process(float deltaTime, float unscaledDeltaTime) {
    if (_stage != Stage::Playing) return;
    _timeSinceStart += deltaTime;
    _timeSinceStartUnscaled += unscaledDeltaTime;
    ProcessInternal(deltaTime, unscaledDeltaTime);
}

void IngameCutscene::Stop() {
    if (_stage == Stage::Stopped) return;
    bool hasBegun = _stage == Stage::Playing;
    // Set before any callback runs, so that a `Stop` called from within one returns at once.
    _stage = Stage::Stopped;
    if (hasBegun) StopInternal();
    _targets.clear();
    UntilStopped.Dispose();
    if (Callback onComplete = std::exchange(_onComplete, nullptr)) onComplete(*this);
}

}  // namespace Quarro
