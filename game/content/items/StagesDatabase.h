#pragma once

#include "game/app/databases/IdentifiableDatabaseSingleton.h"
#include "game/content/items/StageItem.h"

namespace Quarro {

// All stages, in the order in which they are played.
class StagesDatabase : public Core::Databases::IdentifiableDatabaseSingleton<StagesDatabase, StageItem> {
public:
    // Return the stage after or before `stage`. Null if there is none, or if `stage` is unknown.
    ItemPointer GetNext(const StageItem& stage) const { return Neighbour(IndexOf(stage.ResourceId), 1); }
    ItemPointer GetPrevious(const StageItem& stage) const { return Neighbour(IndexOf(stage.ResourceId), -1); }
    // Returns the stage that this world belongs to. Null if there is none.
    ItemPointer FindByWorld(const WorldItem& world) const;

private:
    ItemPointer Neighbour(int index, int step) const;
};

}  // namespace Quarro
