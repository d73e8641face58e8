#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/app/RContract.h"
#include "game/level/bodies/PlatformOptionsEnum.h"

namespace Quarro {

// Something to stand on: a tile, a box, a bridge.
class CPlatform : public RContract<CPlatform> {
public:
    PlatformOptionsEnum Options = PlatformOptionsEnum::None;
    // The body that the platform is part of. If null, the platform never moves.
    Ref<Engine::Rigidbody> Rigidbody;

    void Configure(PlatformOptionsEnum options, Ref<Engine::Rigidbody> rigidbody) {
        Options = options;
        Rigidbody = rigidbody;
    }
};

}  // namespace Quarro
