/*
 * Ties a particle system to an area that is set as an object parameter. `ConfigureInternal` adds
 * the parameter and subscribes to it; each new rectangle resizes the source, adapts the rate and
 * has the occupied cells worked out again from `_rect`.
 */
#include "game/level/decor/ParticlesEffectObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/objects/ObjectParameterKinds.h"

namespace Quarro {

REGISTER_COMPONENT(ParticlesEffectObject);

void ParticlesEffectObject::Describe(Description<ParticlesEffectObject>& fields) {
    fields.Include<ConfigurableSceneObject>().Require("Particles", &ParticlesEffectObject::Particles);
}

void ParticlesEffectObject::ConfigureInternal() {
    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::Rect;
    constraints.Add(ConstraintNames::Min, 0.5f);
    constraints.Add(ConstraintNames::Max, 20);
    constraints.Add(ConstraintNames::Step, 0.5f);
    auto& areaParameter = AddParameter<RectObjectParameter>(
        "Area", RectObjectParameter::Serialize({-1, -1, 2, 2}), std::move(constraints));
    // Read once, before the subscription, because the handler overwrites `Rate`. Multiplying the
    // current rate instead would compound with every resize.
    const float ratePerCell = Particles->Rate;
    areaParameter.RectValue
        .Subscribe([this, ratePerCell](const Rect& rect) {
            // `RecalculateCellsInternal` reads this field, so it must be set before the cells are
            // recalculated.
            _rect = rect;
            Particles->Source = rect;
            // At 5 particles per cell, the default area of 2 by 2 gets 20 per second.
            Particles->Rate = rect.Width * rect.Height * ratePerCell;
            Particles->Object().SetActive(true);
            RecalculateCells();
        })
        .AddTo(UntilDestroyed);
}

std::vector<ObjectCell> ParticlesEffectObject::RecalculateCellsInternal() const {
    std::vector<ObjectCell> cells;
    Utils::CellUtils::AddCellsInRect(ObjectCellEnum::Occupied, cells, GridPosition.Value(), _rect);
    return cells;
}

}  // namespace Quarro
