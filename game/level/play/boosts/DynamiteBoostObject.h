#pragma once

#include "engine/graphics/TextRenderer.h"
#include "game/content/items/boosts/BoostItems.h"
#include "game/level/play/boosts/BoostObject.h"

namespace Quarro {

// A thrown stick of dynamite. It shows how many seconds are left.
class DynamiteBoostObject : public ComponentOf<DynamiteBoostObject, BoostObject> {
public:
    static void Describe(Description<DynamiteBoostObject>& fields);

    // `directionX` is 1 to the right, -1 to the left.
    void Configure(float directionX, Vector2 inheritedVelocity, const DynamiteBoostItem& item,
                   BoostContextModel& context);

    void OnCreated() override;
    void OnLateFrame() override;

private:
    Task<> BurnFuse(float secondsLeft);

    Ref<TextRenderer> _timer;
    // The timer's background. It stays upright above the stick.
    Ref<SceneObject> _timerBackground;
    Vector2 _timerOffset;
};

}  // namespace Quarro
