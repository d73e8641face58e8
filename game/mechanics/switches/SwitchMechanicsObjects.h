#pragma once

#include "engine/animation/Tween.h"
#include "engine/graphics/TextRenderer.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/mechanics/switches/ColorLinkedMechanicsObject.h"

namespace Quarro {

class PlayerModel;

// Base of the levers that Pelko pulls. To pull one, he stands beside it and faces it.
class SwitchMechanicsObjectBase : public ComponentOf<SwitchMechanicsObjectBase, ColorLinkedMechanicsObject> {
public:
    static void Describe(Description<SwitchMechanicsObjectBase>& fields);
    void Construct(PlayerModel& player) { _player = &player; }

    Ref<Quarro::InteractiveZone> InteractiveZone;
    // Leans to one side while the switch is off, and to the other while it is on.
    Ref<SceneObject> Lever;
    float LeverAngle = 29;

    // From 0 (off) to 1 (on).
    float State() const { return _state; }

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    virtual void Switch() = 0;
    virtual void SetState(float state);
    // `angle` is in degrees.
    virtual void LeanLeverTo(float angle) { Lever->SetLocalRotation(angle); }

private:
    // Sets where Pelko will stand to pull the lever: on the side where he is now.
    void UpdateTargetPoint(Vector2 pelkoPosition);

    const PlayerModel* _player = nullptr;
    float _state = 0;
    // The greatest distance from the lever at which Pelko can stand, on its left and right, in cells.
    float _maxDistanceLeft = 0;
    float _maxDistanceRight = 0;
};

// A lever. Each pull toggles all doors and stone dogs (`ControllableTurretMechanicsObject`) of its colour.
class ToggleSwitchMechanicsObject
    : public ComponentOf<ToggleSwitchMechanicsObject, SwitchMechanicsObjectBase> {
protected:
    void Switch() override;
    void LeanLeverTo(float angle) override;

private:
    Tween _leverTween;
};

// A timed switch: stays on for some seconds, and shows how many are left.
class DelaySwitchMechanicsObject : public ComponentOf<DelaySwitchMechanicsObject, SwitchMechanicsObjectBase> {
public:
    static void Describe(Description<DelaySwitchMechanicsObject>& fields);

    // The clock above the lever and its text, shown while the switch is on.
    Ref<SceneObject> TimerBase;
    Ref<TextRenderer> TimerText;

protected:
    void ConfigureInternal() override;
    void Switch() override;
    void SetState(float state) override;

private:
    // Moves the lever until `State()` is `state`, which takes `seconds`.
    Tween MoveTo(float state, float seconds);
    void TurnOnForDelay();
    // Sets whether Pelko's thought bubble shows a switch while he is in the zone. During the countdown, the
    // bubble would cover the clock.
    void SetThoughtShown(bool isShown);

    float _delay = 3;
    Tween _stateTween;
};

}  // namespace Quarro
