#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

#include <array>

namespace Engine {
class UiLabel;
class UiLine;
}  // namespace Engine

namespace Quarro {

// Draws the frame rates of the last 50 seconds as a graph, and shows the latest one as text. Uses the
// `UiLine` and the `UiLabel` among its children.
class FpsGraph : public ComponentOf<FpsGraph, UiElement> {
public:
    void LogFps(float fps);

    void OnStarted() override;
    void OnFrame() override;

private:
    static constexpr int LogSize = 50;
    static constexpr float IntervalSeconds = 1;
    // The highest frame rate, or `TargetFrameRate` if none is higher, is drawn at this fraction of the
    // graph's height.
    static constexpr float MaxLineHeightFraction = 0.75f;
    static constexpr float TargetFrameRate = 60;

    // The number of frames in each of the last `LogSize` seconds, the oldest first. Shared by all graphs.
    static std::array<float, LogSize> _fpsLog;

    UiLabel* _fpsText = nullptr;
    UiLine* _graph = nullptr;
    int _framesPerInterval = 0;
    float _timeLeft = IntervalSeconds;
};

}  // namespace Quarro
