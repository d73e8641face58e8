#pragma once

#include "engine/base/Vector2.h"

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// One line of a robot's script.
struct RobotStep {
    enum class Kind { Wait, Until, Tap, Drag, Key, Pad, Shot, State, Ask };

    Kind What = Kind::Wait;
    int Line = 0;
    // The text to wait for, the key, the button, the picture's name or the request.
    std::string Text;
    // In a picture of 1280 x 720, from the upper left corner.
    Vector2 From;
    Vector2 To;
    double Seconds = 0;
};

// A line that makes no sense: says which and why.
class RobotScriptError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Reads a script, a step a line:
//   wait SECONDS                 lets the game go on
//   until TEXT [SECONDS]         goes on until a line of the state contains TEXT, at most 30 s unless told;
//                                "in quotes" where TEXT itself ends in a number
//   tap X Y                      touches a point
//   drag X1 Y1 X2 Y2 SECONDS     draws a finger from one point to another
//   key NAME... [SECONDS]        presses a key, or several together, for a moment unless told
//   pad BUTTON... [SECONDS]      the same for buttons of the gamepad
//   shot NAME                    writes the picture NAME.png
//   state                        prints the state
//   ask REQUEST                  has the game do what players can't: "ask scene MapScene"
// Empty lines and what follows a # do not count.
std::vector<RobotStep> ParseRobotScript(std::string_view script);

}  // namespace Engine
