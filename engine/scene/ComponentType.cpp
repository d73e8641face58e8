/*
 * Keeps the registry of component classes by short name and creates components from their type.
 * Creating the first component of a class also records which of its fields need ending.
 */
#include "engine/scene/ComponentType.h"

#include <stdexcept>
#include <string>
#include <unordered_map>

namespace Engine {

namespace {

std::unordered_map<std::string_view, const ComponentType*>& TypesByName() {
    // Created on first use, however early a class registers, and never deleted, so it outlasts
    // static destructors.
    static auto* types = new std::unordered_map<std::string_view, const ComponentType*>;
    return *types;
}

}  // namespace

const ComponentType* ComponentType::Find(std::string_view name) {
    auto found = TypesByName().find(name);
    return found == TypesByName().end() ? nullptr : found->second;
}

Component* ComponentType::Create() const {
    if (FieldsToEnd) return Constructor();
    // Collects the running fields that the first component of this class reports while it is constructed.
    RunningFields fields;
    Component* first = Constructor();
    // Later components of the class reuse these offsets, which `EndRunningFields` adds to the
    // start of the component.
    FieldsToEnd = fields.FindInside(dynamic_cast<void*>(first), Size);
    return first;
}

void RegisterComponentType(const ComponentType& type, const TypeDescription& (*fields)(),
                           std::vector<const ComponentType*> neededTypes) {
    type.Fields = fields;
    type.NeededTypes = std::move(neededTypes);
    // `emplace` keeps the earlier class if the name is taken.
    if (!TypesByName().emplace(type.Name, &type).second) {
        throw std::logic_error("two component classes are called " + std::string(type.Name));
    }
}

}  // namespace Engine
