/*
 * Handles objects known only by a `void*` to their base class, through the function pointers in
 * each type's entry. Reading finds the entry by the name in the JSON, while writing and copying
 * find it by the C++ type that the caller passes.
 */
#include "engine/data/TypeRegistry.h"

#include "engine/data/DataError.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {

void TypeTable::Add(const Entry& entry) {
    if (std::ranges::find(_entries, entry.Name, &Entry::Name) != _entries.end())
        throw std::logic_error("two types are called " + std::string(entry.Name));
    // May move the entries in memory, so a reference from `Find` or `FindByType` is valid only
    // until the next `Add`.
    _entries.push_back(entry);
}

const TypeTable::Entry& TypeTable::Find(std::string_view name) const {
    auto found = std::ranges::find(_entries, name, &Entry::Name);
    if (found == _entries.end()) throw DataError("there is no type \"" + std::string(name) + "\" here");
    return *found;
}

const TypeTable::Entry& TypeTable::FindByType(const std::type_info& type) const {
    // Compares the objects, not their addresses, as one type can have several `type_info` objects.
    auto found = std::ranges::find_if(_entries, [&](const Entry& entry) { return *entry.Type == type; });
    if (found == _entries.end()) throw std::logic_error(std::string(type.name()) + " is not registered");
    return *found;
}

void* TypeTable::Read(const Json& json, FieldContext& context, void (*drop)(void* base)) const {
    const Entry& entry = Find(json.At("type").AsText());
    // Owns the new object until `release`, so that an exception in between deletes it through
    // `drop`.
    std::unique_ptr<void, void (*)(void*)> base(entry.Make(), drop);
    entry.Fields().Read(entry.ToConcrete(base.get()), json, context, "type");
    return base.release();
}

void TypeTable::Write(void* base, const std::type_info& type, Json& json, FieldContext& context) const {
    const Entry& entry = FindByType(type);
    json.Add("type", entry.Name);
    entry.Fields().Write(entry.ToConcrete(base), json, context);
}

void* TypeTable::Copy(void* base, const std::type_info& type, FieldContext& context,
                      void (*drop)(void* base)) const {
    const Entry& entry = FindByType(type);
    std::unique_ptr<void, void (*)(void*)> copy(entry.Make(), drop);
    // Both pointers are converted, because a base class part can have a different address than its
    // whole object.
    entry.Fields().Copy(entry.ToConcrete(copy.get()), entry.ToConcrete(base), context);
    return copy.release();
}

}  // namespace Engine
