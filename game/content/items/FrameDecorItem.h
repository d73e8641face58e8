#pragma once

#include "engine/data/AssetField.h"
#include "game/app/values/DirectionEnum.h"
#include "game/content/items/AbstractItemDatabase.h"

#include <unordered_map>

namespace Engine {
class Template;
}

namespace Quarro {

NAMED_ENUM(FrameDecorWidthEnum, OneTile = 0, TwoTiles = 1, ThreeTiles = 2)

// A decoration that grows on the edges of the rock in and around a level.
struct FrameDecorItem : IdentifiableScriptable {
    static void Describe(Description<FrameDecorItem>& fields);

    AssetRef<Engine::Template> Template;
    // The sides on which the decoration can be attached to rock. For roots that hang down, this is `Up`.
    DirectionEnum DirectionLimit = DirectionEnum::All;
    // Each copy of the decoration is rotated at random by up to this many degrees either way.
    float AngleRandomDispersion = 0;
    // For information only: the game doesn't use it.
    FrameDecorWidthEnum BaseWidth = FrameDecorWidthEnum::TwoTiles;
};

class FrameDecorDatabase : public AbstractItemDatabase<FrameDecorItem> {
public:
    // Returns the items that can be attached to rock on this side of them. Add all items before the first
    // call: the results are cached until `Clear`.
    const std::vector<ItemPointer>& GetForDirection(DirectionEnum direction) const;
    void Clear() override;

private:
    mutable std::unordered_map<DirectionEnum, std::vector<ItemPointer>> _directionCache;
};

}  // namespace Quarro
