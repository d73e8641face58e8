#include "game/mechanics/switches/ButtonMechanicsObject.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/tiles/CTile.h"
#include "game/mechanics/MechanicsContextModel.h"

namespace Quarro {

REGISTER_COMPONENT(ButtonMechanicsObject);

void ButtonMechanicsObject::Describe(Description<ButtonMechanicsObject>& fields) {
    fields.Include<ColouredMechanicsObject>()
        .Require("Sensor", &ButtonMechanicsObject::Sensor)
        .Add("Plate", &ButtonMechanicsObject::Plate)
        .Add("PressedDepth", &ButtonMechanicsObject::PressedDepth);
}

void ButtonMechanicsObject::ConfigureInternal() {
    InitColour();
    if (Plate) _plateRest = Plate->LocalPosition();
    Sensor->HandleTriggerEntered
        .Subscribe([this](const Ref<Collider>& other) {
            Rigidbody* body = other ? other->Body() : nullptr;
            if (!body || body->BodyType() == BodyTypeEnum::Static) return;
            _onPlate.push_back(other.Id());
            if (_onPlate.size() == 1) Press(true);
        })
        .AddTo(UntilDestroyed);
    Sensor->HandleTriggerExited
        .Subscribe([this](const Ref<Collider>& other) {
            if (std::erase(_onPlate, other.Id()) > 0 && _onPlate.empty()) Press(false);
        })
        .AddTo(UntilDestroyed);
}

void ButtonMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
}

void ButtonMechanicsObject::Press(bool isPressed) {
    if (!Contract().Simulating.Value()) return;
    Context().Publish<ButtonEvent>(Ref<MechanicsSceneObject>(*this), Index(), isPressed);
    Hear(isPressed ? AudioEventEnum::ButtonOn : AudioEventEnum::ButtonOff);
    if (Plate)
        MoveTo(*Plate, _plateRest - Vector3(0, isPressed ? PressedDepth : 0), isPressed ? 0.05 : 0.15)
            .Detach();
}

}  // namespace Quarro
