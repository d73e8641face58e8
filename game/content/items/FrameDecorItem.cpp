/*
 * Registers the rock decorations and groups them by the side of the rock they fit, in lists that
 * are built on first request and then reused.
 */
#include "game/content/items/FrameDecorItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(FrameDecorItem, "items/frames");

void FrameDecorItem::Describe(Description<FrameDecorItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("Template", &FrameDecorItem::Template)
        .Add("DirectionLimit", &FrameDecorItem::DirectionLimit)
        .Add("AngleRandomDispersion", &FrameDecorItem::AngleRandomDispersion)
        .Add("BaseWidth", &FrameDecorItem::BaseWidth);
}

const std::vector<FrameDecorDatabase::ItemPointer>& FrameDecorDatabase::GetForDirection(
    DirectionEnum direction) const {
    // This inserts an empty list for a new direction, so even a direction without matching items
    // is searched only once.
    auto [found, isNew] = _directionCache.try_emplace(direction);
    if (isNew) {
        for (const ItemPointer& item : All()) {
            if (Contains(item->DirectionLimit, direction)) found->second.push_back(item);
        }
    }
    return found->second;
}

// The cached lists hold pointers to the items too. If they stayed, `GetForDirection` would go on
// returning the old items.
void FrameDecorDatabase::Clear() {
    _directionCache.clear();
    AbstractItemDatabase::Clear();
}

}  // namespace Quarro
