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

// The parameters of the cutscenes within levels. `HideControls` hides the on-screen buttons for as long as
// Pelko is held, and `OnComplete` is called at the end, whatever has ended the cutscene.

// Pelko is lowered into the level on a rope.
struct StartConfig {
    Ref<Animator> StartAnimator;
    Ref<SpriteRenderer> Rope;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// Pelko simply appears.
struct SimpleStartConfig {
    Vector3 Position;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// Pelko is pulled out of the level, which completes it.
struct ExitConfig {
    Ref<Animator> ExitAnimator;
    Ref<SpriteRenderer> Rope;
    // The hole he leaves through, full of light. May be missing.
    Ref<SceneObject> Opening;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// Completes the level at once.
struct SimpleExitConfig {
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// Pelko goes somewhere, through whatever is in the way.
struct RunConfig {
    Vector2 MoveTo;
    // As a fraction of his running speed.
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

// Pelko finds something and takes it.
struct CollectConfig {
    Ref<SceneObject> Collectable;
    // Both may be missing.
    Ref<Rigidbody> CollectableBody;
    AudioDirectorModel* Audio = nullptr;
    EmoTypeEnum FindEmotion = EmoTypeEnum::None;
    EmoTypeEnum CollectEmotion = EmoTypeEnum::None;
    bool HideControls = false;
    // The player doesn't have to wait for the emotions.
    bool CanBeInterrupted = true;
    IngameCutscene::Callback OnComplete;
    // Called once he has it, but not if the level ends first.
    std::function<void()> OnCollect;
};

// Does whatever its callbacks do. It plays until its creator stops it.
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
