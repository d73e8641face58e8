#pragma once

#include "engine/flow/Property.h"
#include "game/app/RContract.h"

namespace Quarro {

// How it is with a mechanic, for the parts that it is made of.
class CMechanics : public RContract<CMechanics> {
public:
    // From the start of the level until it is taken out.
    Property<bool> Simulating;
};

}  // namespace Quarro
