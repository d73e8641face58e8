#pragma once

#include "game/mechanics/enemies/BotMechanicsObject.h"
#include "game/mechanics/enemies/spider/SpiderStates.h"

namespace Quarro {

// An enemy who crawls around any connected ground, up walls and along ceilings. He turns back only at the
// level's entrance and exit. Some wear armour: landing on them doesn't kill them.
class SpiderMechanicsObject : public ComponentOf<SpiderMechanicsObject, BotMechanicsObject> {
protected:
    void ConfigureInternal() override;
    void Scan(const BotSight& sight) override;
    void Think(float deltaTime) override { _fsm->Tick(deltaTime); }

private:
    SpiderIOModel _ioModel;
    std::optional<SpiderStates::Fsm> _fsm;
};

}  // namespace Quarro
