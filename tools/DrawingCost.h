#pragma once

#include "engine/flow/Subscription.h"

#include <vector>

namespace Engine {

class FrameRunner;
class Loop;

// Draws a frame of a run every two seconds or so. Reports how much processor time that takes on all cores
// together, and how often each pixel is painted. With software rendering, the processor time tells how hard a
// phone's graphics chip would have to work.
class DrawingCost {
public:
    DrawingCost(FrameRunner& runner, Loop& loop);

    void Print();

private:
    void MeasureFrame();

    FrameRunner& _runner;
    Loop& _loop;
    int _frame = 0;
    std::vector<double> _drawMilliseconds;
    std::vector<double> _overdraw;
    Subscription _frameEnded;
};

}  // namespace Engine
