#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/app/RContract.h"
#include "game/level/bodies/PlatformOptionsEnum.h"

namespace Quarro {

// Something to stand on: a tile, a box, a bridge.
class CPlatform : public RContract<CPlatform> {
public:
    PlatformOptionsEnum Options = PlatformOptionsEnum::None;
    // The body to which a `HeavyObject` on this platform is fixed. If null, heavy objects stay loose.
    Ref<Engine::Rigidbody> Rigidbody;

    void Configure(PlatformOptionsEnum options, Ref<Engine::Rigidbody> rigidbody) {
        Options = options;
        Rigidbody = rigidbody;
    }
};

}  // namespace Quarro
