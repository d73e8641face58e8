/*
 * Keeps a placed object's world position, views and cells in step with `GridPosition` and
 * `Transformations`. `Configure` fills both from the record and subscribes to them, so a later
 * change to either takes effect without further calls. The linked cells computed there are the
 * ones whose tiles `LinkToTiles` watches, so it has to run after `Configure`. When such a tile
 * goes, `OnGroundLost` is called, which by default destroys the object one frame later.
 */
#include "game/content/objects/ConfigurableSceneObject.h"

#include "engine/data/Describe.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RefField.h"
#include "game/content/objects/Placement.h"
#include "game/content/tiles/CTile.h"
#include "game/content/views/ViewTransformer.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

void ConfigurableSceneObject::Describe(Description<ConfigurableSceneObject>& fields) {
    fields.Add("ScaleRoot", &ConfigurableSceneObject::ScaleRoot)
        .Add("RotationRoot", &ConfigurableSceneObject::RotationRoot)
        .Add("Anchors", &ConfigurableSceneObject::Anchors);
}

void ConfigurableSceneObject::Configure(std::shared_ptr<const IdentifiableScriptable> item,
                                        const BasicObjectData& data,
                                        std::shared_ptr<const PlaceableItem> placeable) {
    // `_placeable` doubles as the mark that the object is configured, so a second call fails
    // before it changes anything. The new value must not be null, since its features are read
    // below.
    if (_placeable) throw std::logic_error(Object().Name() + " Already configured");
    _item = std::move(item);
    _data = data;
    _placeable = std::move(placeable);

    GridPosition.Set(data.GridPosition);
    GridPosition
        .Subscribe([this](Vector2 position) {
            _position.Set(GridToWorld(position));
            Object().SetPosition(_position.Value());
        })
        .AddTo(UntilDestroyed);
    // `Dump` writes these settings back, not the ones in the record.
    Transformations.Set(Placement::AllowedSettings(data, _placeable->Features));
    Transformations
        .Subscribe([this](const TransformationSettings& settings) {
            Object().ForEachBelow<ViewTransformer>(true, [&](ViewTransformer& view) { view.Show(settings); });
        })
        .AddTo(UntilDestroyed);
    // Runs once the item, record, position and transformations are set, so overrides can use them
    // all.
    ConfigureInternal();
    // Subscribed last, since the cells of some objects depend on their parameters.
    CombineLatest(GridPosition, Transformations)
        .Subscribe([this] { RecalculateCells(); })
        .AddTo(UntilDestroyed);
}

int ConfigurableSceneObject::SkinCount() const {
    int count = 1;
    Object().ForEachBelow<ViewTransformer>(true, [&](const ViewTransformer& view) {
        // If several views have skins, the last one visited decides: counts of 3, 0 and 2 give 2.
        if (view.SkinsCount() > 0) count = view.SkinsCount();
    });
    return count;
}

// The ids are those the object was made with; the rest is its current state. With an offset of (2,
// 0), an object at (3, 4) is written at (5, 4) but doesn't move itself.
BasicObjectData ConfigurableSceneObject::Dump(Vector2Int bottomLeftOffset) const {
    const TransformationSettings& settings = Transformations.Value();
    return {.Id = _data.Id,
            .ItemId = _item->ResourceId,
            .SkinId = settings.SkinId,
            .GridPosition = GridPosition.Value() + static_cast<Vector2>(bottomLeftOffset),
            .FlipX = settings.FlipX,
            .FlipY = settings.FlipY,
            .Rotation = settings.Rotation,
            .Scale = settings.Scale,
            .Parameters = Parameters.Dump()};
}

Vector3 ConfigurableSceneObject::GridToWorld(Vector2 gridPosition) const {
    return Placement::GridToWorld(gridPosition);
}

bool ConfigurableSceneObject::IsInCell(Vector2Int cell) const {
    // An object on the edge between two cells can be tapped in either.
    const Vector2 offset = GridPosition.Value() - static_cast<Vector2>(cell);
    // At (2.5, 1), the offset is 0.5 from cell (2, 1) and -0.5 from cell (3, 1), so both match.
    if (std::abs(offset.X) <= 0.5f && std::abs(offset.Y) <= 0.5f) return true;
    return std::ranges::any_of(_cells.Value(),
                               [&](const ObjectCell& each) { return each.Position() == cell; });
}

void ConfigurableSceneObject::RecalculateCells() {
    auto offsetOf = [this](const SceneObject& root) { return (root.Position() - Object().Position()).XY(); };
    // Must come first, since `RecalculateCellsInternal` starts from a copy of these cells.
    _linkedCells = Placement::GetLinkedCells(GridPosition.Value(), Transformations.Value(), Anchors,
                                             offsetOf(RotationTarget()), offsetOf(ScaleTarget()));
    // Published even if they seem unchanged: cells are compared only by position, not by type.
    _cells.Publish(RecalculateCellsInternal());
}

std::vector<ObjectCell> ConfigurableSceneObject::RecalculateCellsInternal() const {
    // A copy, so that adding the base cell leaves `_linkedCells` with just the cells that the
    // anchors cover.
    std::vector<ObjectCell> cells = _linkedCells;
    Placement::AddBaseCell(cells, GridPosition.Value());
    return cells;
}

const std::string& ConfigurableSceneObject::GetParameterDataValue(std::string_view name,
                                                                  const std::string& defaultValue) const {
    const std::string* text = _data.FindParameter(name);
    return text ? *text : defaultValue;
}

void ConfigurableSceneObject::FollowTransformations() {
    Transformations
        .Subscribe([this](const TransformationSettings& settings) {
            ScaleTarget().SetLocalScale(settings.ScaleAndFlip(Vector2::One()));
            RotationTarget().SetLocalRotation(static_cast<float>(settings.Rotation));
        })
        .AddTo(UntilDestroyed);
}

void ConfigurableSceneObject::ProcessNeighbours(const GetTile&) {}

void ConfigurableSceneObject::LinkToTiles(const GetTile& getTile) {
    // Goes through the cells as they are now. If they are recalculated later, the watched tiles
    // stay the same.
    for (const ObjectCell& cell : _linkedCells) {
        const ReadOnlyProperty<bool>& isGone = getTile(static_cast<Vector2>(cell.Position())).IsDestroyStates;
        // Ignore tiles that are gone from the start: objects that begin in mid-air stay there.
        if (isGone.Value()) continue;
        isGone
            .Subscribe([this](bool gone) {
                // Each linked cell has its own subscription, so losing several tiles can call
                // `OnGroundLost` several times. Overrides must cope with that.
                if (gone) OnGroundLost();
            })
            .AddTo(UntilDestroyed);
    }
}

std::vector<Held<CTile>> ConfigurableSceneObject::GetTileOverrides() const { return {}; }

void ConfigurableSceneObject::DestroyNextFrame() {
    // The timer ends with the object, so it can't call back into one that was destroyed earlier by
    // other means.
    Timer(1, TimeKind::Frames).Subscribe([this] { Object().Destroy(); }).AddTo(UntilDestroyed);
}

void ConfigurableSceneObject::OnDestroyed() {
    // The value has to come before the completion, because a completed subject passes on no
    // further values.
    _destroyed.Next();
    _destroyed.Complete();
}

}  // namespace Quarro
