/*
 * Records for each placed collectable whether it was found earlier or in this attempt, and answers
 * questions about progress from that. Populate fills the map and then sends OnPopulate; Collect
 * marks single finds. Entries are changed by setting a whole new value in the observable map. The
 * queries go through the map on each call, so no totals need to be kept up to date. Gold amounts
 * are turned into a progress value and then into stars.
 */
#include "game/level/rewards/DropState.h"

#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/WorldItem.h"
#include "game/content/records/LevelData.h"
#include "game/economy/collections/ICollectionsToolset.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace Quarro {

namespace {

bool IsFirstStageArtifact(const CollectableItem& item) {
    return item.Type == CollectableTypeEnum::CurrencyContainer &&
           item.CurrencyAmount.Currency == CurrencyEnum::Stage1_Artifact;
}

bool WasCollectedBefore(const ICollectionsToolset& collections, const WorldItem& world,
                        const std::string& objectId, const CollectableItem& item) {
    // With OncePerObject, each placed object counts for itself. With OncePerItem, one find of the
    // item covers every object that holds it. A value outside the enum ends in the exception
    // below.
    switch (item.RecollectPolicy) {
        case RecollectPolicyEnum::OncePerObject:
            return collections.IsObjectCollected(world, objectId);
        case RecollectPolicyEnum::OncePerItem:
            return collections.IsItemCollected(item);
        case RecollectPolicyEnum::Repeatable:
            return false;
    }
    throw std::out_of_range("RecollectPolicy of " + item.ResourceId);
}

// Returns false for an empty map, which is why the completion checks built on its negation return
// true for a level without collectables.
template <class F>
bool AnyOf(const ObservableMap<std::string, DropState::Data>& objects, F matches) {
    return std::any_of(objects.begin(), objects.end(),
                       [&](const auto& object) { return matches(object.Value); });
}

}  // namespace

const DropState& DropState::Empty() {
    static const DropState empty;
    return empty;
}

void DropState::Populate(const LevelData& level) {
    for (const BasicObjectData& object : level.Static.Objects) {
        auto item = level.World()->GetCollectable(object.ItemId);
        // Objects without a collectable item are skipped. An id that is already listed keeps its
        // entry, including a find from this attempt.
        if (item && !Objects.Contains(object.Id)) Objects.Set(object.Id, {object.Id, item});
    }
    OnPopulate.Next();
}

void DropState::Populate(const ICollectionsToolset& collections, const LevelData& level,
                         const PlaceableDatabase<const CollectableItem>& items) {
    for (const BasicObjectData& object : level.Static.Objects) {
        auto item = items.GetItem(object.ItemId);
        if (!item) continue;
        bool wasCollected = WasCollectedBefore(collections, *level.World(), object.Id, *item);
        const Data* existing = Objects.Find(object.Id);
        // Writing an entry clears BecameCollected, so it is done only for a new object or a
        // changed WasCollected. A find from this attempt survives as long as the collections don't
        // know it. Once they do, the entry changes from (false, true) to (true, false): still
        // collected, but no longer part of the reward or of IsDirty.
        if (!existing || existing->WasCollected != wasCollected)
            Objects.Set(object.Id, {object.Id, item, wasCollected});
    }
    OnPopulate.Next();
}

void DropState::Collect(const std::string& objectId) {
    // An unknown id is ignored.
    if (const Data* data = Objects.Find(objectId)) Objects.Set(objectId, data->Collect());
}

bool DropState::IsObjectCollected(const std::string& objectId) const {
    const Data* data = Objects.Find(objectId);
    return data && data->IsCollected();
}

bool DropState::IsItemCollected(const CollectableItem& item) const {
    // Items are compared by address, so `item` must be the very instance that the entries hold; an
    // equal copy doesn't match.
    return AnyOf(Objects, [&](const Data& data) { return data.Item.get() == &item && data.IsCollected(); });
}

bool DropState::ItemsCompleted(bool includeCurrentSession) const {
    return !AnyOf(Objects, [includeCurrentSession](const Data& data) {
        // If the current session is excluded, an item found only in this attempt counts as
        // missing.
        bool isCollected = data.WasCollected || (data.BecameCollected && includeCurrentSession);
        return !data.Item->IsGoldContainer() && !isCollected;
    });
}

bool DropState::GoldCompleted() const {
    return !AnyOf(Objects,
                  [](const Data& data) { return data.Item->IsGoldContainer() && !data.IsCollected(); });
}

ArtifactStateEnum DropState::ArtifactState() const {
    // One collected part is enough for Collected, even if the level holds others that are still
    // missing.
    if (AnyOf(Objects,
              [](const Data& data) { return IsFirstStageArtifact(*data.Item) && data.IsCollected(); }))
        return ArtifactStateEnum::Collected;
    return AnyOf(Objects, [](const Data& data) { return IsFirstStageArtifact(*data.Item); })
               ? ArtifactStateEnum::NotCollected
               : ArtifactStateEnum::None;
}

bool DropState::IsDirty() const {
    return AnyOf(Objects, [](const Data& data) { return data.BecameCollected; });
}

DropState::GoldData DropState::GetGoldData(bool includeCurrentSession) const {
    int total = 0;
    int previous = 0;
    int collected = 0;
    for (const auto& object : Objects) {
        const Data& data = object.Value;
        if (!data.Item->IsGoldContainer()) continue;
        int amount = data.Item->CurrencyAmount.Amount;
        total += amount;
        // Earlier gold counts towards both sums. Take containers of 30 found earlier, 30 found now
        // and 40 not found: the total is 100, previous is 30, and collected is 60, or 30 without
        // the current session.
        if (data.WasCollected) previous += amount;
        if (data.WasCollected || (data.BecameCollected && includeCurrentSession)) collected += amount;
    }
    return GoldData::CreateWithPrevGold(total, collected, previous);
}

float DropState::GoldData::GoldToProgress(int total, int collected) {
    // Guards the division for levels without gold. The clamp below keeps the result at 1 even if
    // more was collected than the total.
    if (total <= 0) return 0;
    return std::clamp(static_cast<float>(collected) / static_cast<float>(total), 0.0f, 1.0f);
}

int DropState::GoldData::ProgressToStars(float progress) {
    // A little more than 3, to tolerate floating-point error.
    return static_cast<int>(std::floor(progress * 3.001f));
}

DropState::GoldData DropState::GoldData::CreateWithPrevStars(int total, int collected, int prevStars) {
    float progress = GoldToProgress(total, collected);
    return {total, collected, progress, prevStars, ProgressToStars(progress)};
}

DropState::GoldData DropState::GoldData::CreateWithPrevGold(int total, int collected, int prevCollected) {
    // The earlier amount is measured against the same total. With 90 gold in the level, 30 before
    // and 60 now, the stars go from 1 to 2.
    return CreateWithPrevStars(total, collected, ProgressToStars(GoldToProgress(total, prevCollected)));
}

}  // namespace Quarro
