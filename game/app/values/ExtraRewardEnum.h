#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Where on the screen a won level offers more gold for watching a video. Values with "AB" are for A/B tests.
NAMED_ENUM(ExtraRewardEnum, Disabled = 0, Left = 1, Right = 2, AB_Right = 100, AB_Left = 101,
           AB_Disabled = 102)

constexpr bool IsDisabled(ExtraRewardEnum place) {
    return place == ExtraRewardEnum::Disabled || place == ExtraRewardEnum::AB_Disabled;
}

}  // namespace Quarro
