#pragma once

#include "game/story/ingame/IngameCutsceneConfigs.h"
#include "game/story/ingame/PlayerCutscene.h"

namespace Quarro {

class LevelManagerModel;

// Base of the cutscenes in which Pelko enters or leaves a level by a rope. The rope comes down, stops for a
// moment and goes up again.
class RopeCutscene : public PlayerCutscene {
protected:
    enum class Stage { Down, GettingReady, Up, Complete };

    RopeCutscene(PlayerModel& player, Ref<Animator> animator, Ref<SpriteRenderer> rope, bool hideControls,
                 Callback onComplete);

    void MovePlayerToRopeEnd();
    // Sets a trigger of the rope's animator: "Down" or "Up".
    void AnimateRope(AnimatorKey trigger);

    Stage _stage = Stage::Down;

private:
    Ref<Animator> _animator;
    Ref<SpriteRenderer> _rope;
};

// Pelko is lowered into the level.
class StartIngameCutscene : public RopeCutscene {
public:
    // How long each stage lasts, in seconds.
    static constexpr float DownDelay = 2.8f;
    static constexpr float GettingReadyDelay = 0.1f;
    static constexpr float UpDelay = 2.0f;

    StartIngameCutscene(StartConfig config, PlayerModel& player);

private:
    void BeginInternal() override;
    void ProcessInternal(float deltaTime, float unscaledDeltaTime) override;
    void StopInternal() override;
    bool IsPlayerOnRope() const { return _stage == Stage::Down || _stage == Stage::GettingReady; }
};

// A rope pulls Pelko out of the level, which completes the level. The cutscene doesn't end by itself: Pelko
// stays on the rope until the level is reloaded or closed.
class ExitIngameCutscene : public RopeCutscene {
public:
    // How long each stage lasts, in seconds.
    static constexpr float DownDelay = 2.0f;
    static constexpr float GettingReadyDelay = 0.1f;
    static constexpr float UpDelay = 2.3f;

    ExitIngameCutscene(ExitConfig config, LevelManagerModel& levelManager, PlayerModel& player);

private:
    void BeginInternal() override;
    void ProcessInternal(float deltaTime, float unscaledDeltaTime) override;
    void StopInternal() override;
    // Fades Pelko out as he nears `_opening`, so that he isn't visible above the ceiling.
    void UpdateFade();

    LevelManagerModel& _levelManager;
    Ref<SceneObject> _opening;
    bool _hasFadedOut = false;
};

}  // namespace Quarro
