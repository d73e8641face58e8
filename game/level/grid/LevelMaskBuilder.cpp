/*
 * Turns the grid of a level into a dark overlay for thick rock and decorations along straight rock
 * edges. Each build first finds the thick rock, then visits every rock cell and works out which of
 * its quarters touch only cells of the same kind. That set of quarters is an index into a table of
 * sprites and rotations for the overlay. A second set, based on all rock rather than thick rock,
 * gives the direction in which a decoration points. Masks share the builder's sprites, roots and
 * world, but each owns its mosaic, decorations and random seed.
 */
#include "game/level/grid/LevelMaskBuilder.h"

#include "engine/base/Hash.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "game/app/CamerasModel.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/items/WorldItem.h"
#include "game/level/decor/ParallaxedObject.h"

#include <algorithm>
#include <array>
#include <stdexcept>
#include <unordered_set>

namespace Quarro {

REGISTER_COMPONENT(LevelMaskBuilder);

namespace {

constexpr MaskPartFlags operator&(MaskPartFlags a, MaskPartFlags b) {
    return static_cast<MaskPartFlags>(static_cast<int>(a) & static_cast<int>(b));
}
// Dropping the bits above the four quarters makes `~TopLeft` 14 rather than 254.
constexpr MaskPartFlags operator~(MaskPartFlags a) {
    return static_cast<MaskPartFlags>(~static_cast<int>(a) & 15);
}

// For each neighbour of a cell, the quarters of the cell that touch it. `BorderBottom` is the two upper
// quarters: see `MaskPartFlags`.
constexpr struct {
    Vector2Int Neighbour;
    // Removed from the mask if this neighbour is of another kind. A neighbour at a side removes
    // two quarters, a diagonal one only one.
    MaskPartFlags Quarters;
} TouchedQuarters[] = {{{-1, 1}, MaskPartFlags::TopLeft},     {{1, 1}, MaskPartFlags::TopRight},
                       {{-1, -1}, MaskPartFlags::BottomLeft}, {{1, -1}, MaskPartFlags::BottomRight},
                       {{0, 1}, MaskPartFlags::BorderBottom}, {{0, -1}, MaskPartFlags::BorderTop},
                       {{1, 0}, MaskPartFlags::BorderLeft},   {{-1, 0}, MaskPartFlags::BorderRight}};

// The sprites for each combination of `MaskPartFlags`, and their rotation in quarter turns clockwise.
constexpr struct {
    // The order of the entries is fixed by the flag values. Entry 7, for example, lacks only
    // `BottomRight` (8): the inner corner sprite has its gap at the lower left, and three
    // clockwise turns take it through the upper left and upper right to the lower right.
    LevelMaskBuilder::Sprites LevelMaskBuilder::*Sprites;
    int ClockwiseQuarterTurns;
} SpritesByMask[16] = {{nullptr, 0},
                       {&LevelMaskBuilder::OuterCornerSprite, 1},
                       {&LevelMaskBuilder::OuterCornerSprite, 2},
                       {&LevelMaskBuilder::BorderSprite, 2},
                       {&LevelMaskBuilder::OuterCornerSprite, 0},
                       {&LevelMaskBuilder::BorderSprite, 1},
                       {&LevelMaskBuilder::OuterCornersSprite, 0},
                       {&LevelMaskBuilder::InnerCornerSprite, 3},
                       {&LevelMaskBuilder::OuterCornerSprite, 3},
                       {&LevelMaskBuilder::OuterCornersSprite, 1},
                       {&LevelMaskBuilder::BorderSprite, 3},
                       {&LevelMaskBuilder::InnerCornerSprite, 0},
                       {&LevelMaskBuilder::BorderSprite, 0},
                       {&LevelMaskBuilder::InnerCornerSprite, 2},
                       {&LevelMaskBuilder::InnerCornerSprite, 1},
                       {&LevelMaskBuilder::FullSprite, 0}};

constexpr float BorderParallax = 1;
constexpr float InnerParallax = 0.25f;

}  // namespace

// One mask. Setting `Color` recolours what is already there, while `Build` removes everything and
// creates it anew. The handlers use the builder through a reference, so they rely on it still
// being alive.
class LevelMaskBuilder::MaskInfo : public IMask {
public:
    explicit MaskInfo(LevelMaskBuilder& builder)
        : _builder(builder), _mosaic(builder.MaskTilesRoot->AddChild("Mask").Add<Mosaic>()) {
        _mosaic->SortingOrder = builder.SortingOrder;
        Color.Subscribe([this](const Engine::Color& color) { Show(color); }).AddTo(_disposables);
        Build.Subscribe([this](const BuildMaskCommand& command) { BuildAll(command); }).AddTo(_disposables);
    }
    ~MaskInfo() override {
        Clear();
        if (_mosaic) _mosaic->Object().Destroy();
    }

private:
    void Clear() {
        // The mosaic and the decorations are tested first because the scene may have destroyed
        // them before the mask.
        if (_mosaic) _mosaic->Clear();
        for (const Ref<SceneObject>& decoration : _decorations) {
            if (decoration) decoration->Destroy();
        }
        _decorations.clear();
    }

