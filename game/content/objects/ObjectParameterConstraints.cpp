/*
 * Holds the named hints that tell editors how to present a parameter, and builds the sets that
 * several objects share. Values of every type end up as text in one list: the typed `Add`
 * overloads write them, and the typed `TryGet` overloads parse them again. The builders at the end
 * choose an editor type, add limits, or do both.
 */
#include "game/content/objects/ObjectParameterConstraints.h"

#include "engine/base/Color.h"
#include "engine/base/ColorText.h"
#include "game/content/objects/ParameterFormat.h"

#include <algorithm>

namespace Quarro {

namespace {

// The list is searched from the front instead of being a map, which keeps entries in the order
// they were added. `auto&` lets const and non-const callers share this.
auto FindEntry(auto& values, std::string_view name) {
    return std::ranges::find(values, name, &ObjectParameterConstraints::Entry::first);
}

template <class T>
bool TryGetAs(const ObjectParameterConstraints& constraints, std::string_view name, T& value) {
    std::string text;
    std::optional<T> parsed;
    if (constraints.TryGet(name, text)) parsed = ParameterFormat::Parse<T>(text);
    // A missing entry and unreadable text both end here as zero or false, so callers need the
    // result to tell these from a stored zero or false.
    value = parsed.value_or(T());
    return parsed.has_value();
}

}  // namespace

void ObjectParameterConstraints::Add(std::string_view name, std::string text) {
    auto found = FindEntry(_values, name);
    if (found == _values.end())
        _values.emplace_back(name, std::move(text));
    else
        found->second = std::move(text);
}

void ObjectParameterConstraints::Add(std::string_view name, int value) {
    Add(name, ParameterFormat::Write(value));
}
void ObjectParameterConstraints::Add(std::string_view name, float value) {
    Add(name, ParameterFormat::Write(value));
}
void ObjectParameterConstraints::Add(std::string_view name, bool value) {
    Add(name, ParameterFormat::Write(value));
}

bool ObjectParameterConstraints::Remove(std::string_view name) {
    auto found = FindEntry(_values, name);
    if (found == _values.end()) return false;
    _values.erase(found);
    return true;
}

bool ObjectParameterConstraints::TryGet(std::string_view name, std::string& value) const {
    auto found = FindEntry(_values, name);
    value = found == _values.end() ? "" : found->second;
    return found != _values.end();
}

bool ObjectParameterConstraints::TryGet(std::string_view name, int& value) const {
    return TryGetAs(*this, name, value);
}
bool ObjectParameterConstraints::TryGet(std::string_view name, float& value) const {
    return TryGetAs(*this, name, value);
}
bool ObjectParameterConstraints::TryGet(std::string_view name, bool& value) const {
    return TryGetAs(*this, name, value);
}

namespace ConstraintExtensions {

ObjectParameterConstraints FloatRange(float min, float max, float step) {
    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::FloatRange;
    constraints.Add(ConstraintNames::Min, min);
    constraints.Add(ConstraintNames::Max, max);
    constraints.Add(ConstraintNames::Step, step);
    return constraints;
}

ObjectParameterConstraints Toggle() {
    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::Toggle;
    return constraints;
}

ObjectParameterConstraints LinkColor() {
    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::ColorSelector;
    AddPaletteConstraints(constraints);
    return constraints;
}

// Adds no editor type; `LinkColor` sets it before calling this.
void AddPaletteConstraints(ObjectParameterConstraints& constraints) {
    // Levels refer to a colour by its index in this list. `ColorNames` in DrawingThings.cpp must have the
    // same order.
    std::vector<Color> colors;
    for (const char* name : {"Rose", "Cream", "Leaf", "Sky", "Lilac"})
        colors.push_back(ParseColor(name).value_or(Color()));
    // Five colours give a maximum index of 4. The cast also selects the `int` overload; a
    // `std::size_t` would go to the template that stores JSON.
    constraints.Add(ConstraintNames::Max, static_cast<int>(colors.size()) - 1);
    // A vector goes to the template overload and is stored as JSON, so it has to be read with the
    // template `TryGet`.
    constraints.Add(ConstraintNames::Palette, colors);
}

void AddTriggerConstraints(ObjectParameterConstraints& constraints) {
    constraints.Add(ConstraintNames::Min, 0.5f);
    // Written as `6.0f` so that all three values use the `float` overload. From 0.5 to 6 in steps
    // of 0.25, there are 23 possible sizes.
    constraints.Add(ConstraintNames::Max, 6.0f);
    constraints.Add(ConstraintNames::Step, 0.25f);
}

// Both limits are whole numbers and no step is given. The editor type stays as the caller set it.
void AddLevelIndexConstraints(ObjectParameterConstraints& constraints) {
    constraints.Add(ConstraintNames::Min, 0);
    constraints.Add(ConstraintNames::Max, 100);
}

}  // namespace ConstraintExtensions

}  // namespace Quarro
