#pragma once

#include "game/player/PlayerModel.h"
#include "game/story/ingame/IngameCutscene.h"

namespace Quarro {

// Base of the cutscenes that may take control of Pelko.
class PlayerCutscene : public IngameCutscene, public IControlBlocker {
public:
    bool IsControlsVisible() const override { return _isControlsVisible; }

protected:
    PlayerCutscene(PlayerModel& player, bool hideControls, std::vector<TargetTypeEnum> targets,
                   Callback onComplete)
        : IngameCutscene(std::move(targets), std::move(onComplete)),
          Player(player),
          _isControlsVisible(!hideControls) {}
    ~PlayerCutscene() override;

    void TakePlayerControl();
    // Returns control of Pelko to the player. Cutscenes that are waiting for Pelko can then begin before this
    // one ends. Does nothing if `Targets` doesn't contain `CutsceneTargetEnum::Player`.
    void ReleasePlayerControl();

    bool IsPlayerInLevel() const { return Player.Target.Value() && Player.CharacterContext.Value(); }
    // Keeps Pelko from moving by himself and from being pushed.
    void HoldPlayerStill();
    void LetPlayerMove();
    void SendEvent(const std::shared_ptr<const ICharacterEvent>& event) {
        if (event && Player.CharacterContext.Value())
            Player.CharacterContext.Value()->CharacterEvent.Next(event);
    }

    PlayerModel& Player;

private:
    bool _isControlsVisible;
};

}  // namespace Quarro
