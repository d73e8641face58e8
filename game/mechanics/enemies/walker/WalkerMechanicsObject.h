#pragma once

#include "game/mechanics/enemies/BotMechanicsObject.h"
#include "game/mechanics/enemies/walker/WalkerStates.h"
#include "game/mechanics/enemies/walker/WalkerStuckProcessor.h"
#include "game/mechanics/enemies/walker/WalkerWorldScanner.h"

namespace Quarro {

// An enemy who walks to and fro on even ground, and turns at walls and holes. If his item sets
// `IgnoreCliffs`, he walks into holes instead.
class WalkerMechanicsObject : public ComponentOf<WalkerMechanicsObject, BotMechanicsObject> {
public:
    static void Describe(Description<WalkerMechanicsObject>& fields);

    // Seconds between two scans.
    float TickPeriod = 0.1f;

protected:
    void ConfigureInternal() override;
    void Scan(const BotSight& sight) override { _scanner->Scan(sight, _ioModel); }
    void Think(float deltaTime) override;
    void Attack() override;

private:
    WalkerIOModel _ioModel;
    std::optional<WalkerStates::Fsm> _fsm;
    std::optional<WalkerWorldScanner> _scanner;
    WalkerStuckProcessor _stuckProcessor;
    // Whether his collider is off, so that he falls through whatever he was stuck on.
    bool _isColliderOff = false;
};

}  // namespace Quarro
