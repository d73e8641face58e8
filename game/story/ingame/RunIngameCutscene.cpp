#include "game/story/ingame/RunIngameCutscene.h"

#include "game/content/zones/InteractiveZone.h"

namespace Quarro {

RunIngameCutscene::RunIngameCutscene(const RunConfig& config, float fullRunSpeed, PlayerModel& player)
    : PlayerCutscene(player, config.HideControls, {CutsceneTargetEnum::Player}, config.OnComplete),
      _config(config),
      _fullRunSpeed(fullRunSpeed) {}

void RunIngameCutscene::BeginInternal() {
    TakePlayerControl();
    HoldPlayerStill();
    SendEvent(std::make_shared<const RunEvent>(_config.NormalizedVelocity, _config.RunType));
    if (!Player.Target.Value()) return;
    bool isRight = _config.MoveTo.X > Player.Target.Value()->Position().X;
    SendEvent(TurnEvent::Cached(isRight ? LookDirection::Right : LookDirection::Left));
}

void RunIngameCutscene::ProcessInternal(float deltaTime, float) {
    if (!IsPlayerInLevel()) return;
    UseAutoPlayZone();
    SceneObject& player = *Player.Target.Value();
    Vector3 position = player.Position();
    Vector2 offset = _config.MoveTo - position.XY();
    float step = _config.NormalizedVelocity * _fullRunSpeed * deltaTime;
    if (offset.Length() < step) {
        player.SetPosition({_config.MoveTo.X, _config.MoveTo.Y, position.Z});
        Stop();
    } else {
        Vector2 next = position.XY() + offset.Normalized() * step;
        player.SetPosition({next.X, next.Y, position.Z});
    }
}

void RunIngameCutscene::StopInternal() {
    SendEvent(RunEvent::Stop());
    LetPlayerMove();
    ReleasePlayerControl();
}

void RunIngameCutscene::UseAutoPlayZone() {
    const Held<CInteractiveAgent>& agent = Player.CharacterContext.Value()->InteractiveAgent;
    InteractiveZone* zone = agent->GetZone([](const InteractiveZone& each) { return each.IsAutoPlay; });
    if (zone) zone->Interact.Execute(agent.Get());
}

}  // namespace Quarro
