#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

#include <array>

namespace Engine {
class UiLabel;
class UiLine;
}  // namespace Engine

namespace Quarro {

// How many frames each of the last seconds had, on a line and a label below it.
class FpsGraph : public ComponentOf<FpsGraph, UiElement> {
public:
    void LogFps(float fps);

    void OnStarted() override;
    void OnFrame() override;

private:
    static constexpr int LogSize = 50;
    static constexpr float Interval = 1;
    // The highest value lies no higher in the graph.
    static constexpr float MaxFpsLinePos = 0.75f;
    static constexpr float TargetFrameRate = 60;

    // The oldest first; all graphs show the same.
    static std::array<float, LogSize> _fpsLog;

    UiLabel* _fpsText = nullptr;
    UiLine* _graph = nullptr;
    int _framesPerInterval = 0;
    float _timeLeft = Interval;
};

}  // namespace Quarro
