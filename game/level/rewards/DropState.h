#pragma once

#include "engine/flow/ObservableMap.h"
#include "game/content/items/CollectableItem.h"
#include "game/content/items/PlaceableDatabase.h"

#include <memory>
#include <string>

namespace Quarro {

class ICollectionsToolset;
struct LevelData;

// Whether a level holds a part of the stage's artifact: one at most.
NAMED_ENUM(ArtifactStateEnum, None = 0, NotCollected = 1, Collected = 2)

// What there is to pick up in the level, and what of it has been.
class DropState {
public:
    struct Data {
        std::string ObjectId;
        std::shared_ptr<const CollectableItem> Item;
        // In an earlier play, or in this one.
        bool WasCollected = false;
        bool BecameCollected = false;

        bool IsCollected() const { return WasCollected || BecameCollected; }
        Data Collect() const { return {ObjectId, Item, WasCollected, true}; }
    };

    // How much of a level's gold the player has, and the stars for it: one for each third.
    struct GoldData {
        static float GoldToProgress(int total, int collected);
        static int ProgressToStars(float progress);

        static GoldData CreateWithPrevStars(int total, int collected, int prevStars);
        static GoldData CreateWithPrevGold(int total, int collected, int prevCollected);
        static GoldData CreateNew(int total, int collected) {
            return CreateWithPrevStars(total, collected, 0);
        }
        // `updatePrevCollected`: the stars of now become those of before.
        GoldData WithCollected(int collected, bool updatePrevCollected) const {
            return CreateWithPrevStars(TotalGold, collected, updatePrevCollected ? CurrStars : PrevStars);
        }

        int TotalGold = 0;
        int CollectedGold = 0;
        // From 0 to 1; 0 where there is none.
        float GoldProgress = 0;
        int PrevStars = 0;
        int CurrStars = 0;

        bool operator==(const GoldData&) const = default;
    };

    // Where no level is played.
    static const DropState& Empty();

    // By the ids of the placed objects.
    ObservableMap<std::string, Data> Objects;
    // It is known what was collected before.
    Subject<> OnPopulate;

    // For the editor: nothing was collected before.
    void Populate(const LevelData& level);
    // What was collected in this play stays so.
    void Populate(const ICollectionsToolset& collections, const LevelData& level,
                  const PlaceableDatabase<const CollectableItem>& items);
    void Reset() { Objects.Clear(); }
    void Collect(const std::string& objectId);

    bool IsObjectCollected(const std::string& objectId) const;
    // At any of its places.
    bool IsItemCollected(const CollectableItem& item) const;
    // All that is no gold; all gold. True also where there is none.
    bool ItemsCompleted(bool includeCurrentSession = true) const;
    bool GoldCompleted() const;
    ArtifactStateEnum ArtifactState() const;
    // Anything in this play.
    bool IsDirty() const;
    // What was collected in a play that was lost doesn't count.
    GoldData GetGoldData(bool includeCurrentSession) const;
};

}  // namespace Quarro
