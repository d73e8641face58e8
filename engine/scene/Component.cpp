#include "engine/scene/Component.h"

#include "engine/scene/World.h"

namespace Engine {

World& Component::GetWorld() const { return *_object->GetWorld(); }

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    if (_object && _object->IsActive()) _object->GetWorld()->Switch(*this, enabled);
}

}  // namespace Engine
