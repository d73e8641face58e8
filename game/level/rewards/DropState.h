#pragma once

#include "engine/flow/ObservableMap.h"
#include "game/content/items/CollectableItem.h"
#include "game/content/items/PlaceableDatabase.h"

#include <memory>
#include <string>

namespace Quarro {

class ICollectionsToolset;
struct LevelData;

// Whether a level holds a part of the first stage's artifact, and whether the player has collected it.
NAMED_ENUM(ArtifactStateEnum, None = 0, NotCollected = 1, Collected = 2)

// The collectables in a level, and which of them have been collected.
class DropState {
public:
    struct Data {
        std::string ObjectId;
        std::shared_ptr<const CollectableItem> Item;
        // In an earlier attempt.
        bool WasCollected = false;
        // In this attempt.
        bool BecameCollected = false;

        bool IsCollected() const { return WasCollected || BecameCollected; }
        Data Collect() const { return {ObjectId, Item, WasCollected, true}; }
    };

    // How much of a level's gold the player has, and his stars for it: one for each third.
    struct GoldData {
        static float GoldToProgress(int total, int collected);
        static int ProgressToStars(float progress);

        static GoldData CreateWithPrevStars(int total, int collected, int prevStars);
        static GoldData CreateWithPrevGold(int total, int collected, int prevCollected);
        static GoldData CreateNew(int total, int collected) {
            return CreateWithPrevStars(total, collected, 0);
        }
        // `updatePrevCollected`: whether the current stars become the previous ones.
        GoldData WithCollected(int collected, bool updatePrevCollected) const {
            return CreateWithPrevStars(TotalGold, collected, updatePrevCollected ? CurrStars : PrevStars);
        }

        int TotalGold = 0;
        int CollectedGold = 0;
        // From 0 to 1; 0 if there is no gold.
        float GoldProgress = 0;
        int PrevStars = 0;
        int CurrStars = 0;

        bool operator==(const GoldData&) const = default;
    };

    // Returns a state without any collectables.
    static const DropState& Empty();

    // Keyed by the ids of the placed objects.
    ObservableMap<std::string, Data> Objects;
    // Sent once `Objects` contains all of the level's collectables.
    Subject<> OnPopulate;

    // Lists a level's collectables for a test run from the editor, as if none had been collected before.
    void Populate(const LevelData& level);
    // Lists a level's collectables, and which of them were collected before. Those already collected in this
    // attempt stay collected.
    void Populate(const ICollectionsToolset& collections, const LevelData& level,
                  const PlaceableDatabase<const CollectableItem>& items);
    void Reset() { Objects.Clear(); }
    void Collect(const std::string& objectId);

    bool IsObjectCollected(const std::string& objectId) const;
    // Whether at least one object of this item was collected.
    bool IsItemCollected(const CollectableItem& item) const;
    // Whether everything except gold was collected. Also true if the level holds only gold.
    // `includeCurrentSession`: whether finds from this attempt count.
    bool ItemsCompleted(bool includeCurrentSession = true) const;
    // Whether all gold was collected. Also true if there is none.
    bool GoldCompleted() const;
    ArtifactStateEnum ArtifactState() const;
    // Whether anything was collected in this attempt.
    bool IsDirty() const;
    // `includeCurrentSession`: whether finds from this attempt count. Pass false if the attempt was lost.
    GoldData GetGoldData(bool includeCurrentSession) const;
};

}  // namespace Quarro
