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

// The quarters of a cell that are dark.
enum class MaskPartFlags : std::uint8_t {
    NoMask = 0,
    TopLeft = 1,
    TopRight = 2,
    BottomLeft = 4,
    BottomRight = 8,
    All = 15,
    // Named after the side that isn't dark.
    BorderTop = BottomLeft | BottomRight,
    BorderRight = TopLeft | BottomLeft,
    BorderBottom = TopLeft | TopRight,
    BorderLeft = TopRight | BottomRight
};

// Creates masks: one dark area inside thick rock, and decorations along the straight edges of any rock. Each
// scene with a level has one builder. It makes masks for the level itself and for rooms hidden behind rock.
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
    // White sprites, which each mask tints and rotates. If a list has several sprites, each cell's `Visual`
    // chooses one. `FullSprite` covers the whole cell.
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

    // Returns the direction from a decoration on this edge to the rock that holds it: `Up` if the decoration
    // hangs down. `None` if the mask isn't a straight edge.
    static DirectionEnum DirectionToRock(MaskPartFlags mask);
    // Returns the rotation, in degrees, of a decoration that is held by rock in this direction. Its art is
    // drawn hanging down. Throws for `None`.
    static float DirectionToRotation(DirectionEnum direction);

private:
    class MaskInfo;

    CamerasModel* _cameras = nullptr;
    std::shared_ptr<const WorldItem> _world;
};

}  // namespace Quarro
