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

// The parameters of the cutscenes within levels. `HideControls` hides the on-screen buttons while the
// cutscene controls Pelko. `OnComplete` is called however the cutscene ends, but not if `StopAllCutscenes`
// drops it before it has begun.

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
    // The hole full of light through which he leaves. May be null.
    Ref<SceneObject> Opening;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// Completes the level at once.
struct SimpleExitConfig {
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// Pelko goes straight to `MoveTo`, through whatever is in the way.
struct RunConfig {
    Vector2 MoveTo;
    // Pelko's speed as a fraction of his running speed.
    float NormalizedVelocity = 1;
    RunTypeEnum RunType = RunTypeEnum::Simple;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// Pelko shows an emotion.
struct EmoConfig {
    EmoTypeEnum Emotion = EmoTypeEnum::None;
    // The length of the cutscene, in seconds.
    float Duration = 2;
    bool HideControls = true;
    IngameCutscene::Callback OnComplete;
};

// Pelko finds something and takes it.
struct CollectConfig {
    Ref<SceneObject> Collectable;
    // The object's physics body and sounds. Either may be null.
    Ref<Rigidbody> CollectableBody;
    AudioDirectorModel* Audio = nullptr;
    EmoTypeEnum FindEmotion = EmoTypeEnum::None;
    EmoTypeEnum CollectEmotion = EmoTypeEnum::None;
    bool HideControls = false;
    // Whether the player can cut the emotions short by pressing something.
    bool CanBeInterrupted = true;
    IngameCutscene::Callback OnComplete;
    // Called once Pelko has the object, but not if the cutscene ends first.
    std::function<void()> OnCollect;
};

// A cutscene made of callbacks. It plays until one of them, or its creator, stops it.
struct CustomCutsceneConfig {
    // Only takes control of Pelko and hides the on-screen buttons.
    static CustomCutsceneConfig PlayerBlockConfig() {
        return {.HideControls = true, .TakePlayerControl = true, .Targets = {CutsceneTargetEnum::Player}};
    }

    bool HideControls = false;
    // Whether the cutscene takes control of Pelko. `Targets` must then contain `Player`. If it doesn't, the
    // player gets control back only when the cutscene is destroyed, not when it stops.
    bool TakePlayerControl = false;
    IngameCutscene::Callback OnBegin;
    IngameCutscene::Callback OnTick;
    IngameCutscene::Callback OnComplete;
    std::vector<CutsceneTargetEnum> Targets;
};

}  // namespace Quarro
