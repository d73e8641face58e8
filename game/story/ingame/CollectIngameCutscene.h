#pragma once

#include "engine/animation/Tween.h"
#include "game/story/ingame/IngameCutsceneConfigs.h"
#include "game/story/ingame/PlayerCutscene.h"

namespace Quarro {

class IInput;

// Pelko finds something, takes it and is happy about it. Without any emotions he just goes on.
class CollectIngameCutscene : public PlayerCutscene {
public:
    static constexpr float UninterruptablePeriod = 0.4f;
    static constexpr float EmotionDelay = 2;
    static constexpr float FlyDuration = 0.5f;
    static constexpr float DisappearDuration = 0.35f;

    // `input` is what the player presses, which doesn't reach Pelko while he is held.
    CollectIngameCutscene(CollectConfig config, PlayerModel& player, const IInput& input);

private:
    enum class Stage { Find, PickUp, Collect };

    void BeginInternal() override;
    void ProcessInternal(float deltaTime, float unscaledDeltaTime) override;
    void StopInternal() override;

    // Remembers any press while Pelko is held, even if the player releases it before Pelko is free.
    void RememberInput();
    // Frees Pelko if the player wants to go on. Returns true in the frame in which that happens.
    bool CheckInterruption();
    void PickUp();
    // Calls `OnCollect`, as Pelko now has what he found.
    void Take();
    void Collect();
    float CollectEndTime() const { return _findDuration + FlyDuration + DisappearDuration; }

    CollectConfig _config;
    const IInput& _input;
    Stage _stage = Stage::Find;
    DirectionEnum _held;
    bool _hasPendingInput = false;
    bool _isInterrupted = false;
    // Seconds that the emotions last, shortened if the player interrupts them.
    float _findDuration;
    float _collectDuration;
    Tween _flying;
};

}  // namespace Quarro
