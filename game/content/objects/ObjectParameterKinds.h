#pragma once

#include "engine/base/Rect.h"
#include "game/content/objects/Curve.h"
#include "game/content/objects/ObjectParameter.h"

namespace Quarro {

// Parameters with typed values. Invalid text resets the value to 0, False, or a point or rectangle of zeros.
// A curve keeps its value instead, and so do points and rectangles if the text is empty.
//
// The constructor rewrites the text in its standard form. After that, the text is only rewritten when the
// value changes.

class IntObjectParameter : public ObjectParameter {
public:
    IntObjectParameter(std::string name, std::string text,
                       std::optional<ObjectParameterConstraints> constraints = {}, bool isSerialized = true);
    static std::string Serialize(int value);

    Property<int> IntValue;
};

class FloatObjectParameter : public ObjectParameter {
public:
    FloatObjectParameter(std::string name, std::string text,
                         std::optional<ObjectParameterConstraints> constraints = {},
                         bool isSerialized = true);
    static std::string Serialize(float value);

    Property<float> FloatValue;
};

class BoolObjectParameter : public ObjectParameter {
public:
    BoolObjectParameter(std::string name, std::string text,
                        std::optional<ObjectParameterConstraints> constraints = {}, bool isSerialized = true);
    static std::string Serialize(bool value);

    Property<bool> BoolValue;
};

// An enum value, stored as its number. Always written to the level.
class EnumObjectParameter : public IntObjectParameter {
public:
    EnumObjectParameter(std::string name, std::string text, const EnumNames& enumType,
                        std::optional<ObjectParameterConstraints> constraints = {})
        : IntObjectParameter(std::move(name), std::move(text), std::move(constraints)), EnumType(enumType) {}

    const EnumNames& EnumType;
};

template <NamedEnum E>
class EnumObjectParameterOf : public EnumObjectParameter {
public:
    EnumObjectParameterOf(std::string name, std::string text,
                          std::optional<ObjectParameterConstraints> constraints = {})
        : EnumObjectParameter(std::move(name), std::move(text), NamesOf(E{}), std::move(constraints)) {}

    E EnumValue() const { return static_cast<E>(IntValue.Value()); }
};

class StringObjectParameter : public ObjectParameter {
public:
    using ObjectParameter::ObjectParameter;
};

class PointObjectParameter : public ObjectParameter {
public:
    PointObjectParameter(std::string name, std::string text,
                         std::optional<ObjectParameterConstraints> constraints = {},
                         bool isSerialized = true);
    static std::string Serialize(Vector2 value);

    Property<Vector2> PointValue;
};

class RectObjectParameter : public ObjectParameter {
public:
    RectObjectParameter(std::string name, std::string text,
                        std::optional<ObjectParameterConstraints> constraints = {}, bool isSerialized = true);
    // Keeps a property of the caller and the parameter's text in sync. The property must outlive the
    // parameter.
    RectObjectParameter(std::string name, Property<Rect>& value,
                        std::optional<ObjectParameterConstraints> constraints = {}, bool isSerialized = true);
    static std::string Serialize(const Rect& value);

    Property<Rect>& RectValue;

private:
    Property<Rect> _ownValue;
};

// The path of a moving object. Invalid text leaves the path as it is.
class CurveObjectParameter : public ObjectParameter {
public:
    CurveObjectParameter(std::string name, std::string text,
                         std::optional<ObjectParameterConstraints> constraints = {},
                         bool isSerialized = true);
    static std::string Serialize(const Paths::Curve& value);

    Property<Paths::Curve> CurveValue{Paths::Curve(2)};
};

}  // namespace Quarro
