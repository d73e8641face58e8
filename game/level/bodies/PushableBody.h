#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

// Lets a plain body be pushed, while it moves by physics.
class PushableBody : public ComponentOf<PushableBody> {
public:
    static void Describe(Description<PushableBody>& fields);

    // None: the one on its own object.
    Ref<Rigidbody> Body;

    void OnCreated() override;
};

}  // namespace Quarro
