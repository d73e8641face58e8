#pragma once

#include "game/level/rewards/CollectionEntry.h"
#include "game/level/rewards/DropState.h"

#include <unordered_map>
#include <vector>

namespace Quarro {

// Shows an icon for each thing that can be found in a level, except gold.
class CollectionView : public ComponentOf<CollectionView, UiElement> {
public:
    static void Describe(Description<CollectionView>& fields);

    // Shows which objects had been found before the latest attempt.
    void Configure(const std::vector<DropState::Data>& collection);
    // Turns over the icon of an object that has just been found. Does nothing if no icon has that id.
    void RevealObject(const std::string& objectId);

private:
    // Copied for each entry, and never shown itself.
    Ref<CollectionEntry> _collectionEntryTemplate;
    std::vector<Ref<CollectionEntry>> _collectionEntries;
    std::unordered_map<std::string, Ref<CollectionEntry>> _entriesByObjectId;
};

}  // namespace Quarro
