#pragma once

#include "engine/scene/ComponentType.h"
#include "game/app/pool/IPooled.h"
#include "game/level/grid/LevelGrid.h"

namespace Engine {
class SpriteRenderer;
class TextRenderer;
}  // namespace Engine

namespace Quarro {

// Tells of a cell what it is and which one.
class DebugTile : public ComponentOf<DebugTile>, public IPooled {
public:
    static void Describe(Description<DebugTile>& fields);
    static std::string StateToText(const TileState& state);

    // The grid must live longer, or until it waits in its pool.
    void Configure(Vector2Int cellToWatch, const LevelGrid& grid);

    void OnFrame() override;

private:
    Ref<SpriteRenderer> _frame;
    // Only set and drawn while the frame is seen: there may be a thousand of them.
    Ref<TextRenderer> _text;
};

}  // namespace Quarro
