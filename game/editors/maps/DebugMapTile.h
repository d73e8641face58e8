#pragma once

#include "engine/base/Color.h"
#include "engine/scene/ComponentType.h"
#include "game/app/pool/IPooled.h"
#include "game/content/records/LevelMeta.h"
#include "game/map/builder/CMapTile.h"

#include <vector>

namespace Engine {
class SpriteRenderer;
class TextRenderer;
}  // namespace Engine

namespace Quarro {

// A label on a map cell. Shows the cell's position and how many objects it has. For a level, also shows its
// name; for a ruin, whether its `RuinId` is set.
class DebugMapTile : public ComponentOf<DebugMapTile>, public IPooled {
public:
    static void Describe(Description<DebugMapTile>& fields);

    // Both arguments must live until this tile is back in its pool.
    void Configure(const CMapTile& tile, const std::vector<LevelMeta>& levels);

    void OnFrame() override;

private:
    void ShowObjects(const CMapTile& tile, const std::vector<LevelMeta>& levels);
    void ShowLevel(const std::string& levelId, const std::vector<LevelMeta>& levels);
    void ShowInteractiveText(const std::string& text, bool isValid);

    Ref<SpriteRenderer> _frame;
    // Both texts are only drawn while `_frame` is in view.
    Ref<TextRenderer> _stateText;
    Ref<TextRenderer> _interactiveText;
};

}  // namespace Quarro
