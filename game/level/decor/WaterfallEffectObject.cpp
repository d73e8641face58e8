/*
 * Stretches a sprite over an area set as an object parameter and passes matching values to its
 * shader. `ConfigureInternal` prepares the seed and material, then subscribes `Show` to both the
 * area and the object's transformations. `Show` fits the sprite, updates the material and has the
 * cells recalculated.
 */
#include "game/level/decor/WaterfallEffectObject.h"

#include "engine/base/Random.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/app/values/DirectionEnum.h"
#include "game/content/objects/ObjectParameterKinds.h"

namespace Quarro {

REGISTER_COMPONENT(WaterfallEffectObject);

void WaterfallEffectObject::Describe(Description<WaterfallEffectObject>& fields) {
    fields.Include<ConfigurableSceneObject>()
        .Require("Renderer", &WaterfallEffectObject::Renderer)
        .Add("Speed", &WaterfallEffectObject::Speed);
}

void WaterfallEffectObject::ConfigureInternal() {
    // Drawn here and not in `Show`, so that resizing or flipping the waterfall keeps its seed.
    _seed = Random::Visual().Value();
    // Writing to the original would change every renderer that shares it. Without a material,
    // `_materialProps` isn't set here, and `Show` skips the shader values when it is null.
    if (Renderer->Material)
        Renderer->Material = _materialProps = std::make_shared<Material>(*Renderer->Material);

    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::Rect;
    constraints.Add(ConstraintNames::Min, 1);
    constraints.Add(ConstraintNames::Max, 10);
    constraints.Add(ConstraintNames::Step, 0.25f);
    constraints.Add(ConstraintNames::DirectionLock,
                    static_cast<int>(DirectionEnum::Left | DirectionEnum::Up));
    auto& dimensions = AddParameter<RectObjectParameter>(
        "Dim", RectObjectParameter::Serialize({-0.5f, -2.5f, 1, 3}), std::move(constraints));
    CombineLatest(dimensions.RectValue, Transformations)
        .Subscribe([this](const Rect& rect, const TransformationSettings& settings) { Show(rect, settings); })
        .AddTo(UntilDestroyed);
}

void WaterfallEffectObject::Show(const Rect& rect, const TransformationSettings& settings) {
    _rect = rect;
    // A flip negates only the scale, which mirrors the picture about its pivot.
    ScaleTarget().SetLocalScale({settings.FlipX ? -rect.Width : rect.Width, rect.Height});
    // The pivot is on the upper edge, so the sprite is placed at the top of the area and hangs
    // down: the default area puts it at x = 0, y = 0.5.
    ScaleTarget().SetLocalPosition({rect.Center().X, rect.Max().Y});
    if (_materialProps) {
        _materialProps->Set(_materialProps->FindOrAddSlot("_Seed"), _seed);
        // Speed and tiling are divided by the width, which must not be 0; the parameter's `Min` is
        // 1. At width 2, a `Speed` of 0.3 becomes 0.15 and the tiling 0.5.
        _materialProps->Set(_materialProps->FindOrAddSlot("_Speed"), Speed / rect.Width);
        _materialProps->Set(_materialProps->FindOrAddSlot("_TilingY"), 1 / rect.Width);
        _materialProps->Set(_materialProps->FindOrAddSlot("_Height"), rect.Height);
    }
    RecalculateCells();
}

std::vector<ObjectCell> WaterfallEffectObject::RecalculateCellsInternal() const {
    // The object's own cell is listed as the base, even if the water's area doesn't cover it.
    std::vector<ObjectCell> cells{{ObjectCellEnum::Base, GridPosition.Value()}};
    Utils::CellUtils::AddCellsInRect(ObjectCellEnum::Occupied, cells, GridPosition.Value(), _rect);
    return cells;
}

}  // namespace Quarro
