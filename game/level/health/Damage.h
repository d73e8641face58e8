#pragma once

#include "engine/data/Description.h"
#include "game/level/health/DamageTypeEnum.h"

#include <functional>

namespace Quarro {

// A request to hurt something. One of the callbacks reports whether the damage was accepted. Neither is
// called if the damage follows too soon after damage of the same type (see `CHealth::MinDamageDelay`).
struct DamageRequest {
    DamageTypeEnum Type = DamageTypeEnum::None;
    int Amount = 0;
    // The height in cells from which the victim fell, or from which something fell on it. Other damage has 0,
    // or infinity to exceed any `MinPower`.
    float Power = 0;
    std::function<void()> OnAccept;
    std::function<void()> OnDecline;
};

// One kind of damage that hurts an object.
struct DamageFilterSettings {
    static void Describe(Description<DamageFilterSettings>& fields);

    DamageTypeEnum Type = DamageTypeEnum::None;
    // Seconds before the damage takes effect.
    float Delay = 0;
    // Damage with less `Power` is declined.
    float MinPower = 0;

    bool Check(const DamageRequest& request) const {
        return request.Type == Type && request.Power >= MinPower;
    }
    bool operator==(const DamageFilterSettings&) const = default;
};

}  // namespace Quarro
