#pragma once

#include "game/level/rewards/CollectionEntry.h"
#include "game/level/rewards/DropState.h"

#include <unordered_map>
#include <vector>

namespace Quarro {

// The things to be found in a level besides gold, in a row.
class CollectionView : public ComponentOf<CollectionView, UiElement> {
public:
    static void Describe(Description<CollectionView>& fields);

    // Shows them as they were before this run.
    void Configure(const std::vector<DropState::Data>& collection);
    // Shows a piece joining the others. Does nothing if there is none with that id.
    void RevealObject(const std::string& objectId);

private:
    // Stays hidden.
    Ref<CollectionEntry> _collectionEntryTemplate;
    std::vector<Ref<CollectionEntry>> _collectionEntries;
    std::unordered_map<std::string, Ref<CollectionEntry>> _entriesByObjectId;
};

}  // namespace Quarro
