#pragma once

#include "engine/flow/Disposables.h"
#include "engine/graphics/TextRenderer.h"
#include "game/map/hud/HudBase.h"
#include "game/map/hud/MapHudModel.h"

namespace Quarro {

// How long a ruin is still being dug out.
class RuinHud : public ComponentOf<RuinHud, HudBase> {
public:
    static void Describe(Description<RuinHud>& fields);

    Ref<SceneObject> NotStarted;
    Ref<SceneObject> Timer;
    // It waits to be taken.
    Ref<SceneObject> NotCollected;
    // Earth flies while it is dug.
    Ref<SceneObject> DigEffect;
    Ref<TextRenderer> TimerText;

    void Setup(const RuinHUDData& data);

private:
    void RefreshView(RuinHUDData data);

    Disposables _timers;
};

}  // namespace Quarro
