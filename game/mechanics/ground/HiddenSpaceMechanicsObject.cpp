/*
 * Covers a rectangular room with fake tiles and a mask until its trigger is touched, then fades
 * both out. Changes to the area or the grid position lead to `UpdateArea`, which places the
 * trigger and refills `_coveredCells`; the mask and the object's occupied cells are both derived
 * from that grid. `ProcessNeighbours` watches the cells beside the room for the draught, and
 * `Reveal` ends that watch.
 */
#include "game/mechanics/ground/HiddenSpaceMechanicsObject.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/log/Log.h"
#include "game/audio/IAudio.h"
#include "game/content/layers/LayerUtils.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/tiles/CTile.h"
#include "game/level/grid/LevelMaskBuilder.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(HiddenSpaceMechanicsObject);

constexpr float RevealSeconds = 1;
// Side of the square area that a room has by default.
constexpr float MinAreaSize = 3;

HiddenSpaceMechanicsObject::HiddenSpaceMechanicsObject() = default;
HiddenSpaceMechanicsObject::~HiddenSpaceMechanicsObject() = default;

void HiddenSpaceMechanicsObject::Describe(Description<HiddenSpaceMechanicsObject>& fields) {
    using Self = HiddenSpaceMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Add("RevealDepth", &Self::RevealDepth)
        .Require("Trigger", &Self::Trigger)
        .Require("TilesImage", &Self::TilesImage)
        .Require("Tiles", &Self::Tiles)
        .Add("Draught", &Self::Draught)
        .Add("MaskColor", &Self::MaskColor)
        .Add("RevealSound", &Self::RevealSound);
}

// Only the addresses are kept, so both services must outlive this object.
void HiddenSpaceMechanicsObject::Construct(LevelMaskBuilder& maskBuilder, IAudio& audio) {
    _maskBuilder = &maskBuilder;
    _audio = &audio;
}

void HiddenSpaceMechanicsObject::ConfigureInternal() {
    // One below the real indestructible tiles, so that these are drawn over the fake ones where
    // they overlap.
    TilesImage->SortingOrder = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultIndestructible) - 1;

    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::Rect;
    constraints.Add(ConstraintNames::Step, 1);
    constraints.Add(ConstraintNames::Min, 1);
    constraints.Add(ConstraintNames::EnableLabel, false);
    const Rect defaultArea = Rect::Around({}, {MinAreaSize, MinAreaSize});
    auto& areaParameter = AddParameter<RectObjectParameter>(
        "Area", RectObjectParameter::Serialize(defaultArea), std::move(constraints));
    auto& showMaskParameter = AddParameter<BoolObjectParameter>(
        "Show Mask", BoolObjectParameter::Serialize(true), ConstraintExtensions::Toggle());
    showMaskParameter.BoolValue
        .Subscribe([this](bool isShown) {
            _showMask = isShown;
            UpdateMask();
        })
        .AddTo(UntilDestroyed);
    areaParameter.RectValue.Subscribe([this](const Rect& value) { _area.Set(value); }).AddTo(UntilDestroyed);
    // The cells are absolute while the area is relative to the object, so a change of either one
    // requires a rebuild.
    CombineLatest(_area, GridPosition).Subscribe([this] { UpdateArea(); }).AddTo(UntilDestroyed);

    // The trigger reacts only while the level is simulated, so that nothing is revealed during
    // editing.
    Contract()
        .Simulating.Subscribe([this](bool isSimulating) { Trigger->IsInteractive.Set(isSimulating); })
        .AddTo(UntilDestroyed);
    Trigger->Interact.Subscribe([this] { Reveal(); }).AddTo(UntilDestroyed);
}

