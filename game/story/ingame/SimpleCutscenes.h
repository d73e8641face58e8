#pragma once

#include "game/story/ingame/IngameCutsceneConfigs.h"
#include "game/story/ingame/PlayerCutscene.h"

namespace Quarro {

class LevelManagerModel;

// Puts Pelko at the start of the level at once.
class SimpleStartIngameCutscene : public PlayerCutscene {
public:
    SimpleStartIngameCutscene(SimpleStartConfig config, PlayerModel& player);

private:
    void BeginInternal() override;

    Vector3 _position;
};

// Completes the level at once. Doesn't end by itself: the player regains control when a reload or a new scene
// stops it.
class SimpleExitIngameCutscene : public PlayerCutscene {
public:
    SimpleExitIngameCutscene(SimpleExitConfig config, LevelManagerModel& levelManager, PlayerModel& player);

private:
    void BeginInternal() override;
    void StopInternal() override { ReleasePlayerControl(); }

    LevelManagerModel& _levelManager;
};

// Pelko shows an emotion. The player can't control him for `EmoConfig::Duration` seconds.
class EmotionIngameCutscene : public PlayerCutscene {
public:
    EmotionIngameCutscene(EmoConfig config, PlayerModel& player);

private:
    void BeginInternal() override;
    void ProcessInternal(float deltaTime, float unscaledDeltaTime) override;
    void StopInternal() override { ReleasePlayerControl(); }

    EmoTypeEnum _emotion;
    float _secondsLeft;
};

// A cutscene made of callbacks: see `CustomCutsceneConfig`.
class CustomIngameCutscene : public PlayerCutscene {
public:
    CustomIngameCutscene(CustomCutsceneConfig config, PlayerModel& player);

private:
    void BeginInternal() override;
    void ProcessInternal(float deltaTime, float unscaledDeltaTime) override;
    void StopInternal() override;

    bool _takesPlayerControl;
    Callback _onBegin;
    Callback _onTick;
};

}  // namespace Quarro
