#pragma once

#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/player/CharacterEvents.h"
#include "game/story/ingame/IngameCutscene.h"

namespace Engine {
class Rigidbody;
}

namespace Quarro {

class AudioDirectorModel;

// What the cutscenes within levels are made from. In all of them `HideControls` takes the buttons off the
// screen as long as Pelko is held, and `OnComplete` hears of the end, whatever has ended it.

// Pelko is let down into the level on a rope.
struct StartConfig {
    Ref<Animator> StartAnimator;
    Ref<SpriteRenderer> Rope;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// He is just there.
struct SimpleStartConfig {
    Vector3 Position;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// He is pulled out of the level, which completes it.
struct ExitConfig {
    Ref<Animator> ExitAnimator;
    Ref<SpriteRenderer> Rope;
    // The hole through which he goes, full of light. May be missing.
    Ref<SceneObject> Opening;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// Completes the level at once.
struct SimpleExitConfig {
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// He goes somewhere, through whatever is in the way.
struct RunConfig {
    Vector2 MoveTo;
    // Of the speed at which he runs.
    float NormalizedVelocity = 1;
    RunTypeEnum RunType = RunTypeEnum::Simple;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

struct EmoConfig {
    EmoTypeEnum Emotion = EmoTypeEnum::None;
    float Duration = 2;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// He finds something and takes it.
struct CollectConfig {
    Ref<SceneObject> Collectable;
    // Both may be missing.
    Ref<Rigidbody> CollectableBody;
    AudioDirectorModel* Audio = nullptr;
    EmoTypeEnum FindEmotion = EmoTypeEnum::None;
    EmoTypeEnum CollectEmotion = EmoTypeEnum::None;
    bool HideControls = false;
    // The player need not wait for the emotions.
    bool CanBeInterrupted = true;
    IngameCutscene::Callback OnComplete;
    // He has it. Not called if the level ends before.
    std::function<void()> OnCollect;
};

// Whatever its maker does with it. It plays until he stops it.
struct CustomCutsceneConfig {
    // Holds Pelko, and does nothing.
    static CustomCutsceneConfig PlayerBlockConfig() {
        return {.HideControls = true, .TakePlayerControl = true, .Targets = {CutsceneTargetEnum::Player}};
    }

    bool HideControls = false;
    bool TakePlayerControl = false;
    IngameCutscene::Callback OnBegin;
    IngameCutscene::Callback OnTick;
    IngameCutscene::Callback OnComplete;
    std::vector<CutsceneTargetEnum> Targets;
};

}  // namespace Quarro
