#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/content/items/FrameDecorItem.h"
#include "game/level/build/IMask.h"

#include <memory>
#include <unordered_map>
#include <vector>

namespace Quarro {

class CamerasModel;
class WorldItem;

// Which quarters of a cell are dark. A name tells where it is open: at the border, or at a corner.
enum class MaskPartFlags : std::uint8_t {
    NoMask = 0,
    TopLeft = 1,
    TopRight = 2,
    BottomLeft = 4,
    BottomRight = 8,
    All = 15,
    BorderTop = BottomLeft | BottomRight,
    BorderRight = TopLeft | BottomLeft,
    BorderBottom = TopLeft | TopRight,
    BorderLeft = TopRight | BottomRight
};

// Covers rock with its dark inside, in one piece and whatever stone lies there, and lets things grow on its
// edges. One for each scene with levels; it serves the level and whatever else hides behind rock.
class LevelMaskBuilder : public ComponentOf<LevelMaskBuilder> {
public:
    // Cells of rock around the level and its frame.
    static constexpr float LevelFrameWidth = 7;

    static void Describe(Description<LevelMaskBuilder>& fields);

    // Copied for each dark cell.
    Ref<SpriteRenderer> MaskTileTemplate;
    Ref<SceneObject> MaskTilesRoot;
    Ref<SceneObject> DecorRoot;
    // Drawn for the lower left, or for what is open above. Cells choose by their number.
    using Sprites = std::vector<std::shared_ptr<Sprite>>;
    Sprites FullSprite;
    Sprites InnerCornerSprite;
    Sprites BorderSprite;
    Sprites OuterCornersSprite;
    Sprites OuterCornerSprite;

    void Configure(CamerasModel& cameras, const ReadOnlyProperty<std::shared_ptr<const WorldItem>>& world);
    // It ends before the builder does.
    std::unique_ptr<IMask> CreateMask();

    void OnCreated() override;

private:
    class MaskInfo;

    CamerasModel* _cameras = nullptr;
    ReadOnlyProperty<std::shared_ptr<const WorldItem>> _world{nullptr};
    std::vector<Ref<SpriteRenderer>> _idleTiles;
};

}  // namespace Quarro
