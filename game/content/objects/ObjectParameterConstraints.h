#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "game/Namespaces.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Quarro {

// The control with which the editors change a parameter.
NAMED_ENUM(ParameterEditorTypeEnum, None = -1, InputField = 0, IntRange = 1, FloatRange = 2,
           StringSelector = 3, Toggle = 4, Curve = 5, EnumSelector = 6, ColorSelector = 7, Point = 8,
           Rect = 9)

// Whether the parameter is edited on the level itself instead of in a panel.
constexpr bool IsOverlay(ParameterEditorTypeEnum type) {
    return type == ParameterEditorTypeEnum::Curve || type == ParameterEditorTypeEnum::Point ||
           type == ParameterEditorTypeEnum::Rect;
}

// The names of constraints that editors look for.
namespace ConstraintNames {
// The limits of a number, of a curve's point count, of a rectangle's width and height, or of a colour's index
// in the palette.
constexpr const char* Min = "min";
constexpr const char* Max = "max";
// The smallest change to a number or a position.
constexpr const char* Step = "step";
// The sides of a rectangle that can't be dragged, as a `DirectionEnum`. A curve can't be edited if this is 0;
// other values have no effect on curves.
constexpr const char* DirectionLock = "dirlock";
// Whether the first point of a curve is fixed, and whether the last one is.
constexpr const char* LockStart = "lockstart";
constexpr const char* LockEnd = "lockend";
// A list of colours.
constexpr const char* Palette = "palette";
// Whether a parameter that is edited on the level itself shows its name there.
constexpr const char* EnableLabel = "label";
// The enum values that can be chosen. Without this list, all can be chosen.
constexpr const char* Values = "values";
}  // namespace ConstraintNames

// Tells the editors how to present a parameter. Each entry is a constraint: its name, and its value as text.
// For a `StringSelector`, each entry is a choice instead: its label, and the text that the parameter gets.
class ObjectParameterConstraints {
public:
    using Entry = std::pair<std::string, std::string>;

    ParameterEditorTypeEnum EditorType = ParameterEditorTypeEnum::InputField;

    // Sets a constraint, replacing an older value of that name. The template overload stores its value as
    // JSON.
    void Add(std::string_view name, std::string text);
    void Add(std::string_view name, const char* text) { Add(name, std::string(text)); }
    void Add(std::string_view name, int value);
    void Add(std::string_view name, float value);
    void Add(std::string_view name, bool value);
    template <class T>
    void Add(std::string_view name, const T& value) {
        Add(name, ToJson(value).ToText());
    }
    // False if there was no such constraint.
    bool Remove(std::string_view name);

    // False if there is no such constraint, or if it can't be read as this type; `value` is then reset.
    bool TryGet(std::string_view name, std::string& value) const;
    bool TryGet(std::string_view name, int& value) const;
    bool TryGet(std::string_view name, float& value) const;
    bool TryGet(std::string_view name, bool& value) const;
    template <class T>
    bool TryGet(std::string_view name, T& value) const {
        value = {};
        std::string text;
        if (!TryGet(name, text)) return false;
        try {
            value = FromJson<T>(Json::Parse(text));
            return true;
        } catch (const std::exception& error) {
            Log::Error("Unable to deserialize " + std::string(TypeName<T>()) + ": " + text +
                       ". Error: " + error.what());
            return false;
        }
    }

    const std::vector<Entry>& Values() const { return _values; }

private:
    std::vector<Entry> _values;
};

// Constraints that several kinds of objects share.
namespace ConstraintExtensions {
ObjectParameterConstraints FloatRange(float min, float max, float step = 0.1f);
ObjectParameterConstraints Toggle();
// A choice of the colours that show which lever opens which door. The value is the colour's index.
ObjectParameterConstraints LinkColor();
void AddPaletteConstraints(ObjectParameterConstraints& constraints);
// Limits the size of an area that triggers something.
void AddTriggerConstraints(ObjectParameterConstraints& constraints);
void AddLevelIndexConstraints(ObjectParameterConstraints& constraints);
}  // namespace ConstraintExtensions

}  // namespace Quarro
