#pragma once

#include "game/mechanics/switches/ColouredMechanicsObject.h"
#include "game/mechanics/tiles/TriggerEventBinder.h"

namespace Quarro {

// A plate in the floor: on while something heavy enough to move by itself stands on it.
class ButtonMechanicsObject : public ComponentOf<ButtonMechanicsObject, ColouredMechanicsObject> {
public:
    static void Describe(Description<ButtonMechanicsObject>& fields);

    // Meets what stands on the plate.
    Ref<TriggerEventBinder> Sensor;
    // Sinks under it.
    Ref<SceneObject> Plate;
    float PressedDepth = 0.08f;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;

private:
    void Press(bool isPressed);

    Vector3 _plateRest;
    std::vector<std::uint64_t> _onPlate;
};

}  // namespace Quarro
