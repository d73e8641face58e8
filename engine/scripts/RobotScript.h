#pragma once

#include "engine/base/Vector2.h"

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// One line of a robot's script.
struct RobotStep {
    enum class Kind {
        Wait,
        Until,
        Expect,
        Tap,
        Drag,
        Finger,
        Lift,
        Key,
        Pad,
        Stick,
        Wheel,
        Type,
        Size,
        Texts,
        Shot,
        State,
        Ask,
        Fumble
    };
    // What a key or button does: goes down and up, or only one of them.
    enum class Press { Moment, Down, Up };

    Kind What = Kind::Wait;
    int Line = 0;
    // The text to wait for or to type, the key, the button, the stick, the picture's name or the request.
    std::string Text;
    // Keys and buttons are held until the state has these words, if there are any.
    std::string Awaited;
    // In a picture of 1280 x 720, from the upper left corner; of a stick or the wheel, how far; of the
    // screen, its size.
    Vector2 From;
    Vector2 To;
    double Seconds = 0;
    int Finger = 1;
    // How often, and which of all ways to do it.
    int Count = 0;
    int Seed = 0;
    Press How = Press::Moment;
};

// A line that makes no sense: says which and why.
class RobotScriptError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Reads a script, a step a line:
//   wait SECONDS                 lets the game go on
//   until TEXT [within SECONDS]  goes on until a line of the state has these words, at most 30 s unless told;
//                                "until not TEXT" until none has them, and so wherever a state is named
//   expect TEXT                  a line of the state has these words now; a recorded play ends with them
//   tap X Y                      touches a point
//   tap NAME                     touches the button of that name: "tap CloseButton"; with more of its path,
//                                if there are several: "tap Settings/CloseButton"
//   drag X1 Y1 X2 Y2 SECONDS     draws a finger from one point to another
//   finger N X Y [SECONDS]       puts finger N there, or draws it there from where it is; it stays down. The
//                                script goes on at once, so that several can move together: wait for them
//   lift N                       takes it away
//   key NAME... [SECONDS]        presses a key, or several together, for a moment unless told
//   key NAME... until TEXT [within SECONDS]   presses it until a line of the state has these words
//   pad BUTTON... [SECONDS]      the same for buttons of the gamepad
//   press key NAME...            holds them down until `release key NAME...`; so with `press pad BUTTON...`
//   stick left X Y               moves a stick of the gamepad, left or right, from -1 to 1; it stays there
//   wheel X Y NOTCHES            turns the mouse's wheel at a point, up if positive
//   type TEXT                    types it, where the game asks for a text
//   size WIDTH HEIGHT            the screen has another size
//   texts                        tells which texts players can't read now, on a TV, a phone or a tablet (see
//                                TextCheck.h); if there are any, the script goes on, but fails in the end
//   shot NAME                    writes the picture NAME.png
//   state                        prints the state
//   ask REQUEST                  has the game do what players can't: "ask scene MapScene"
//   fumble COUNT SEED            does so many things by chance, most often with what can be touched; each
//                                seed does others
//   for NAME in VALUE...         what follows up to `end` is done for each value, which stands there as $NAME
// Empty lines and what follows a # do not count; "in quotes" a text is taken as it is.
std::vector<RobotStep> ParseRobotScript(std::string_view script);

}  // namespace Engine
