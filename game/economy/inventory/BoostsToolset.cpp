/*
 * Changes the player's boosts by replacing the immutable `BoostData` in the inventory's
 * properties, so that observers of a boost see the new value. Using a boost takes one from the
 * stock and counts it as active until its controller reports `Disposed`. `CanUseBoost` depends on
 * both the stock and that count.
 */
#include "game/economy/inventory/BoostsToolset.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/flow/Operators.h"
#include "game/economy/inventory/InventoryModel.h"

namespace Quarro {

Property<BoostData>& BoostsToolset::Boost(BoostTypeEnum type) const { return _inventory.BoostsDict.at(type); }

ReadOnlyProperty<BoostData> BoostsToolset::ObserveBoost(BoostTypeEnum type) const { return Boost(type); }

std::vector<ReadOnlyProperty<BoostData>> BoostsToolset::GetBoostsEnumerable() const {
    std::vector<ReadOnlyProperty<BoostData>> boosts;
    for (const auto& [type, boost] : _inventory.BoostsDict) boosts.push_back(boost);
    return boosts;
}

bool BoostsToolset::UnlockBoost(BoostTypeEnum type) {
    Property<BoostData>& boost = Boost(type);
    if (boost.Value().IsUnlocked()) return false;
    boost.Set(boost.Value().Unlock());
    return true;
}

bool BoostsToolset::UpgradeBoost(BoostTypeEnum type) {
    Property<BoostData>& boost = Boost(type);
    if (!boost.Value().IsUnlocked() || boost.Value().IsMaxLevel()) return false;
    boost.Set(boost.Value().Upgrade());
    return true;
}

bool BoostsToolset::CanUseBoost(BoostTypeEnum type) const {
    const BoostData& boost = Boost(type).Value();
    if (!boost.IsAvailable()) return false;
    auto active = _activeCounts.find(type);
    // A type without an entry hasn't been used yet, so it counts as not active.
    return boost.GetItem().CanUseMultiple() || active == _activeCounts.end() || active->second == 0;
}

void BoostsToolset::UseBoost(BoostTypeEnum type, IBoostController& controller) {
    if (!CanUseBoost(type)) {
        Log::Error(Format("Unable to use boost {0}!", type));
        return;
    }
    Property<BoostData>& boost = Boost(type);
    boost.Set(boost.Value().Decrement());
    // Raised before `Activate`, so that `CanUseBoost` already sees the boost as active while the
    // controller starts. For a type that allows only one at a time, a stock of 3 becomes 2, and
    // the type stays blocked until the subscription below brings the count back to 0.
    ++_activeCounts[type];
    auto isDisposed = [](BoostActivationStage stage) { return stage == BoostActivationStage::Disposed; };
    (controller.ActivationStage() | Where(isDisposed) | First())
        .Subscribe([this, type] { --_activeCounts[type]; })
        .AddTo(_disposables);
    controller.Activate();
}

void BoostsToolset::ResetBoosts() { _inventory.ResetBoosts(); }

void BoostsToolset::RestoreBoost(BoostTypeEnum type) {
    Property<BoostData>& boost = Boost(type);
    boost.Set(boost.Value().Increment());
}

}  // namespace Quarro
