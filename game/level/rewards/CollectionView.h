#pragma once

#include "game/level/rewards/CollectionEntry.h"
#include "game/level/rewards/DropState.h"

#include <unordered_map>
#include <vector>

namespace Quarro {

// What there is to find in a level besides gold, in a row.
class CollectionView : public ComponentOf<CollectionView, UiElement> {
public:
    static void Describe(Description<CollectionView>& fields);

    // As it stood before this play.
    void Configure(const std::vector<DropState::Data>& collection);
    // Shows how a piece comes to the others. Nothing if there is none of that id.
    void RevealObject(const std::string& objectId);

private:
    // Stays hidden.
    Ref<CollectionEntry> _collectionEntryTemplate;
    std::vector<Ref<CollectionEntry>> _collectionEntries;
    std::unordered_map<std::string, Ref<CollectionEntry>> _entriesByObjectId;
};

}  // namespace Quarro
