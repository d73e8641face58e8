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

// How the editors change a parameter.
NAMED_ENUM(ParameterEditorTypeEnum, None = -1, InputField = 0, IntRange = 1, FloatRange = 2,
           StringSelector = 3, Toggle = 4, Curve = 5, EnumSelector = 6, ColorSelector = 7, Point = 8,
           Rect = 9)

// Whether it is changed on the level itself instead of in a panel.
constexpr bool IsOverlay(ParameterEditorTypeEnum type) {
    return type == ParameterEditorTypeEnum::Curve || type == ParameterEditorTypeEnum::Point ||
           type == ParameterEditorTypeEnum::Rect;
}

// What an editor may ask for.
namespace ConstraintNames {
// Of numbers; of a curve's points, a rectangle's size, a palette's index.
constexpr const char* Min = "min";
constexpr const char* Max = "max";
constexpr const char* Step = "step";
// `DirectionEnum`: where a curve may lead, or to which sides a rectangle may grow.
constexpr const char* DirectionLock = "dirlock";
// The first or the last point of a curve stays.
constexpr const char* LockStart = "lockstart";
constexpr const char* LockEnd = "lockend";
// A list of colours.
constexpr const char* Palette = "palette";
constexpr const char* EnableLabel = "label";
// A list of the only numbers that an enum may have.
constexpr const char* Values = "values";
}  // namespace ConstraintNames

// Tells the editors how to offer a parameter. Values are kept as texts, each under its name.
class ObjectParameterConstraints {
public:
    using Entry = std::pair<std::string, std::string>;

    ParameterEditorTypeEnum EditorType = ParameterEditorTypeEnum::InputField;

    // In place of an older one of that name. Others than these types go as JSON.
    void Add(std::string_view name, std::string text);
    void Add(std::string_view name, const char* text) { Add(name, std::string(text)); }
    void Add(std::string_view name, int value);
    void Add(std::string_view name, float value);
    void Add(std::string_view name, bool value);
    template <class T>
    void Add(std::string_view name, const T& value) {
        Add(name, ToJson(value).Write());
    }
    // False if there was none.
    bool Remove(std::string_view name);

    // False if there is none, or none that can be read so; the value is empty then.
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

// What several kinds of objects share.
namespace ConstraintExtensions {
// A number between two others, and a switch.
ObjectParameterConstraints FloatRange(float min, float max, float step = 0.1f);
ObjectParameterConstraints Toggle();
// One of the colours that tie levers to doors, by index.
ObjectParameterConstraints PaletteColour();
void AddPaletteConstraints(ObjectParameterConstraints& constraints);
// The area that starts something.
void AddTriggerConstraints(ObjectParameterConstraints& constraints);
void AddLevelIndexConstraints(ObjectParameterConstraints& constraints);
}  // namespace ConstraintExtensions

}  // namespace Quarro
