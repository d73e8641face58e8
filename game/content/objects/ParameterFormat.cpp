/*
 * Converts parameter values to text and back. Numbers and bools are read by the parsers of
 * `RemoteVariables`, while points, rectangles and curves are stored as JSON and share `ParseJson`.
 * That function turns any exception into a logged message and an empty result, so callers only
 * have to check for none.
 */
#include "game/content/objects/ParameterFormat.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Rect.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "game/content/objects/Curve.h"
#include "game/services/variables/ValueParsers.h"

#include <cmath>
#include <utility>

namespace Quarro::ParameterFormat {

namespace {

using CornerAndSize = std::pair<Vector2, Vector2>;

// Positions in a level must be finite.
void RequireFinite(Vector2 value) {
    // Thrown inside the `try` of `ParseJson`, so a point that isn't finite ends up as none, just
    // like malformed JSON.
    if (!std::isfinite(value.X) || !std::isfinite(value.Y)) throw DataError("a point isn't finite");
}
void RequireFinite(const CornerAndSize& value) {
    RequireFinite(value.first);
    RequireFinite(value.second);
}
// Nothing to do: `Curve::AfterRead` has already checked the points.
void RequireFinite(const Paths::Curve&) {}

// `T` needs an overload of `RequireFinite`, which is chosen by the type of the value read.
template <class T>
std::optional<T> ParseJson(std::string_view text) {
    try {
        T value = FromJson<T>(Json::Parse(text));
        RequireFinite(value);
        return value;
    } catch (...) {
        // Only the first 200 characters are logged, since the text of a curve can be long.
        Log::Exception("reading the parameter " + std::string(text.substr(0, 200)), std::current_exception());
        return std::nullopt;
    }
}

}  // namespace

std::string Write(int value) { return std::to_string(value); }
std::string Write(float value) { return NumberText(value); }
std::string Write(bool value) { return value ? "True" : "False"; }
std::string Write(Vector2 value) { return ToJson(value).ToText(); }
// Must match `Parse<Rect>`, which expects the corner first and the size second, not two opposite
// corners.
std::string Write(const Rect& value) { return ToJson(CornerAndSize(value.Min(), value.Size())).ToText(); }
std::string Write(const Paths::Curve& value) { return ToJson(value).ToText(); }

template <>
std::optional<int> Parse(std::string_view text) {
    return RemoteVariables::TryParseIntValue(text);
}
template <>
std::optional<float> Parse(std::string_view text) {
    return RemoteVariables::TryParseFloatValue(text);
}
template <>
std::optional<bool> Parse(std::string_view text) {
    return RemoteVariables::TryParseBoolValue(text);
}
template <>
std::optional<Vector2> Parse(std::string_view text) {
    return ParseJson<Vector2>(text);
}
template <>
std::optional<Rect> Parse(std::string_view text) {
    std::optional<CornerAndSize> parsed = ParseJson<CornerAndSize>(text);
    if (!parsed) return std::nullopt;
    // Item1 (1, 2) and Item2 (3, 4) give a rectangle with its corner at (1, 2), a width of 3 and a
    // height of 4.
    return Rect{parsed->first.X, parsed->first.Y, parsed->second.X, parsed->second.Y};
}
template <>
std::optional<Paths::Curve> Parse(std::string_view text) {
    std::optional<Paths::Curve> curve = ParseJson<Paths::Curve>(text);
    // Recalculates the length, since the stored one may be wrong.
    if (curve) curve->SetPoints(curve->GetPoints());
    return curve;
}

}  // namespace Quarro::ParameterFormat
