/*
 * Gives a gate its star requirement and takes it out of view once its progress record is unlocked.
 * `ConfigureInternal` has to run before `StarsRequired` is called, since it creates the parameter
 * read there. `BindProgress` hides an open gate at once, and otherwise waits for its record to
 * change.
 */
#include "game/map/objects/MapGateObject.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(MapGateObject);

constexpr double HideSeconds = 0.5;

void MapGateObject::Describe(Description<MapGateObject>& fields) {
    fields.Include<MapObject>().Require("View", &MapGateObject::View);
}

void MapGateObject::ConfigureInternal() {
    MapObject::ConfigureInternal();
    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::IntRange;
    constraints.Add(ConstraintNames::Min, 5);
    constraints.Add(ConstraintNames::Step, 5);
    constraints.Add(ConstraintNames::Max, 300);
    _starsParameter = &AddParameter<IntObjectParameter>(StarsParameterName, "", constraints);
}

void MapGateObject::BindProgress(const ObservableMap<std::string, GateProgressData>& gates) {
    const GateProgressData* progress = gates.Find(ObjectId());
    if (progress && progress->Unlocked) {
        Hide(true);
        return;
    }
    gates.Replaced()
        .Subscribe([this](const MapReplacement<std::string, GateProgressData>& change) {
            // Only the change from locked to unlocked counts, so later updates of an open gate
            // don't start the animation again.
            if (change.Key == ObjectId() && !change.Old.Unlocked && change.New.Unlocked) Hide(false);
        })
        .AddTo(UntilDestroyed);
}

void MapGateObject::Hide(bool force) {
    // Cleared before the animation, so that the gate doesn't take taps while it shrinks.
    TapArea = {};
    if (force) {
        View->SetActive(false);
        return;
    }
    _hideAnimation =
        ScaleTo(*View, 0, HideSeconds).Eased(Ease::InBack).OnEnd([this] { View->SetActive(false); });
}

}  // namespace Quarro
