#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Properties of the ground, as flags. `AllowHeavyObjectFix`: a `HeavyObject` that comes to rest is fixed to
// the ground. The feature sets combine flags: static ground allows fixing and digging, moving ground only
// fixing.
NAMED_ENUM(PlatformOptionsEnum, None = 0, AllowDig = 1, AllowHeavyObjectFix = 2, SlipperyFloor = 4,
           StaticGroundFeatureSet = 3, DynamicGroundFeatureSet = 2)

constexpr PlatformOptionsEnum operator|(PlatformOptionsEnum a, PlatformOptionsEnum b) {
    return static_cast<PlatformOptionsEnum>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool Has(PlatformOptionsEnum options, PlatformOptionsEnum option) {
    return (static_cast<int>(options) & static_cast<int>(option)) != 0;
}

constexpr bool CanDig(PlatformOptionsEnum options) { return Has(options, PlatformOptionsEnum::AllowDig); }
constexpr bool CanFixHeavyObject(PlatformOptionsEnum options) {
    return Has(options, PlatformOptionsEnum::AllowHeavyObjectFix);
}
constexpr bool IsSlipperyFloor(PlatformOptionsEnum options) {
    return Has(options, PlatformOptionsEnum::SlipperyFloor);
}

}  // namespace Quarro
