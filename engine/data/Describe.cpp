/*
 * Moves objects to and from JSON by walking the fields that a type has described. Each field pairs
 * a place within the object with a kind, which does the actual reading, writing or copying, so
 * this code never needs the object's type. The context decides how strict reading is. Fields must
 * be added before any of this, and their order is the order of writing.
 */
#include "engine/data/Describe.h"

#include "engine/data/DataError.h"
#include "engine/data/UnknownMembers.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace Engine {

// The result points into the list of fields, so adding a field may invalidate it.
const TypeDescription::Field* TypeDescription::Find(std::string_view name) const {
    auto found = std::ranges::find(_fields, name, &Field::Name);
    return found == _fields.end() ? nullptr : &*found;
}

const NamedMethod* TypeDescription::FindMethod(std::string_view name) const {
    auto found = std::ranges::find(_methods, name, &NamedMethod::Name);
    return found == _methods.end() ? nullptr : &*found;
}

void TypeDescription::Read(void* object, const Json& json, FieldContext& context,
                           std::string_view ignoredMember) const {
    std::size_t nextIndex = 0;
    for (const Json::Member& member : json.AsObject()) {
        // Members are usually in the described order, so try the next field first.
        const Field* field = nextIndex < _fields.size() && _fields[nextIndex].Name == member.Name
                                 ? &_fields[nextIndex]
                                 : Find(member.Name);
        try {
            if (field) {
                // Continues after the field just found, even if it was out of order, so one
                // misplaced member doesn't spoil the guesses for the rest.
                nextIndex = static_cast<std::size_t>(field - _fields.data()) + 1;
                field->Kind->Read(field->AddressIn(object), member.Value, context);
            } else if (context.IsStrict && member.Name != ignoredMember) {
                throw DataError("there is no such field");
            } else if (auto* unknown = dynamic_cast<UnknownMembersContext*>(&context)) {
                // Stores a pointer into `json`, which must therefore outlive the use of `Members`.
                unknown->Members.push_back(&member.Value);
            }
        } catch (DataError& error) {
            error.PrependField(member.Name);
            throw;
        }
    }
    // Runs before the check for unset fields, so a field that it fills in counts as set. Fields
    // that the JSON doesn't mention still have their earlier values here.
    if (_afterRead) _afterRead(object, json);
    if (!context.IsStrict) return;
    for (const Field& field : _fields) {
        if (!field.IsUnset || !field.IsUnset(field.AddressIn(object))) continue;
        DataError error("it must be set");
        error.PrependField(field.Name);
        throw error;
    }
}

void TypeDescription::Write(const void* object, Json& json, FieldContext& context) const {
    // Makes a type without fields come out as an empty object instead of null.
    if (json.IsNull()) json = Json::Object{};
    for (const Field& field : _fields)
        field.Kind->Write(field.AddressIn(object), json.Add(field.Name, {}), context);
}

void TypeDescription::Copy(void* to, const void* from, FieldContext& context) const {
    for (const Field& field : _fields) field.Kind->Copy(field.AddressIn(to), field.AddressIn(from), context);
}

void TypeDescription::Add(std::string_view name, std::ptrdiff_t offset, const AnyFieldKind& kind,
                          bool (*isUnset)(const void*)) {
    // `Find` returns the first match, so a second field of the same name could never be found by
    // it.
    if (Find(name)) throw std::logic_error(_type + " describes " + std::string(name) + " twice");
    // Only the address of `kind` is kept, so it must live as long as the description.
    _fields.push_back({std::string(name), offset, &kind, isUnset});
}

long long ReadEnum(const EnumNames& names, const Json& json) {
    // A number doesn't have to belong to a named value. Text does, though its case doesn't matter.
    if (!json.IsText()) return json.AsInt(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
    const EnumNames::Entry* entry = names.FindIgnoringCase(json.AsText());
    if (!entry) throw UnknownEnumValueError("\"" + json.AsText() + "\" isn't one of its values");
    return entry->Value;
}

}  // namespace Engine
