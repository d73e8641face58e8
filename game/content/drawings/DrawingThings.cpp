#include "game/content/drawings/DrawingThings.h"

#include "engine/base/Format.h"
#include "engine/base/Rect.h"
#include "engine/base/Vector2Int.h"
#include "engine/data/DataError.h"
#include "game/app/values/CharacterThoughtsEnum.h"
#include "game/app/values/ControlHintEnum.h"
#include "game/app/values/DialogIdEnum.h"
#include "game/app/values/EmoTypeEnum.h"
#include "game/content/objects/Curve.h"
#include "game/content/objects/ParameterFormat.h"
#include "game/content/zones/InteractiveZone.h"

#include <algorithm>
#include <array>
#include <cstdint>

namespace Quarro::Drawings {

namespace {

// Levels refer to a colour by its index, so these must be in the same order as in `AddPaletteConstraints`.
constexpr std::array<std::string_view, 5> ColorNames{"rose", "cream", "leaf", "sky", "lilac"};

const std::vector<Thing>& Things() {
    using enum AttributeKind;
    const Attribute color{"colour", "Index", Color};
    const Attribute armored{"armored", "Armored", YesNo};
    const Attribute period{"period", "Period", Number};
    const Attribute path{"path", "Path", Path};
    const Attribute area{"area", "Trigger", Area};
    const Attribute priority{"priority", "Priority", Priority};
    const std::vector<Attribute> cycleAttributes{{"shown", "Show Duration", Number},
                                                 {"hidden", "Hide Duration", Number},
                                                 {"offset", "Start Time", Number}};
    // Lowers things that are half a cell high, so that they stand on the floor.
    const Vector2 FloorOffset(0, -0.25f);
    static const std::vector<Thing> things{
        {"door", {color, {"open", "Open", YesNo}}},
        {"lever", {color}},
        {"button", {color}},
        {"timed-switch", {color, {"seconds", "Delay", Number}}},
        {.Name = "box", .IsBuried = true, .SkinVaries = true},
        {.Name = "ball", .IsBuried = true},
        {.Name = "dynamite", .IsBuried = true},
        {.Name = "trampoline", .IsBuried = true},
        {.Name = "cart", .SkinVaries = true},
        {"dynamite-cart"},
        {"trampoline-cart"},
        {"log"},
        {"walker"},
        {"rhino"},
        {"spider", {armored}},
        {"turret", {armored, period}},
        {.Name = "spitter", .Attributes = {color, period}, .Offset = FloorOffset},
        // Platforms are two cells wide. The letter marks the left one.
        {.Name = "platform",
         .Attributes = {path, {"count", "Platforms", Number}, {"offset", "Time Offset", Number}},
         .Offset = {0.5f, 0}},
        {"path-enemy", {path, armored}},
        {"fading-platform", cycleAttributes},
        {"timed-spikes", cycleAttributes},
        {"drop-spike"},
        {"belt"},
        {"ledge"},
        {"stone-ledge"},
        {"breakable"},
        {"ice"},
        {"one-way"},
        {.Name = "half-tile", .Offset = FloorOffset},
        {.Name = "half-button", .Attributes = {color}, .Offset = FloorOffset},
        {"waterfall", {{"area", "Dim", Area}}},
        {"dust", {{"area", "Area", Area}}},
        {"room", {{"size", "Area", Size}}},
        {"letter", {area, priority, {"says", "Dialog", Dialog}}},
        {"thought", {area, priority, {"of", "Thought", Thought}, {"seconds", "Block Time", Number}}},
        {"emotion", {area, priority, {"shows", "Emotion", Emotion}}},
        {"hint-target",
         {area,
          priority,
          {"shows", "Hint", Hint},
          {"until", "Finish", Area},
          {"only-here", "Hide Outside", YesNo}}},
        {"hint-timed", {area, priority, {"shows", "Hint", Hint}}},
        {"hint-interaction", {area, priority}},
        {"hint-hold", {area, priority}},
        {"run", {area, priority, {"to", "Move To", Point}}},
        {"pointer", {area, priority, {"to", "Target", Point}, {"until", "Finish", Area}}}};
    return things;
}

std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts(1);
    for (char c : text) {
        if (c == separator)
            parts.emplace_back();
        else
            parts.back() += c;
    }
    return parts;
}

float ToNumber(const std::string& text) {
    std::optional<float> number = ParameterFormat::Parse<float>(text);
    if (!number) throw DataError("\"" + text + "\" isn't a number");
    return *number;
}

int ToWholeNumber(const std::string& text) {
    std::optional<int> number = ParameterFormat::Parse<int>(text);
    if (!number) throw DataError("\"" + text + "\" isn't a whole number");
    return *number;
}

Vector2 ToNumberPair(const std::string& text, char separator) {
    std::vector<std::string> parts = Split(text, separator);
    if (parts.size() != 2) throw DataError("\"" + text + "\" should be two numbers");
    return {ToNumber(parts[0]), ToNumber(parts[1])};
}

bool ToBool(const std::string& text) {
    if (text != "yes" && text != "no") throw DataError("expected yes or no, found \"" + text + "\"");
    return text == "yes";
}

// Converts "2x1" to an area that begins at the lower left corner of the object's cell. The result is relative
// to the object's centre.
Rect SizeToArea(const std::string& size) {
    Vector2 cells = ToNumberPair(size, 'x');
    return {-0.5f, -0.5f, cells.X, cells.Y};
}

Rect ToArea(const std::string& text) {
    std::size_t firstSign = text.find_first_of("+-");
    if (firstSign == std::string::npos) return SizeToArea(text);
    std::size_t secondSign = text.find_first_of("+-", firstSign + 1);
    Rect area = SizeToArea(text.substr(0, firstSign));
    if (secondSign == std::string::npos) throw DataError("\"" + text + "\" should be like 2x1+3-1");
    auto parseShift = [&](std::size_t from, std::size_t length) {
        std::string part = text.substr(from, length);
        return ToNumber(part[0] == '+' ? part.substr(1) : part);
    };
    area.X += parseShift(firstSign, secondSign - firstSign);
    area.Y += parseShift(secondSign, std::string::npos);
    return area;
}

// Null for kinds whose values aren't the names of an enum.
const EnumNames* EnumNamesFor(AttributeKind kind) {
    switch (kind) {
        case AttributeKind::Priority:
            return &NamesOf(InteractionPriorityEnum());
        case AttributeKind::Hint:
            return &NamesOf(ControlHintEnum());
        case AttributeKind::Dialog:
            return &NamesOf(DialogIdEnum());
        case AttributeKind::Thought:
            return &NamesOf(CharacterThoughtsEnum());
        case AttributeKind::Emotion:
            return &NamesOf(EmoTypeEnum());
        default:
            return nullptr;
    }
}

std::string ValueToParameter(AttributeKind kind, const std::string& value) {
    if (const EnumNames* names = EnumNamesFor(kind)) {
        const EnumNames::Entry* entry = names->Find(value);
        if (!entry) throw DataError("there is no \"" + value + "\"");
        return ParameterFormat::Write(static_cast<int>(entry->Value));
    }
    switch (kind) {
        case AttributeKind::Number:
            return ParameterFormat::Write(ToNumber(value));
        case AttributeKind::YesNo:
            return ParameterFormat::Write(ToBool(value));
        case AttributeKind::Size:
            return ParameterFormat::Write(SizeToArea(value));
        case AttributeKind::Area:
            return ParameterFormat::Write(ToArea(value));
        case AttributeKind::Point:
            return ParameterFormat::Write(ToNumberPair(value, ','));
        case AttributeKind::Color: {
            auto found = std::ranges::find(ColorNames, value);
            if (found == ColorNames.end()) throw DataError("\"" + value + "\" isn't one of the five colours");
            return ParameterFormat::Write(static_cast<int>(found - ColorNames.begin()));
        }
        default:
            break;
    }
    std::vector<Vector2> points;
    for (const std::string& point : Split(value, ';')) points.push_back(ToNumberPair(point, ','));
    return ParameterFormat::Write(Paths::Curve(std::move(points)));
}

// Converts a parameter's text to the value of an attribute. Some texts have no exact equivalent, so the
// caller must convert the value back and compare.
std::string ParameterToValue(AttributeKind kind, const std::string& text) {
    if (const EnumNames* names = EnumNamesFor(kind))
        return EnumText(*names, ParameterFormat::Parse<int>(text).value_or(0));
    switch (kind) {
        case AttributeKind::Number:
            return text;
        case AttributeKind::YesNo:
            return text == "True" ? "yes" : "no";
        case AttributeKind::Size: {
            Rect area = ParameterFormat::Parse<Rect>(text).value_or(Rect());
            return NumberText(area.Width) + "x" + NumberText(area.Height);
        }
        case AttributeKind::Area: {
            Rect area = ParameterFormat::Parse<Rect>(text).value_or(Rect());
            auto shiftText = [](float cells) { return (cells < 0 ? "" : "+") + NumberText(cells); };
            std::string size = NumberText(area.Width) + "x" + NumberText(area.Height);
            bool isUnshifted = area.X == -0.5f && area.Y == -0.5f;
            return isUnshifted ? size : size + shiftText(area.X + 0.5f) + shiftText(area.Y + 0.5f);
        }
        case AttributeKind::Point: {
            Vector2 point = ParameterFormat::Parse<Vector2>(text).value_or(Vector2());
            return NumberText(point.X) + "," + NumberText(point.Y);
        }
        case AttributeKind::Color: {
            auto index = static_cast<std::size_t>(ParameterFormat::Parse<int>(text).value_or(0));
            return std::string(ColorNames[std::min(index, ColorNames.size() - 1)]);
        }
        default:
            break;
    }
    std::string path;
    const Paths::Curve curve = ParameterFormat::Parse<Paths::Curve>(text).value_or(Paths::Curve(1));
    for (Vector2 point : curve.GetPoints())
        path += (path.empty() ? "" : ";") + NumberText(point.X) + "," + NumberText(point.Y);
    return path;
}

const Attribute* FindAttribute(const Thing* thing, std::string_view name,
                               std::string_view Attribute::*field) {
    if (!thing) return nullptr;
    auto found = std::ranges::find(thing->Attributes, name, field);
    return found == thing->Attributes.end() ? nullptr : &*found;
}

std::string WriteParameter(const std::string& name, const std::optional<std::string>& text,
                           const Thing* thing) {
    const Attribute* attribute = FindAttribute(thing, name, &Attribute::Parameter);
    if (attribute && text) {
        try {
            std::string value = ParameterToValue(attribute->Kind, *text);
            if (ValueToParameter(attribute->Kind, value) == *text)
                return std::string(attribute->Name) + "=" + value;
        } catch (const DataError&) {
            // The text is invalid for this kind, so it is written unchanged below.
        }
    }
    return Json(name).ToText() + "=" + (text ? Json(*text).ToText() : "none");
}

}  // namespace

