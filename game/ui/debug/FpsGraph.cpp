/*
 * Counts frames over intervals of real time. When an interval ends, `OnFrame` hands the count to
 * `LogFps`, which adds it to the shared log, updates the text and redraws the line. Either child
 * may be absent.
 */
#include "game/ui/debug/FpsGraph.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLabel.h"
#include "engine/ui/UiLine.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(FpsGraph);

std::array<float, FpsGraph::LogSize> FpsGraph::_fpsLog{};

void FpsGraph::OnStarted() {
    _fpsText = Object().GetBelow<UiLabel>();
    _graph = Object().GetBelow<UiLine>();
    if (_graph) _graph->Points.resize(LogSize);
}

void FpsGraph::OnFrame() {
    _timeLeft -= Clocks::Current().Delta(TimeKind::Real);
    ++_framesPerInterval;
    if (_timeLeft > 0) return;
    // The count equals the frames per second only because an interval lasts one second.
    LogFps(static_cast<float>(_framesPerInterval));
    _framesPerInterval = 0;
    _timeLeft = IntervalSeconds;
}

void FpsGraph::LogFps(float fps) {
    if (_fpsText) _fpsText->SetText("FPS: " + std::to_string(std::lround(fps)));
    // Rotating moves the oldest value to the end, where the next line overwrites it.
    std::ranges::rotate(_fpsLog, _fpsLog.begin() + 1);
    _fpsLog.back() = fps;
    if (!_graph) return;
    // If no logged value is above 60, the top is 60 / 0.75 = 80, so 60 is drawn at 60 / 80 = 0.75
    // of the height.
    float topFrameRate = std::max(TargetFrameRate, std::ranges::max(_fpsLog)) / MaxLineHeightFraction;
    Rect area = _graph->Area().LocalBounds();
    for (std::size_t i = 0; i < LogSize; ++i) {
        Vector2 point{static_cast<float>(i) / (LogSize - 1), _fpsLog[i] / topFrameRate};
        _graph->Points[i] = area.Min() + point * area.Size();
    }
}

}  // namespace Quarro
