#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

#include <array>

namespace Engine {
class UiLabel;
class UiLine;
}  // namespace Engine

namespace Quarro {

// Shows how many frames each of the last seconds had, in a line graph and a label among its children.
class FpsGraph : public ComponentOf<FpsGraph, UiElement> {
public:
    void LogFps(float fps);

    void OnStarted() override;
    void OnFrame() override;

private:
    static constexpr int LogSize = 50;
    static constexpr float Interval = 1;
    // The highest value lies at most this high in the graph, as a share of its height.
    static constexpr float MaxFpsLinePos = 0.75f;
    static constexpr float TargetFrameRate = 60;

    // The oldest first. Shared by all graphs.
    static std::array<float, LogSize> _fpsLog;

    UiLabel* _fpsText = nullptr;
    UiLine* _graph = nullptr;
    int _framesPerInterval = 0;
    float _timeLeft = Interval;
};

}  // namespace Quarro