    void Show(const Engine::Color& color) {
        _mosaic->Color = ArtRenderer::Recolored(color);
        // Decorations follow only the mask's opacity. Their sprites are drawn in white, so they
        // keep their own colours.
        for (const Ref<SceneObject>& decoration : _decorations) Show(*decoration, color.A);
    }
    static void Show(SceneObject& decoration, float alpha) {
        decoration.ForEachBelow<SpriteRenderer>(
            true, [&](SpriteRenderer& sprite) { sprite.Color = Engine::Color(1, 1, 1, alpha); });
    }

    bool IsRock(const BuildMaskCommand& command, Vector2Int cell) const {
        // What the grid says takes precedence, even outside the level. A cell that the grid lacks
        // is rock only if it is outside.
        if (const TileState* state = command.Grid->Find(cell))
            return state->Type == TileTypeEnum::DefaultIndestructible &&
                   state->Stage == TileStageEnum::Normal;
        return IsOutside(command, cell);
    }
    static bool IsOutside(const BuildMaskCommand& command, Vector2Int cell) {
        // Without dimensions no cell is outside, so such a mask gets no frame around it.
        return command.LevelDimensions && !Utils::CellUtils::IsInside(cell, *command.LevelDimensions);
    }

    void BuildAll(const BuildMaskCommand& command) {
        Clear();
        // After an edit, the old seed makes `Chance` give each cell the same numbers again, so
        // decorations elsewhere don't jump about.
        if (!command.IsAfterEdit) _seed = Random::Visual().Range(0, 1 << 16);
        // Must be complete before the loop, since the mask of a cell depends on whether its
        // neighbours are thick.
        const std::unordered_set<Vector2Int> thickRock = FindThickRock(command);
        auto isRock = [&](Vector2Int cell) { return IsRock(command, cell); };
        // Cells outside count as thick without a test, so that the dark area continues across the
        // level's edge without an outline.
        auto isThick = [&](Vector2Int cell) { return IsOutside(command, cell) || thickRock.contains(cell); };
        for (const auto& [cell, state] : *command.Grid) {
            if (!isRock(cell)) continue;
            if (isThick(cell)) AddTile(command, state, MaskOf(cell, isThick));
            // Uses all rock, so thin rock gets decorations too, although it has no dark area.
            const MaskPartFlags rockQuarters = MaskOf(cell, isRock);
            // Leaves every second cell in every second row bare, and about half of the others at random.
            if (command.BuildDecor && DirectionToRock(rockQuarters) != DirectionEnum::None &&
                !(cell.X % 2 == cell.Y % 2 && cell.X % 2 == _seed % 2) && Chance(cell, 0) < 0.5f &&
                !command.PlacesToKeepClear.IsAnyNear(cell))
                AddDecoration(state, rockQuarters, IsOutside(command, cell));
        }
    }

    // Returns the quarters of a cell that touch only neighbours for which `isSame` is true.
    template <class IsSame>
    static MaskPartFlags MaskOf(Vector2Int cell, const IsSame& isSame) {
        MaskPartFlags mask = MaskPartFlags::All;
        for (const auto& [neighbour, quarters] : TouchedQuarters) {
            // If only the right neighbour differs, 15 loses `BorderLeft` (10) and leaves 5, which
            // is `BorderRight`. Differing neighbours at the upper and lower right change nothing
            // more, as their quarters are already gone.
            if (!isSame(cell + neighbour)) mask = mask & ~quarters;
        }
        return mask;
    }

