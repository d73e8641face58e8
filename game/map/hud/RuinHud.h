#pragma once

#include "engine/flow/Disposables.h"
#include "engine/graphics/TextRenderer.h"
#include "game/map/hud/HudBase.h"
#include "game/map/hud/MapHudModel.h"

namespace Quarro {

// Shows how long it still takes to dig out a ruin, or that its reward is ready.
class RuinHud : public ComponentOf<RuinHud, HudBase> {
public:
    static void Describe(Description<RuinHud>& fields);

    Ref<SceneObject> NotStarted;
    Ref<SceneObject> Timer;
    // Shown while the reward waits to be collected.
    Ref<SceneObject> NotCollected;
    // Flying earth, shown during the dig.
    Ref<SceneObject> DigEffect;
    Ref<TextRenderer> TimerText;

    void Setup(const RuinHUDData& data);

private:
    void RefreshView(RuinHUDData data);

    Disposables _timers;
};

}  // namespace Quarro
