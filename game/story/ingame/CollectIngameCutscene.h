#pragma once

#include "engine/animation/Tween.h"
#include "game/story/ingame/IngameCutsceneConfigs.h"
#include "game/story/ingame/PlayerCutscene.h"

namespace Quarro {

class IInput;

// Pelko finds something, takes it and shows emotions. If the config has no emotions, the player keeps control
// of him.
class CollectIngameCutscene : public PlayerCutscene {
public:
    // All in seconds. `EmotionDelay` is how long an emotion lasts.
    static constexpr float UninterruptablePeriod = 0.4f;
    static constexpr float EmotionDelay = 2;
    static constexpr float FlyDuration = 0.5f;
    static constexpr float DisappearDuration = 0.35f;

    // `input` is the player's own input, which doesn't reach Pelko while the cutscene controls him.
    CollectIngameCutscene(CollectConfig config, PlayerModel& player, const IInput& input);

private:
    enum class Stage { Find, PickUp, Collect };

    void BeginInternal() override;
    void ProcessInternal(float deltaTime, float unscaledDeltaTime) override;
    void StopInternal() override;

    // Remembers any press while the cutscene controls Pelko, so that even a short one can interrupt it.
    void RememberInput();
    // Gives control back to the player once `UninterruptablePeriod` has passed and he has pressed something.
    // Returns true only for the call that does so.
    bool TryInterrupt();
    void PickUp();
    // Calls `OnCollect`. Further calls do nothing.
    void NotifyCollected();
    // Begins the last stage, in which Pelko shows the `CollectEmotion`.
    void Collect();
    // The seconds from the start until the object has disappeared.
    float CollectEndTime() const { return _findEmotionDuration + FlyDuration + DisappearDuration; }

    CollectConfig _config;
    const IInput& _input;
    Stage _stage = Stage::Find;
    DirectionEnum _heldDirections;
    bool _hasPendingInput = false;
    bool _isInterrupted = false;
    // Seconds that the emotions last, shortened if the player interrupts them.
    float _findEmotionDuration;
    float _collectEmotionDuration;
    Tween _flightTween;
};

}  // namespace Quarro
