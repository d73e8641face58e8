/*
 * Finds a boost by its type, besides the base class's own lookups.
 */
#pragma once

#include "game/app/databases/IdentifiableDatabaseSingleton.h"
#include "game/content/items/boosts/BoostItem.h"

namespace Quarro {

class BoostsDatabase : public Core::Databases::IdentifiableDatabaseSingleton<BoostsDatabase, BoostItem> {
public:
    using IdentifiableDatabaseSingleton::GetItem;
    // The `using` above keeps the base class's `GetItem` visible, which this overload would
    // otherwise hide.
    ItemPointer GetItem(BoostTypeEnum type) const {
        return First([type](const BoostItem& item) { return item.Type() == type; });
    }
};

}  // namespace Quarro
