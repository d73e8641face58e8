/*
 * Gives each typed parameter its two linked forms: a text that can be saved and a typed property.
 * The constructors hand the text to the base class and then call `KeepInSync`, which subscribes
 * the two properties to each other. From then on a change to one passes through `ParameterFormat`
 * to the other.
 */
#include "game/content/objects/ObjectParameterKinds.h"

#include "game/content/objects/ParameterFormat.h"

namespace Quarro {

namespace {

// Keeps the text and the value in sync. The value is first read from the text, which is then rewritten in its
// standard form.
template <class T>
void KeepInSync(Property<std::string>& text, Property<T>& value, Disposables& binding) {
    // True for points, rectangles and curves, false for int, float and bool. Empty text therefore
    // leaves a point alone, but still goes to `Parse` for an int.
    constexpr bool isJson = std::is_class_v<T>;
    constexpr bool keepsOldValue = std::is_same_v<T, Paths::Curve>;
    // The text has to be subscribed first. The other way round, the value's initial content would
    // replace the text before it was read.
    binding.Add(text.Subscribe([&value](const std::string& newText) {
        if (isJson && newText.empty()) return;
        // With an int value of 5, the text "abc" sets the value to 0, and the second subscription
        // then changes the text to "0".
        if (std::optional<T> parsed = ParameterFormat::Parse<T>(newText))
            value.Set(std::move(*parsed));
        else if (!keepsOldValue)
            value.Set(T());
    }));
    binding.Add(value.Subscribe([&text](const T& newValue) { text.Set(ParameterFormat::Write(newValue)); }));
}

}  // namespace

// `T` is only the parameter type of `Serialize`, so it can be a const reference, as for curves.
// `KeepInSync` deduces its own type from the property.
#define PARAMETER_KIND(Class, Value, T)                                                                     \
    Class::Class(std::string name, std::string text, std::optional<ObjectParameterConstraints> constraints, \
                 bool isSerialized)                                                                         \
        : ObjectParameter(std::move(name), std::move(text), std::move(constraints), isSerialized) {         \
        KeepInSync(StringValue, Value, _binding);                                                           \
    }                                                                                                       \
    std::string Class::Serialize(T value) { return ParameterFormat::Write(value); }

PARAMETER_KIND(IntObjectParameter, IntValue, int)
PARAMETER_KIND(FloatObjectParameter, FloatValue, float)
PARAMETER_KIND(BoolObjectParameter, BoolValue, bool)
PARAMETER_KIND(PointObjectParameter, PointValue, Vector2)
PARAMETER_KIND(CurveObjectParameter, CurveValue, const Paths::Curve&)

RectObjectParameter::RectObjectParameter(std::string name, std::string text,
                                         std::optional<ObjectParameterConstraints> constraints,
                                         bool isSerialized)
    : ObjectParameter(std::move(name), std::move(text), std::move(constraints), isSerialized),
      RectValue(_ownValue) {
    // `RectValue` was bound to `_ownValue` before that member was constructed. Using it is fine
    // here, since all members exist once the body runs.
    KeepInSync(StringValue, RectValue, _binding);
}

// The text is made from the caller's value, so the first read in `KeepInSync` gives that value
// back instead of replacing it with zeros.
RectObjectParameter::RectObjectParameter(std::string name, Property<Rect>& value,
                                         std::optional<ObjectParameterConstraints> constraints,
                                         bool isSerialized)
    : ObjectParameter(std::move(name), Serialize(value.Value()), std::move(constraints), isSerialized),
      RectValue(value) {
    KeepInSync(StringValue, RectValue, _binding);
}

std::string RectObjectParameter::Serialize(const Rect& value) { return ParameterFormat::Write(value); }

}  // namespace Quarro