void HiddenSpaceMechanicsObject::UpdateArea() {
    const Rect& area = _area.Value();
    const Vector2 position = GridPosition.Value();
    Trigger->Object().SetPosition(Vector3(position + area.Center()));
    // Shrinks the trigger by `RevealDepth` on every side, so that one must come that far in before
    // the room is revealed. With a depth of 0.5, a width of 3 becomes 2; a width of 1 would become
    // 0 and is held at 0.1.
    auto innerLength = [this](float length) { return std::max(0.1f, length - 2 * RevealDepth); };
    Trigger->Bounds.Set(Rect::Around({}, {innerLength(area.Width), innerLength(area.Height)}));

    // Both are emptied first, or a room that shrinks or moves would leave old cells and sprites
    // behind.
    _coveredCells.Clear();
    TilesImage->Clear();
    const Vector2 min = position + area.Min(), max = position + area.Max();
    // Cells are centred on whole numbers, and those whose centre lies within the area are covered.
    // A room 3 wide around X = 10 reaches from 8.5 to 11.5, which gives cells 9, 10 and 11.
    for (int y = static_cast<int>(std::ceil(min.Y)); y <= static_cast<int>(std::floor(max.Y)); ++y) {
        for (int x = static_cast<int>(std::ceil(min.X)); x <= static_cast<int>(std::floor(max.X)); ++x) {
            // Cells on the same diagonal look alike. The unsigned type keeps the index below from
            // going negative: a sum of -1 becomes 255. `Tiles` must not be empty, since its size
            // is the divisor.
            const auto visual = static_cast<std::uint8_t>(x + y);
            _coveredCells.Set({x, y},
                              {TileStageEnum::Normal, TileTypeEnum::DefaultIndestructible, {x, y}, visual});
            // Sprites are placed relative to the object, unlike the cells, hence the subtraction.
            TilesImage->Add({.Sprite = Tiles[visual % Tiles.size()],
                             .Position = Vector2(static_cast<float>(x), static_cast<float>(y)) - position});
        }
    }
    // Must follow the loop, because the mask is built from the cells it has just filled. The same
    // goes for `RecalculateCells`.
    UpdateMask();
    RecalculateCells();
}

// Runs when the area changes and when the mask is switched on or off. Switching it off drops the
// mask, and switching it on again creates a new one from the current cells.
void HiddenSpaceMechanicsObject::UpdateMask() {
    if (!_showMask) {
        _mask = nullptr;
        return;
    }
    if (!_mask) {
        _mask = _maskBuilder->CreateMask();
        _mask->Color.Set(MaskColor);
    }
    _mask->Build.Next({.Grid = &_coveredCells});
}

void HiddenSpaceMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    if (!Draught) return;
    // The draught blows at floor level, through the left or right edge of the room, if the cell outside
    // that edge is open.
    const Vector2 position = GridPosition.Value();
    const Rect area = _area.Value();
    // The middle of the lowest row: with the object at Y = 5 and an area that starts at -1.5, the
    // floor is at 4. In the same way, half a cell beyond the left and right edges is the middle of
    // the neighbouring cell.
    const float floorY = position.Y + area.Y + 0.5f;
    const float leftX = position.X + area.X, rightX = leftX + area.Width;
    // Both cells may open later, since Pelko can dig his way to the room.
    _draughtUpdates = CombineLatest(getTile({leftX - 0.5f, floorY}).IsDestroyStates,
                                    getTile({rightX + 0.5f, floorY}).IsDestroyStates)
                          .Subscribe([this, leftX, rightX, floorY](bool isOpenLeft, bool isOpenRight) {
                              // If both sides are open, the left one wins. On the right the
                              // draught is mirrored, so that it faces the other way.
                              Draught->SetActive(isOpenLeft || isOpenRight);
                              Draught->SetPosition(Vector3(isOpenLeft ? leftX : rightX, floorY));
                              Draught->SetLocalScale({isOpenLeft ? 1.0f : -1.0f, 1});
                          });
}

void HiddenSpaceMechanicsObject::Reveal() {
    Corvane::SDK::Core::Log::Info("Hidden space revealed");
    _animation = AnimateFrom(MaskColor.A, 0.0f, RevealSeconds, [this](float alpha) { Fade(alpha); })
                     .Eased(Ease::OutCubic)
                     .BoundTo(*this);
    // Dropped before the draught is switched off, or a neighbouring cell that opens later would
    // switch it on again.
    _draughtUpdates = {};
    if (Draught) Draught->SetActive(false);
    _audio->PlayOneShot(RevealSound, AudioChannelEnum::Mechanics);
}

void HiddenSpaceMechanicsObject::Fade(float alpha) {
    // There is no mask while "Show Mask" is off, but the sprites must fade all the same.
    if (_mask) _mask->Color.Set(MaskColor.WithAlpha(alpha));
    TilesImage->Color.A = alpha;
}

// Adds the covered cells to those of the base class, so that the whole room counts as occupied.
// Cells that are already listed are skipped, to keep the result free of added duplicates.
std::vector<ObjectCell> HiddenSpaceMechanicsObject::RecalculateCellsInternal() const {
    std::vector<ObjectCell> cells = MechanicsSceneObject::RecalculateCellsInternal();
    for (const auto& [cell, state] : _coveredCells) {
        const ObjectCell coveredCell(ObjectCellEnum::Occupied, cell.X, cell.Y);
        if (std::ranges::find(cells, coveredCell) == cells.end()) cells.push_back(coveredCell);
    }
    return cells;
}

}  // namespace Quarro
