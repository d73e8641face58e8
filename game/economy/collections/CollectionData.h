#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Quarro {

struct CollectableItem;
struct CollectionItem;

// Pieces are found in levels, and then uncovered in the `CollectionsScene`. `NotComplete`: pieces are
// missing. `WaitingForReveal`: all were found, but not all uncovered. `Revealed`: all were uncovered.
NAMED_ENUM(CollectionState, NotComplete = 0, WaitingForReveal = 1, Revealed = 2)

// The player's progress in a collection. Immutable: the setters return a changed copy. The state never goes
// back.
class CollectionData {
public:
    static void Describe(Description<CollectionData>& fields);

    CollectionData() = default;
    // Starts with all pieces covered.
    explicit CollectionData(const CollectionItem& collection);

    const std::string& Id() const { return _collectionId; }
    CollectionState State() const { return _state; }

    // Whether all pieces are uncovered. True if there are no pieces.
    bool IsFullyRevealed() const;
    bool IsRevealed(const CollectableItem& item) const;
    bool IsRevealed(const std::string& itemId) const;

    // Adds any of `elements` that the record lacks, as covered pieces. Pieces that it already has stay as
    // they are.
    CollectionData SetElements(const std::vector<std::shared_ptr<const CollectableItem>>& elements) const;
    CollectionData SetRevealed(const std::string& itemId, bool isRevealed) const;
    // Moves on from the state `NotComplete`. Call this once all pieces have been found.
    CollectionData SetCollected() const;

    bool operator==(const CollectionData&) const = default;

private:
    std::string _collectionId;
    // Whether each piece is uncovered, by its id.
    std::map<std::string, bool> _elementsRevealState;
    CollectionState _state = CollectionState::NotComplete;
};

}  // namespace Quarro
