#pragma once

#include "engine/base/EnumNames.h"
#include "game/app/values/CurrencyLimitedAmount.h"

namespace Quarro {

NAMED_ENUM(PortalStateEnum, Unknown = 0, InProgress = 1, Completed = 2)

// The portal to the next stage: whether the player has seen it, and how many parts of the stage's artifact he
// has.
struct PortalProgressData {
    static void Describe(Description<PortalProgressData>& fields);

    PortalProgressData WithProgress(const CurrencyLimitedAmount& progress) const {
        return {IsRevealed, progress};
    }
    PortalProgressData WithProgressReset() const {
        return {IsRevealed, {Progress.Currency, 0, Progress.Limit}};
    }
    PortalProgressData GetRevealed() const { return {true, Progress}; }
    PortalProgressData GetNotRevealed() const { return {false, Progress}; }

    // Never true for a stage without an artifact, where the limit is 0.
    bool IsCompleted() const { return IsRevealed && Progress.Limit > 0 && Progress.Amount >= Progress.Limit; }
    PortalStateEnum State() const {
        if (!IsRevealed) return PortalStateEnum::Unknown;
        return IsCompleted() ? PortalStateEnum::Completed : PortalStateEnum::InProgress;
    }

    bool IsRevealed = false;
    CurrencyLimitedAmount Progress;

    bool operator==(const PortalProgressData&) const = default;
};

}  // namespace Quarro
