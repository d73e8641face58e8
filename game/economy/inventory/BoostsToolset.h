/*
 * Declares the toolset that changes the boosts in an `InventoryModel` and tracks which of them are
 * in use. The stock lives in the model. The active counts are kept here, so they aren't part of
 * the saved record.
 */
#pragma once

#include "engine/flow/Disposables.h"
#include "game/economy/inventory/IBoostsToolset.h"

#include <map>

namespace Quarro {

class InventoryModel;

class BoostsToolset : public IBoostsToolset {
public:
    // `inventory` must outlive this.
    explicit BoostsToolset(InventoryModel& inventory) : _inventory(inventory) {}

    ReadOnlyProperty<BoostData> ObserveBoost(BoostTypeEnum type) const override;
    std::vector<ReadOnlyProperty<BoostData>> GetBoostsEnumerable() const override;
    bool UnlockBoost(BoostTypeEnum type) override;
    bool UpgradeBoost(BoostTypeEnum type) override;
    bool CanUseBoost(BoostTypeEnum type) const override;
    void UseBoost(BoostTypeEnum type, IBoostController& controller) override;
    void ResetBoosts() override;
    void RestoreBoost(BoostTypeEnum type) override;

private:
    Property<BoostData>& Boost(BoostTypeEnum type) const;

    InventoryModel& _inventory;
    // How many of each type are active.
    std::map<BoostTypeEnum, int> _activeCounts;
    // Declared after `_activeCounts` and so destroyed before it: the subscriptions held here
    // change those counts.
    Disposables _disposables;
};

}  // namespace Quarro
