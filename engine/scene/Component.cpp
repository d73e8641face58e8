/*
 * Ties a component to its object's world and to the container that constructs it.
 */
#include "engine/scene/Component.h"

#include "engine/scene/World.h"

#include <stdexcept>

namespace Engine {

World& Component::GetWorld() const {
    if (World* world = _object->GetWorld()) return *world;
    throw std::logic_error("\"" + _object->Name() + "\" isn't in a world");
}

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    // While the object is missing or inactive, only the flag changes; the world hears nothing.
    if (_object && _object->IsActive()) _object->GetWorld()->SetActive(*this, enabled);
}

void Component::WatchTransform() {
    _watchesTransform = true;
    _object->NoteTransformWatcher();
}

bool Component::IsWired() const { return _hasRunConstruct || !Type().Inject; }

void Component::EndRunningFields() {
    // Offsets count from the start of the complete object, which `dynamic_cast<void*>` finds for
    // any derived class.
    char* begin = static_cast<char*>(dynamic_cast<void*>(this));
    for (const RunningField& field : *Type().FieldsToEnd) field.End(begin + field.Offset);
}

void Component::Wire(Container& container) {
    if (IsWired()) return;
    // Set before the call, so that a `Construct` that leads back here doesn't run twice. A throw
    // clears it, so wiring can be tried again.
    _hasRunConstruct = true;
    try {
        Type().Inject(*this, container);
    } catch (const InjectError& error) {
        _hasRunConstruct = false;
        throw InjectError(std::string(error.what()) + ", in \"" + _object->Name() + "\"");
    } catch (...) {
        _hasRunConstruct = false;
        throw;
    }
}

}  // namespace Engine
