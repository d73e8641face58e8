#pragma once

#include "engine/flow/Subscription.h"

#include <vector>

namespace Engine {

class FrameRunner;
class Loop;

// Measures the cost of drawing while the game runs. Only one frame is drawn every two seconds or so. `Print`
// reports how much processor time that took on all cores together, and how often each pixel was painted. With
// software rendering, the processor time tells how hard a phone's graphics chip would have to work.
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
