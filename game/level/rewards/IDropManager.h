#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Rigidbody;
}

namespace Quarro {

class AudioDirectorModel;
class CollectableDropObject;

// Collects the things that Pelko picks up.
class IDropManager {
public:
    virtual ~IDropManager() = default;

    // Makes Pelko take the object, and show what he feels about it. The object counts as collected from the
    // moment he has it.
    virtual void Collect(CollectableDropObject& object, Rigidbody* body, AudioDirectorModel* audio) = 0;
};

}  // namespace Quarro
