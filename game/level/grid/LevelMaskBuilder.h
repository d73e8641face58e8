#pragma once

#include "game/content/items/FrameDecorItem.h"
#include "game/level/grid/IMask.h"
#include "game/level/ground/Mosaic.h"

#include <memory>
#include <unordered_map>
#include <vector>

namespace Quarro {

class CamerasModel;
class WorldItem;

// Which quarters of a cell are dark.
enum class MaskPartFlags : std::uint8_t {
    NoMask = 0,
    TopLeft = 1,
    TopRight = 2,
    BottomLeft = 4,
    BottomRight = 8,
    All = 15,
    // Named after the side where the cell is open.
    BorderTop = BottomLeft | BottomRight,
    BorderRight = TopLeft | BottomLeft,
    BorderBottom = TopLeft | TopRight,
    BorderLeft = TopRight | BottomRight
};

// Makes masks: they cover the inside of rock with one dark area, whatever stones lie below, and let things
// grow on its edges. One for each scene with levels, for the level itself and for rooms hidden behind rock.
class LevelMaskBuilder : public ComponentOf<LevelMaskBuilder> {
public:
    // How many cells of rock, earth or lawn lie around a level and its frame. On a long phone, an editor
    // zoomed out as far as possible shows about this many beside a level that is as high as the screen.
    static constexpr float LevelFrameWidth = 40;
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    static void Describe(Description<LevelMaskBuilder>& fields);

    Ref<SceneObject> MaskTilesRoot;
    Ref<SceneObject> DecorRoot;
    int SortingOrder = 0;
    // White, since each mask tints them. Corners are drawn for the lower left, borders for cells that are
    // open above. If there are several pictures, each cell's `Visual` chooses one.
    Sprites FullSprite;
    Sprites InnerCornerSprite;
    Sprites BorderSprite;
    Sprites OuterCornersSprite;
    Sprites OuterCornerSprite;

    // `world` provides the things that grow there, `cameras` the view that they move against.
    void Configure(CamerasModel& cameras, const Stream<std::shared_ptr<const WorldItem>>& world);
    // The mask must be destroyed before the builder.
    std::unique_ptr<IMask> CreateMask();

    // Returns the side where something that grows on this edge has its foot: up if it hangs down.
    static DirectionEnum DecorDirection(MaskPartFlags mask);
    // Returns the rotation for a foot on that side. Pictures are drawn hanging down.
    static float DirectionToRotation(DirectionEnum direction);

private:
    class MaskInfo;

    CamerasModel* _cameras = nullptr;
    std::shared_ptr<const WorldItem> _world;
};

}  // namespace Quarro
