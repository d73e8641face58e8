#pragma once

#include "engine/flow/Subscription.h"

#include <vector>

namespace Engine {

class FrameRunner;
class Loop;

// Draws a frame of a play now and then, and says what that takes of all cores together, and how often each
// pixel is painted. Where the processor draws, that is what a phone's graphics card feels as heat.
class DrawnFrames {
public:
    DrawnFrames(FrameRunner& runner, Loop& loop);

    void Print();

private:
    void Draw();

    FrameRunner& _runner;
    Loop& _loop;
    int _frame = 0;
    std::vector<double> _milliseconds;
    std::vector<double> _layers;
    Subscription _passed;
};

}  // namespace Engine
