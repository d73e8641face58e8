#pragma once

#include "game/Namespaces.h"

#include <optional>
#include <string>
#include <string_view>

namespace Engine {
struct Rect;
struct Vector2;
}  // namespace Engine

namespace Quarro::Paths {
class Curve;
}

// Converts parameter values to the texts that are saved with placed objects, and back. Such texts are 12,
// 0.1, True or {"x":3.0,"y":-1.5}. `Parse` also accepts numbers as people type them, such as "1,000": see
// `ValueParsers.h`.
namespace Quarro::ParameterFormat {

std::string Write(int value);
std::string Write(float value);
std::string Write(bool value);
std::string Write(Vector2 value);
// Writes the lower left corner and the size: {"Item1":{"x":1.0,"y":2.0},"Item2":{"x":3.0,"y":4.0}}.
std::string Write(const Rect& value);
std::string Write(const Paths::Curve& value);

// Returns none if the text isn't a value of this type. For points, rectangles and curves, this is
// also logged.
template <class T>
std::optional<T> Parse(std::string_view text);

}  // namespace Quarro::ParameterFormat
