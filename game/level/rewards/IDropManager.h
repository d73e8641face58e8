#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Rigidbody;
}

namespace Quarro {

class AudioDirectorModel;
class CollectableDropObject;

class IDropManager {
public:
    virtual ~IDropManager() = default;

    // Pelko takes it, with what he feels about it. It counts from the moment in which he has it.
    virtual void Collect(CollectableDropObject& object, Rigidbody* body, AudioDirectorModel* audio) = 0;
};

}  // namespace Quarro
