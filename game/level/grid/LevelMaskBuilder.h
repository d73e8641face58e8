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

// Covers rock with its dark inside, in one piece whatever stones lie there, and lets things grow on its
// edges. One for each scene with levels: it serves the level and anything else that hides behind rock.
class LevelMaskBuilder : public ComponentOf<LevelMaskBuilder> {
public:
    // For how many cells rock, earth or lawn goes on around a level and its frame. In an editor, two fingers
    // zoom out as far as `CameraTarget` lets them: beside a level that was as high as the screen, a long
    // phone then shows about this many.
    static constexpr float LevelFrameWidth = 40;
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    static void Describe(Description<LevelMaskBuilder>& fields);

    Ref<SceneObject> MaskTilesRoot;
    Ref<SceneObject> DecorRoot;
    int SortingOrder = 0;
    // White, since masks have colours of their own. Drawn for the lower left, and for cells that are open
    // above. Each cell chooses by its number.
    Sprites FullSprite;
    Sprites InnerCornerSprite;
    Sprites BorderSprite;
    Sprites OuterCornersSprite;
    Sprites OuterCornerSprite;

    // `world` provides the things that grow there, `cameras` the view that they move against.
    void Configure(CamerasModel& cameras, const Stream<std::shared_ptr<const WorldItem>>& world);
    // The mask must be destroyed before the builder.
    std::unique_ptr<IMask> CreateMask();

    // The side where a growing thing has its foot, and how far it is turned: its picture hangs down.
    static DirectionEnum DecorDirection(MaskPartFlags mask);
    static float DirectionToRotation(DirectionEnum direction);

private:
    class MaskInfo;

    CamerasModel* _cameras = nullptr;
    std::shared_ptr<const WorldItem> _world;
};

}  // namespace Quarro
