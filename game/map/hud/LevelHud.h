#pragma once

#include "engine/graphics/TextRenderer.h"
#include "game/map/hud/HudBase.h"

#include <vector>

namespace Quarro {

struct LevelHUDData;

// The board above a level: its number and its stars.
class LevelHud : public ComponentOf<LevelHud, HudBase> {
public:
    static void Describe(Description<LevelHud>& fields);

    Ref<SceneObject> Selected;
    Ref<SceneObject> NotCompleted;
    Ref<SceneObject> Completed;
    // Despite its name, shown while the level still has something other than gold to find.
    Ref<SceneObject> ItemsCompletedSticker;
    Ref<TextRenderer> Label;
    // One for each star that can be won.
    std::vector<Ref<SceneObject>> Stars;

    void Setup(const LevelHUDData& data, bool skipAnimation);
};

}  // namespace Quarro
