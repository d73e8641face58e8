#pragma once

#include "game/app/databases/IdentifiableScriptable.h"
#include "game/app/values/CurrencyAmount.h"
#include "game/meta/achievements/AchievementCondition.h"

namespace Quarro {

// Something worth a medal and a reward, such as having dug a hundred cells.
struct AchievementItem : IdentifiableScriptable {
    static void Describe(Description<AchievementItem>& fields);

    const CurrencyAmount& Reward() const { return _reward; }
    // The achievement's id in the platform's games service.
    const std::string& AchievementId() const { return _androidId; }
    bool operator==(const AchievementItem& other) const { return ResourceId == other.ResourceId; }
    bool IsValid() const { return Condition.IsValid(); }

    AchievementCondition Condition;

private:
    CurrencyAmount _reward = CurrencyAmount::Gold(0);
    std::string _androidId;
};

}  // namespace Quarro
