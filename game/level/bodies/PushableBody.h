#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

// Makes a plain body pushable, while it is moved by physics.
class PushableBody : public ComponentOf<PushableBody> {
public:
    static void Describe(Description<PushableBody>& fields);

    // Defaults to the one on its own object.
    Ref<Rigidbody> Body;

    void OnCreated() override;
};

}  // namespace Quarro
