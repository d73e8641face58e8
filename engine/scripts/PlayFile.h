#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/input/InputEvent.h"
#include "engine/scene/Beginning.h"

#include <charconv>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

// How a recorded play is written down: a `.play` file, a text with a line for each thing that happens.
//   play 1, seed, date, size     how it begins
//   frame SECONDS [x COUNT]      a frame passes, or several of the same length
//   input KIND ...               a device tells something before the next frame
//   ask REQUEST                  what only scripts can ask for
//   size WIDTH HEIGHT            the window has another size
//   state HASH                   what decides the play now; below it what is new since the last state:
//     + NAME = VALUE
//     - NAME
namespace PlayFile {

constexpr int Version = 1;

// A line that makes no sense.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

struct Header {
    Engine::Beginning Beginning;
    Vector2Int Size;
};
std::string HeaderText(const Header& header);
// Takes it off the text.
Header ReadHeader(std::string_view& text);

// The next line without its end, taken off the text.
std::string_view TakeLine(std::string_view& text);
// The part before the next space, taken off the line.
std::string_view TakeWord(std::string_view& line);

std::string InputText(const InputEvent& event);
// The event is good during the call only.
void ReadInput(std::string_view line, const std::function<void(const InputEvent&)>& take);

// As short as a number can be to come back to the last bit.
template <class T>
requires std::is_arithmetic_v<T> std::string NumberText(T number) {
    char text[32];
    return {text, std::to_chars(text, text + sizeof text, number).ptr};
}
inline std::string NumberText(Vector2 point) { return NumberText(point.X) + " " + NumberText(point.Y); }

template <class T>
T ReadNumber(std::string_view text) {
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw Error("\"" + std::string(text) + "\" should be a number");
    return number;
}

}  // namespace PlayFile

}  // namespace Engine
