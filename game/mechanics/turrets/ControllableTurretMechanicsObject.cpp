/*
 * Connects a turret to the switches that share its index. Button presses and a repeating timer
 * both feed `_shotRequests`, whose throttle limits the rate of fire, while levers and timed
 * switches only turn the timer on and off through `SetAutomatic`. Events are compared with
 * `_index` when they arrive, so a changed index takes effect without new subscriptions.
 */
#include "game/mechanics/turrets/ControllableTurretMechanicsObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/mechanics/MechanicsContextModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ControllableTurretMechanicsObject);

void ControllableTurretMechanicsObject::Describe(Description<ControllableTurretMechanicsObject>& fields) {
    using Self = ControllableTurretMechanicsObject;
    fields.Include<TurretBaseMechanicsObject>()
        .Add("Tile", &Self::Tile)
        .Add("View", &Self::View)
        .Add("ColorView", &Self::ColorView)
        .Add("MinDelay", &Self::MinDelay);
}

void ControllableTurretMechanicsObject::ConfigureInternal() {
    TurretBaseMechanicsObject::ConfigureInternal();
    auto& indexParameter = AddParameter<IntObjectParameter>("Index", IntObjectParameter::Serialize(0),
                                                            ConstraintExtensions::LinkColor());
    indexParameter.IntValue
        .Subscribe([this](int color) {
            _index = color;
            if (ColorView) ColorView->Show(color);
        })
        .AddTo(UntilDestroyed);
    // The lower bound is the longer of the two delays. With a `MinDelay` of 0.1 and a
    // `BulletSpawnDelay` of 0.3, the period can be set from 0.3 to 3 seconds.
    auto& periodParameter = AddParameter<FloatObjectParameter>(
        "Period", FloatObjectParameter::Serialize(1),
        ConstraintExtensions::FloatRange(std::max(MinDelay, BulletSpawnDelay), 3));
    periodParameter.FloatValue.Subscribe([this](float seconds) { _period = seconds; }).AddTo(UntilDestroyed);
    const Vector2Int cell = RoundToVector2Int(GridPosition.Value());
    if (Tile) {
        Tile->Configure(cell, &Health());
        Tile->MakePlatformIfInUpperHalf(Position().Value().XY());
    }
    if (View) View->Configure(cell, &Health());
    BindSwitches();
}

void ControllableTurretMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    TurretBaseMechanicsObject::ProcessNeighbours(getTile);
    if (View) View->ProcessNeighbours(Position().Value().XY(), getTile);
}

void ControllableTurretMechanicsObject::BindSwitches() {
    // Shots requested at the shortest interval may come up to a frame early. The throttle is shorter than
    // that interval by a frame, so that it doesn't drop them.
    constexpr float FrameSeconds = 0.02f;
    (_shotRequests | ThrottleFirst(std::max(MinDelay, BulletSpawnDelay) - FrameSeconds))
        .Subscribe([this] { Shoot(); })
        .AddTo(UntilDestroyed);
    Context()
        .ObserveEvents<ButtonEvent>()
        .Subscribe([this](const std::shared_ptr<const ButtonEvent>& button) {
            // Releasing a button also sends an event, with `IsOn` false, which must not cause a
            // second shot.
            if (button->IsOn && button->Index == _index) _shotRequests.Next();
        })
        .AddTo(UntilDestroyed);
    Context()
        .ObserveEvents<StatelessSwitchEvent>()
        .Subscribe([this](const std::shared_ptr<const StatelessSwitchEvent>& lever) {
            if (lever->Index == _index) SetAutomatic(!_isAutomatic);
        })
        .AddTo(UntilDestroyed);
    Context()
        .ObserveEvents<BinarySwitchEvent>()
        .Subscribe([this](const std::shared_ptr<const BinarySwitchEvent>& timedSwitch) {
            if (timedSwitch->Index == _index) SetAutomatic(timedSwitch->IsOn);
        })
        .AddTo(UntilDestroyed);
}

void ControllableTurretMechanicsObject::SetAutomatic(bool isOn) {
    // Asking for the current state again changes nothing. Otherwise a repeated "on" would request
    // an extra shot and restart the timer.
    if (std::exchange(_isAutomatic, isOn) == isOn) return;
    _shotTimer.Dispose();
    if (!isOn) return;
    // Requests the first shot without waiting for the timer. It passes through the throttle too,
    // so flipping a lever quickly can't beat the highest rate of fire.
    _shotRequests.Next();
    // The period is read only here, so a change during automatic fire has no effect until it is
    // switched off and on again.
    _shotTimer = Interval(std::max(_period, MinDelay)).Subscribe([this] { _shotRequests.Next(); });
}

}  // namespace Quarro
