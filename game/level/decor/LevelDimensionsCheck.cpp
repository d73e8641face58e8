/*
 * Switches its object on or off by the size of the level. `Construct` subscribes to the level's
 * dimensions, and `CheckRect` decides anew for each rectangle it receives, so a hidden object can
 * appear again.
 */
#include "game/level/decor/LevelDimensionsCheck.h"

#include "engine/data/Describe.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/grid/SceneDimensionsModel.h"

namespace Quarro {

REGISTER_COMPONENT(LevelDimensionsCheck);

void LevelDimensionsCheck::Describe(Description<LevelDimensionsCheck>& fields) {
    fields.Add("HasMinSize", &LevelDimensionsCheck::HasMinSize)
        .Add("HasMaxSize", &LevelDimensionsCheck::HasMaxSize)
        .Add("MinSize", &LevelDimensionsCheck::MinSize)
        .Add("MaxSize", &LevelDimensionsCheck::MaxSize);
}

void LevelDimensionsCheck::Construct(SceneDimensionsModel& dimensions) {
    dimensions.Dimensions.Subscribe([this](const Rect& rect) { CheckRect(rect); }).AddTo(UntilDestroyed);
}

void LevelDimensionsCheck::CheckRect(const Rect& rect) {
    const auto min = static_cast<float>(MinSize), max = static_cast<float>(MaxSize);
    // With `MinSize` 5, a 4 by 4 level hides the object, but 4 by 10 or 5 by 4 doesn't.
    const bool isTooSmall = HasMinSize && rect.Width < min && rect.Height < min;
    const bool isTooLarge = HasMaxSize && rect.Width > max && rect.Height > max;
    Object().SetActive(!isTooSmall && !isTooLarge);
}

}  // namespace Quarro
