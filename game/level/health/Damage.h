#pragma once

#include "engine/data/Description.h"
#include "game/level/health/DamageTypeEnum.h"

#include <functional>

namespace Quarro {

// Somebody asks a health for damage. The answer may come through one of the actions.
struct DamageRequest {
    DamageTypeEnum Type = DamageTypeEnum::None;
    int Amount = 0;
    // How high the fall was, how fast what came from above; 0 where it doesn't matter.
    float Power = 0;
    std::function<void()> OnAccept;
    std::function<void()> OnDecline;
};

// One kind of damage that a health takes.
struct DamageFilterSettings {
    static void Describe(Description<DamageFilterSettings>& fields);

    DamageTypeEnum Type = DamageTypeEnum::None;
    // Seconds until it hurts.
    float Delay = 0;
    // What is weaker does nothing.
    float MinPower = 0;

    bool Check(const DamageRequest& request) const {
        return request.Type == Type && request.Power >= MinPower;
    }
    bool operator==(const DamageFilterSettings&) const = default;
};

}  // namespace Quarro
