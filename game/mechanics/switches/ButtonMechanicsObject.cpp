/*
 * Turns physical contact with a plate into ButtonEvents for everything that shares the button's
 * index. The sensor's handlers keep a list of the colliders on the plate, and SetPressed is called
 * when the list gets its first entry or loses its last. The half-tile variant adds a tile with
 * health and its visuals on top of the same logic.
 */
#include "game/mechanics/switches/ButtonMechanicsObject.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/MechanicsContextModel.h"

namespace Quarro {

REGISTER_COMPONENT(ButtonMechanicsObject);
REGISTER_COMPONENT(ButtonHalfTileMechanicsObject);

void ButtonMechanicsObject::Describe(Description<ButtonMechanicsObject>& fields) {
    fields.Include<ColorLinkedMechanicsObject>()
        .Require("Sensor", &ButtonMechanicsObject::Sensor)
        .Add("Plate", &ButtonMechanicsObject::Plate)
        .Add("PressedDepth", &ButtonMechanicsObject::PressedDepth);
}

void ButtonMechanicsObject::ConfigureInternal() {
    AddColorParameter();
    // Both plate positions are worked out from this one, so that repeated presses can't make the
    // plate drift.
    if (Plate) _releasedPlatePosition = Plate->LocalPosition();
    Sensor->HandleTriggerEntered
        .Subscribe([this](const Ref<Collider>& other) {
            Rigidbody* body = other ? other->Body() : nullptr;
            // Static bodies such as the floor must not hold the button down. They never enter the
            // list, so their exit erases nothing and releases nothing.
            if (!body || body->Settings().BodyType == BodyTypeEnum::Static) return;
            _colliderIdsOnPlate.push_back(other.Id());
            // If a crate and then Pelko step on, the size goes from 1 to 2 and only the crate
            // presses. The button is released when both have left.
            if (_colliderIdsOnPlate.size() == 1) SetPressed(true);
        })
        .AddTo(UntilDestroyed);
    Sensor->HandleTriggerExited
        .Subscribe([this](const Ref<Collider>& other) {
            // Comparing ids means that the collider itself isn't needed here. The erase count
            // keeps an unlisted collider from causing a release.
            if (std::erase(_colliderIdsOnPlate, other.Id()) > 0 && _colliderIdsOnPlate.empty())
                SetPressed(false);
        })
        .AddTo(UntilDestroyed);
    // Something may have stood on the plate since before the level started.
    Contract()
        .Simulating
        .Subscribe([this](bool isSimulating) {
            if (isSimulating && !_colliderIdsOnPlate.empty()) SetPressed(true);
        })
        .AddTo(UntilDestroyed);
}

void ButtonMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
}

void ButtonMechanicsObject::SetPressed(bool isPressed) {
    // Contacts before the start still fill the list, but they publish nothing. The Simulating
    // subscription makes up for the press later.
    if (!Contract().Simulating.Value()) return;
    Context().Publish<ButtonEvent>(Ref<MechanicsSceneObject>(*this), Index(), isPressed);
    PlaySound(isPressed ? AudioEventEnum::ButtonOn : AudioEventEnum::ButtonOff);
    if (Plate)
        MoveTo(*Plate, _releasedPlatePosition - Vector3(0, isPressed ? PressedDepth : 0),
               isPressed ? 0.05 : 0.15)
            .Detach();
}

void ButtonHalfTileMechanicsObject::Describe(Description<ButtonHalfTileMechanicsObject>& fields) {
    fields.Include<ButtonMechanicsObject>()
        .Require("Tile", &ButtonHalfTileMechanicsObject::Tile)
        .Require("View", &ButtonHalfTileMechanicsObject::View);
}

void ButtonHalfTileMechanicsObject::ConfigureInternal() {
    // The base class goes first and sets up the colour and the sensor. The tile and its view then
    // share one health, so both refer to the same damage.
    ButtonMechanicsObject::ConfigureInternal();
    const Vector2Int cell = RoundToVector2Int(Position().Value().XY());
    Held<CHealth> health = Tile->GetOrCreate<CHealth>();
    health->AddTo(UntilDestroyed);
    Tile->Configure(cell, health.Get());
    View->Configure(cell, health.Get());
}

void ButtonHalfTileMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    ButtonMechanicsObject::ProcessNeighbours(getTile);
    View->ProcessNeighbours(Position().Value().XY(), getTile);
}

}  // namespace Quarro
