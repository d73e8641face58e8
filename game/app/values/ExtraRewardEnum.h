#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The place of the button that offers more gold for watching a video: left or right of the other buttons in a
// level's result window. Values with "AB" are for A/B tests.
NAMED_ENUM(ExtraRewardEnum, Disabled = 0, Left = 1, Right = 2, AB_Right = 100, AB_Left = 101,
           AB_Disabled = 102)

constexpr bool IsDisabled(ExtraRewardEnum position) {
    return position == ExtraRewardEnum::Disabled || position == ExtraRewardEnum::AB_Disabled;
}

}  // namespace Quarro
