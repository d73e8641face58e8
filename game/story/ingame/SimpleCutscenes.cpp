#include "game/story/ingame/SimpleCutscenes.h"

#include "game/level/LevelManagerModel.h"

namespace Quarro {

SimpleStartIngameCutscene::SimpleStartIngameCutscene(SimpleStartConfig config, PlayerModel& player)
    : PlayerCutscene(player, config.HideControls, {CutsceneTargetEnum::Player}, std::move(config.OnComplete)),
      _position(config.Position) {}

void SimpleStartIngameCutscene::BeginInternal() {
    if (const Ref<SceneObject>& target = Player.Target.Value()) target->SetPosition(_position);
    Stop();
}

SimpleExitIngameCutscene::SimpleExitIngameCutscene(SimpleExitConfig config, LevelManagerModel& levelManager,
                                                   PlayerModel& player)
    : PlayerCutscene(player, config.HideControls, {CutsceneTargetEnum::Player}, std::move(config.OnComplete)),
      _levelManager(levelManager) {}

void SimpleExitIngameCutscene::BeginInternal() {
    TakePlayerControl();
    _levelManager.CompleteLevel.Next();
}

EmotionIngameCutscene::EmotionIngameCutscene(EmoConfig config, PlayerModel& player)
    : PlayerCutscene(player, config.HideControls, {CutsceneTargetEnum::Player}, std::move(config.OnComplete)),
      _emotion(config.Emotion),
      _secondsLeft(config.Duration) {}

void EmotionIngameCutscene::BeginInternal() {
    TakePlayerControl();
    SendEvent(ToEvent(_emotion));
}

void EmotionIngameCutscene::ProcessInternal(float deltaTime, float) {
    _secondsLeft -= deltaTime;
    if (_secondsLeft <= 0) Stop();
}

CustomIngameCutscene::CustomIngameCutscene(CustomCutsceneConfig config, PlayerModel& player)
    : PlayerCutscene(player, config.HideControls, std::move(config.Targets), std::move(config.OnComplete)),
      _takesPlayerControl(config.TakePlayerControl),
      _onBegin(std::move(config.OnBegin)),
      _onTick(std::move(config.OnTick)) {}

void CustomIngameCutscene::BeginInternal() {
    if (_takesPlayerControl) TakePlayerControl();
    if (_onBegin) _onBegin(*this);
}

void CustomIngameCutscene::ProcessInternal(float, float) {
    if (_onTick) _onTick(*this);
}

void CustomIngameCutscene::StopInternal() {
    if (_takesPlayerControl) ReleasePlayerControl();
}

}  // namespace Quarro
