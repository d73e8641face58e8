#pragma once

#include "game/app/databases/IdentifiableDatabaseSingleton.h"
#include "game/content/items/StageItem.h"

namespace Quarro {

// All stages, in the order in which they are played.
class StagesDatabase : public Core::Databases::IdentifiableDatabaseSingleton<StagesDatabase, StageItem> {
public:
    // None before the first, after the last, and for a stage that isn't among them.
    ItemPointer GetNext(const StageItem& stage) const { return At(IndexOf(stage.ResourceId), 1); }
    ItemPointer GetPrevious(const StageItem& stage) const { return At(IndexOf(stage.ResourceId), -1); }
    // Where levels of this world lie. None if no stage has it.
    ItemPointer FindByWorld(const WorldItem& world) const;

private:
    ItemPointer At(int index, int step) const;
};

}  // namespace Quarro