    // Returns the cells of rock that is at least three cells wide and high. In thinner rock, a dark area
    // would look like a stain.
    std::unordered_set<Vector2Int> FindThickRock(const BuildMaskCommand& command) const {
        std::unordered_set<Vector2Int> thickRock;
        std::array<Vector2Int, 9> block;
        for (const auto& [middle, state] : *command.Grid) {
            // Runs through the block row by row from the lower left: 0 gives the offset (-1, -1),
            // 5 gives (1, 0) and 8 gives (1, 1).
            for (int i = 0; i < 9; ++i)
                block[static_cast<std::size_t>(i)] = middle + Vector2Int(i % 3 - 1, i / 3 - 1);
            // All nine cells are added, not just the middle, so a cell at the edge of the rock is
            // thick if any full block covers it. A strip two cells wide never contains such a
            // block.
            if (std::ranges::all_of(block, [&](Vector2Int cell) { return IsRock(command, cell); }))
                thickRock.insert(block.begin(), block.end());
        }
        return thickRock;
    }

    // Returns a number from 0 to 1 that stays the same for a cell until the whole level is built again.
    float Chance(Vector2Int cell, int salt) const {
        // `salt` separates the draws for one cell: 0 decides whether it gets a decoration, 1 how
        // far that is turned.
        const std::uint64_t hash = Hash().Add(_seed).Add(cell.X).Add(cell.Y).Add(salt).Value();
        // Takes 16 bits of the hash, so the result is always below 1: 0x8000 gives 0.5 and 0xffff
        // just under 1.
        return static_cast<float>(hash >> 20 & 0xffff) / 0x10000;
    }

    void AddTile(const BuildMaskCommand& command, const TileState& state, MaskPartFlags mask) {
        const auto& [sprites, quarterTurns] = SpritesByMask[static_cast<int>(mask)];
        // The entry for an empty mask has no sprites, so nothing is drawn.
        if (!sprites) return;
        const Vector2 position = static_cast<Vector2>(state.Cell);
        const Sprites& choices = _builder.*sprites;
        _mosaic->Add({.Sprite = choices.at(state.Visual % choices.size()),
                      .Position = position,
                      .ClockwiseQuarterTurns = quarterTurns});
        // Passing this check also means that `LevelDimensions` is set, which the next line relies
        // on.
        if (!IsOutside(command, state.Cell)) return;
        // Extends the rock beyond the border cells.
        const Vector2Int size = *command.LevelDimensions;
        // In a level 10 cells wide, X = -1 gives -1, 0 to 9 give 0, and 10 gives 1.
        const auto outwardSign = [](int at, int length) {
            return at < 0 ? -1.0f : at >= length ? 1.0f : 0.0f;
        };
        const Vector2 outwardDirection(outwardSign(state.Cell.X, size.X), outwardSign(state.Cell.Y, size.Y));
        // The distance from the centre of the border cell to that of the piece beyond it: (40 + 1)
        // / 2 = 20.5. For a cell at X = -1, the piece is centred on -21.5 and reaches from -41.5
        // to -1.5, exactly where the cell begins.
        const Vector2 farOffset = outwardDirection * ((LevelFrameWidth + 1) / 2);
        // Along an axis without an offset, the piece stays one cell wide, so neighbouring border
        // cells don't overlap each other's strips.
        auto add = [&](Vector2 offset) {
            _mosaic->Add(
                {.Sprite = _builder.FullSprite.at(0),
                 .Position = position + offset,
                 .Scale = {offset.X == 0 ? 1 : LevelFrameWidth, offset.Y == 0 ? 1 : LevelFrameWidth}});
        };
        // A cell at a side gets one strip. A cell at a corner gets two strips and the large square
        // between them.
        if (outwardDirection.X != 0) add({farOffset.X, 0});
        if (outwardDirection.Y != 0) add({0, farOffset.Y});
        if (outwardDirection.X != 0 && outwardDirection.Y != 0) add(farOffset);
    }

