#pragma once

#include "engine/base/Vector2.h"

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// One line of a `Robot`'s script.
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
    enum class Press { DownAndUp, Down, Up };

    Kind Action = Kind::Wait;
    int Line = 0;
    // Depends on `Action`: the text to expect, wait for or type, the button to tap, the names of keys or
    // gamepad buttons, the stick, the picture's name or the request.
    std::string Text;
    // Keys and buttons are held until a line of the `StateReport` has these words, for `Seconds` at most. If
    // empty, they are simply held for `Seconds`.
    std::string AwaitedWords;
    // Points on a screen of 1280 x 720, from the upper left corner. For a stick or the wheel, `To` is how far
    // it moves; for `size`, the screen's new size.
    Vector2 From;
    Vector2 To;
    double Seconds = 0;
    int Finger = 1;
    // For `fumble`: how many random steps it takes, and the seed that chooses them.
    int Count = 0;
    int Seed = 0;
    // Only for keys and buttons.
    Press PressMode = Press::DownAndUp;
};

// Thrown for an invalid line. The message says which line it is, and what is wrong.
class RobotScriptError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Reads a script with one step per line:
//   wait SECONDS                 lets the game run
//   until TEXT [within SECONDS]  waits until a line of the state has these words (see StateReport.h), 30 s at
//                                most by default. Here and below, "not TEXT" means that no line has TEXT
//   expect TEXT                  a line of the state must have these words now; a replay checks it again
//   tap X Y                      touches a point
//   tap NAME                     touches the button of that name: "tap CloseButton"; with more of its path,
//                                if there are several: "tap Settings/CloseButton"
//   drag X1 Y1 X2 Y2 SECONDS     drags a finger from one point to another
//   finger N X Y [SECONDS]       puts finger N down at a point, where it stays until `lift N`. If it is down
//                                already, drags it there. The script doesn't wait for the drag, so that
//                                several fingers can move together: add a `wait` after the last one
//   lift N                       lifts finger N
//   key NAME... [SECONDS]        presses a key, or several together, for a moment by default
//   key NAME... until TEXT [within SECONDS]   holds the keys until a line of the state has these words
//   pad BUTTON... [SECONDS]      the same for buttons of the gamepad
//   press key NAME...            holds keys until `release key NAME...`; also `press pad BUTTON...`
//   stick left X Y               moves the gamepad's left stick, where X and Y go from -1 to 1; it stays
//                                there. The same for `stick right X Y`
//   wheel X Y NOTCHES            turns the mouse's wheel at a point; positive NOTCHES turn it up
//   type TEXT                    types a text; fails if no text field is being edited
//   size WIDTH HEIGHT            changes the size of the screen
//   texts                        lists texts on the screen that can't be read on a TV, a phone or a tablet
//                                (see TextCheck.h). If there are any, the script goes on, but fails in the
//                                end
//   shot NAME                    writes the picture NAME.png
//   state                        prints the state
//   ask REQUEST                  has the game do something that players can't: "ask scene MapScene"
//   fumble COUNT SEED            takes COUNT random steps: taps, drags, keys and pauses; SEED chooses them
//   for NAME in VALUE...         repeats the lines up to `end` for each value, which they can use as $NAME
// Empty lines and everything after a # are ignored; a text "in quotes" is taken as it is.
std::vector<RobotStep> ParseRobotScript(std::string_view script);

}  // namespace Engine