const Thing* FindThing(std::string_view name) {
    auto found = std::ranges::find(Things(), name, &Thing::Name);
    return found == Things().end() ? nullptr : &*found;
}

int SkinAt(Vector2 position) {
    constexpr int SkinCount = 3;
    // Positions that are too far out are only rejected later, so `2 * y` could overflow an int.
    const std::int64_t x = RoundToInt(position.X), y = RoundToInt(position.Y);
    return static_cast<int>(((x + 2 * y) % SkinCount + SkinCount) % SkinCount);
}

int DefaultSkin(const Thing* thing, Vector2 position) {
    return thing && thing->SkinVaries ? SkinAt(position) : 0;
}

void SetAttribute(BasicObjectData& object, const Thing* thing, const std::string& name,
                  const std::string& value) {
    if (const Attribute* attribute = FindAttribute(thing, name, &Attribute::Name)) {
        SetParameter(object, std::string(attribute->Parameter), ValueToParameter(attribute->Kind, value));
    } else if (name == "looks" && (value == "left" || value == "right")) {
        object.FlipX = value == "left";
    } else if (name == "flip" && (value == "x" || value == "y" || value == "xy")) {
        object.FlipX = value != "y";
        object.FlipY = value != "x";
    } else if (name == "rotate") {
        object.Rotation = ToWholeNumber(value);
    } else if (name == "scale") {
        object.Scale = ToNumber(value);
    } else if (name == "skin") {
        object.SkinId = ToWholeNumber(value);
    } else if (name == "id") {
        object.Id = value;
    } else if (name == "version") {
        object.SerializedVersion = ToWholeNumber(value);
    } else if (name == "parameters" && value == "none") {
        object.Parameters.emplace();
    } else {
        throw DataError("\"" + name + "=" + value + "\" isn't valid here");
    }
}