    void AddDecoration(const TileState& state, MaskPartFlags rockQuarters, bool isBorder) {
        // Until a world has arrived, masks are built without decorations.
        if (!_builder._world) return;
        const DirectionEnum direction = DirectionToRock(rockQuarters);
        const auto& items = _builder._world->GetFrameDecorDatabase().GetForDirection(direction);
        if (items.empty()) return;
        // Depends on the cell's `Visual` rather than on the seed, so the choice survives a full
        // rebuild as long as `Visual` and the list stay the same.
        const FrameDecorItem& item = *items[state.Visual % items.size()];
        const std::shared_ptr<Template> decorationTemplate = item.Template.TryLoad();
        if (!decorationTemplate) return;
        SceneObject& decoration =
            decorationTemplate->Instantiate(*_builder.DecorRoot, Wiring::ContainerOf(_builder.Object()));
        decoration.SetPosition(Vector3(static_cast<Vector2>(state.Cell)));
        // The angle varies evenly to both sides. With a dispersion of 10 degrees, a chance of 0.75
        // adds 10 * (1.5 - 1) = 5 degrees, and a chance of 0 takes away 10.
        const float maxTurn = item.AngleRandomDispersion;
        decoration.SetLocalRotation(DirectionToRotation(direction) +
                                    maxTurn * (2 * Chance(state.Cell, 1) - 1));
        decoration.Add<ParallaxedObject>().Configure(
            _builder._cameras->WorldPosition, ParallaxedObjectCore::PositionEnum::Foreground,
            isBorder ? BorderParallax : InnerParallax, ParallaxDirectionEnum::Both);
        // The decoration didn't exist when the colour was last set, so it has to take over the
        // current opacity here.
        Show(decoration, Color.Value().A);
        _decorations.emplace_back(decoration);
    }

    LevelMaskBuilder& _builder;
    Ref<Mosaic> _mosaic;
    std::vector<Ref<SceneObject>> _decorations;
    int _seed = 0;
    // Declared last and therefore destroyed first, before the members that the handlers use.
    Disposables _disposables;
};

void LevelMaskBuilder::Describe(Description<LevelMaskBuilder>& fields) {
    fields.Require("MaskTilesRoot", &LevelMaskBuilder::MaskTilesRoot)
        .Require("DecorRoot", &LevelMaskBuilder::DecorRoot)
        .Add("SortingOrder", &LevelMaskBuilder::SortingOrder)
        .Require("FullSprite", &LevelMaskBuilder::FullSprite)
        .Require("InnerCornerSprite", &LevelMaskBuilder::InnerCornerSprite)
        .Require("BorderSprite", &LevelMaskBuilder::BorderSprite)
        .Require("OuterCornersSprite", &LevelMaskBuilder::OuterCornersSprite)
        .Require("OuterCornerSprite", &LevelMaskBuilder::OuterCornerSprite);
}

void LevelMaskBuilder::Configure(CamerasModel& cameras,
                                 const Stream<std::shared_ptr<const WorldItem>>& world) {
    // Set before subscribing, so that `_cameras` is valid whenever `_world` is. `AddDecoration`
    // checks only the latter.
    _cameras = &cameras;
    // A new world affects only later builds. Existing decorations stay until their mask is built
    // again.
    world.Subscribe([this](const std::shared_ptr<const WorldItem>& newWorld) { _world = newWorld; })
        .AddTo(UntilDestroyed);
}

std::unique_ptr<IMask> LevelMaskBuilder::CreateMask() { return std::make_unique<MaskInfo>(*this); }

// The flags are named after the open side, so the direction is the opposite one: `BorderBottom`
// means rock in the upper quarters, hence `Up`. Corners, diagonals and full cells have no single
// straight edge and give `None`.
DirectionEnum LevelMaskBuilder::DirectionToRock(MaskPartFlags rockQuarters) {
    switch (rockQuarters) {
        case MaskPartFlags::BorderBottom:
            return DirectionEnum::Up;
        case MaskPartFlags::BorderLeft:
            return DirectionEnum::Right;
        case MaskPartFlags::BorderTop:
            return DirectionEnum::Down;
        case MaskPartFlags::BorderRight:
            return DirectionEnum::Left;
        default:
            return DirectionEnum::None;
    }
}

// Angles grow anticlockwise: with rock on the left, 90 degrees turn a decoration that hangs down
// so that it points right, away from the rock. `BuildAll` filters out `None` before it gets here.
float LevelMaskBuilder::DirectionToRotation(DirectionEnum direction) {
    switch (direction) {
        case DirectionEnum::Up:
            return 0;
        case DirectionEnum::Left:
            return 90;
        case DirectionEnum::Right:
            return -90;
        case DirectionEnum::Down:
            return 180;
        default:
            throw std::out_of_range("Unknown direction: " + EnumText(direction));
    }
}

}  // namespace Quarro
