#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/input/InputEvent.h"
#include "engine/scene/RunStart.h"

#include <charconv>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

// The format of a recorded run: a `.play` file. It begins with a header:
//   play 1                       the format's version
//   seed NUMBER                  the seed of all random numbers
//   date DATE                    the game's date at the start
//   size WIDTH HEIGHT            the size of the window
// Then there is one line for each event:
//   frame SECONDS [x COUNT]      a frame passes, or several of the same length
//   input KIND ...               a device reports something before the next frame
//   ask REQUEST                  a request that only scripts can make
//   size WIDTH HEIGHT            the window changes size
//   state HASH                   the hash of the run's state; then the changes since the previous `state`:
//     + NAME = VALUE           a value that is new or has changed
//     - NAME                   a value that is gone
namespace PlayFile {

constexpr int Version = 1;

// Thrown for a line that makes no sense.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

struct Header {
    RunStart Start;
    Vector2Int Size;
};
std::string HeaderText(const Header& header);
// Reads the header and removes it from the text.
Header TakeHeader(std::string_view& text);

// Removes the next line from the text, and returns it without the line break.
std::string_view TakeLine(std::string_view& text);
// Removes the part before the next space from the line, and returns it.
std::string_view TakeWord(std::string_view& line);

std::string InputText(const InputEvent& event);
// Calls `receive` with the event, which is only valid during that call.
void ReadInput(std::string_view line, const std::function<void(const InputEvent&)>& receive);

// The shortest text that reads back as exactly the same number.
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