void SetParameter(BasicObjectData& object, const std::string& name, std::optional<std::string> text) {
    if (!object.Parameters) object.Parameters.emplace();
    object.Parameters->Add(name, std::move(text));
}

std::string WriteAttributes(const BasicObjectData& object, const Thing* thing) {
    std::string text;
    auto add = [&text](const std::string& more) { text += " " + more; };
    if (object.FlipX || object.FlipY)
        add(std::string("flip=") + (object.FlipX ? "x" : "") + (object.FlipY ? "y" : ""));
    if (object.Rotation != 0) add("rotate=" + std::to_string(object.Rotation));
    if (object.Scale != 1) add("scale=" + Json(object.Scale).ToText());
    if (object.SkinId != DefaultSkin(thing, object.GridPosition))
        add("skin=" + std::to_string(object.SkinId));
    if (object.SerializedVersion != BasicObjectData::Version)
        add("version=" + std::to_string(object.SerializedVersion));
    if (!object.Parameters) return text;
    if (object.Parameters->begin() == object.Parameters->end()) add("parameters=none");
    for (const auto& [name, value] : *object.Parameters) add(WriteParameter(name, value, thing));
    return text;
}

std::string PieceNameToItemId(std::string piece) {
    std::ranges::replace(piece, ' ', '-');
    return piece;
}

std::string ItemIdToPieceName(std::string item) {
    std::ranges::replace(item, '-', ' ');
    return item;
}

}  // namespace Quarro::Drawings
