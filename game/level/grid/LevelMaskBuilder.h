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

// Quarters of a cell: those that are dark or, for decorations, those that are rock.
enum class MaskPartFlags : std::uint8_t {
    NoMask = 0,
    TopLeft = 1,
    TopRight = 2,
    BottomLeft = 4,
    BottomRight = 8,
    All = 15,
    // Named after the side that is left out.
    BorderTop = BottomLeft | BottomRight,
    BorderRight = TopLeft | BottomLeft,
    BorderBottom = TopLeft | TopRight,
    BorderLeft = TopRight | BottomRight
};

// Creates masks. A mask is the dark area inside thick rock, together with the decorations along the straight
// edges of any rock. Each scene with a level has one builder. It makes masks for the level itself and for
// rooms hidden behind rock.
class LevelMaskBuilder : public ComponentOf<LevelMaskBuilder> {
public:
    // How many cells of ground are drawn beyond the border cells around a level. When the level editor is
    // zoomed out as far as possible, a phone with a very wide screen shows about this many beside a level.
    static constexpr float LevelFrameWidth = 40;
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    static void Describe(Description<LevelMaskBuilder>& fields);

    Ref<SceneObject> MaskTilesRoot;
    Ref<SceneObject> DecorRoot;
    int SortingOrder = 0;
    // The sprites of the dark area, in five lists. They are white, since each mask has its own colour. If a
    // list has several sprites, each cell's `Visual` chooses one.
    //
    // Covers the whole cell.
    Sprites FullSprite;
    // Unrotated, covers all but the lower left corner.
    Sprites InnerCornerSprite;
    // Unrotated, covers all but the top.
    Sprites BorderSprite;
    // Unrotated, covers only the lower left and upper right corners.
    Sprites OuterCornersSprite;
    // Unrotated, covers only the lower left corner.
    Sprites OuterCornerSprite;

    // `world` provides the decorations, `cameras` the view that their parallax depends on.
    void Configure(CamerasModel& cameras, const Stream<std::shared_ptr<const WorldItem>>& world);
    // The mask must be destroyed before the builder.
    std::unique_ptr<IMask> CreateMask();

    // Returns the direction from a decoration to the rock that holds it, given the quarters of its cell that
    // are rock. `Up` means that the decoration hangs down, `None` that the rock has no straight edge there.
    static DirectionEnum DirectionToRock(MaskPartFlags rockQuarters);
    // Returns the rotation, in degrees, of a decoration that is held by rock in this direction. Unrotated
    // decorations hang down. Throws for `None`.
    static float DirectionToRotation(DirectionEnum direction);

private:
    class MaskInfo;

    CamerasModel* _cameras = nullptr;
    std::shared_ptr<const WorldItem> _world;
};

}  // namespace Quarro
