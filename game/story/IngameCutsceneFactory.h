#pragma once

#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

#include <functional>
#include <memory>

namespace Quarro {

// A short scene within a level. It may hold Pelko or the camera while it plays.
class IngameCutscene {
public:
    virtual ~IngameCutscene() = default;
};

// Pelko is let down into the level on a rope.
struct StartConfig {
    Ref<Animator> StartAnimator;
    Ref<SpriteRenderer> Rope;
    std::function<void()> OnComplete;
};

// He is just there.
struct SimpleStartConfig {
    Vector3 Position;
    std::function<void()> OnComplete;
};

// He is pulled out of the level, which completes it.
struct ExitConfig {
    Ref<Animator> ExitAnimator;
    Ref<SpriteRenderer> Rope;
};

class IngameCutsceneFactory {
public:
    virtual ~IngameCutsceneFactory() = default;

    virtual std::unique_ptr<IngameCutscene> CreateStartCutscene(StartConfig config) = 0;
    virtual std::unique_ptr<IngameCutscene> CreateSimpleStartCutscene(SimpleStartConfig config) = 0;
    virtual std::unique_ptr<IngameCutscene> CreateExitCutscene(ExitConfig config) = 0;
    // Completes the level at once.
    virtual std::unique_ptr<IngameCutscene> CreateSimpleExitCutscene() = 0;
};

}  // namespace Quarro
