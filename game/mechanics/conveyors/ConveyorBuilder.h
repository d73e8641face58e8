#pragma once

#include "engine/flow/Disposables.h"
#include "game/mechanics/conveyors/ConveyorMotors.h"

#include <memory>
#include <vector>

namespace Quarro {

// Carries all that stands on the conveyors of a level. Tiles side by side are one conveyor: who goes from one
// to the next keeps his speed. One for each level scene.
class ConveyorBuilder {
public:
    ConveyorBuilder();

    // Called by a tile in each fixed step for each collider that stands on it, before the fixed pass.
    void Carry(Collider& collider, const ConveyorTileMechanicsItem& belt);

private:
    struct Target {
        Held<Link> Who;
        std::unique_ptr<IConveyorMotor> Motor;
        // What he stands on in this step.
        const ConveyorTileMechanicsItem* Belt = nullptr;
    };

    void Tick();
    template <class Contract, class MakeMotor>
    void Carry(Contract& who, const ConveyorTileMechanicsItem& belt, MakeMotor make);

    std::vector<Target> _targets;
    Disposables _disposables;
};

}  // namespace Quarro
