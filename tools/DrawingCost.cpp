#include "tools/DrawingCost.h"

#include "engine/graphics/Renderer.h"
#include "engine/run/FrameRunner.h"
#include "engine/scene/Loop.h"

#include <algorithm>
#include <cstdio>
#include <ctime>

#include <epoxy/gl.h>

namespace Engine {

namespace {

constexpr int FramesBetweenDraws = 120;
// Each frame is drawn several times, as drawing it once is too quick to measure accurately.
constexpr int DrawsPerMeasurement = 4;

double ProcessCpuSeconds() {
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

// Returns how often each pixel was painted on average. `picture` must be taken with `ShowsOverdraw`, which
// stores the count as each pixel's blue value.
double AverageOverdraw(const Bitmap& picture) {
    double sum = 0;
    for (std::size_t blueIndex = 2; blueIndex < picture.Pixels.size(); blueIndex += 4)
        sum += picture.Pixels[blueIndex];
    return sum / static_cast<double>(picture.Pixels.size() / 4);
}

}  // namespace

DrawingCost::DrawingCost(FrameRunner& runner, Loop& loop) : _runner(runner), _loop(loop) {
    _loop.SetDrawsFrames(false);
    _frameEnded = runner.FrameEnded.Subscribe([this](double) {
        if (++_frame % FramesBetweenDraws == 0) MeasureFrame();
    });
}

void DrawingCost::MeasureFrame() {
    Renderer::ShowsOverdraw = true;
    _overdraw.push_back(AverageOverdraw(_runner.TakeScreenshot()));
    Renderer::ShowsOverdraw = false;
    // The screenshot has loaded all art. Draw once more before measuring, in case the usual shaders aren't
    // compiled yet.
    _loop.DrawLastFrame();
    glFinish();
    const double secondsBefore = ProcessCpuSeconds();
    for (int i = 0; i < DrawsPerMeasurement; ++i) {
        _loop.DrawLastFrame();
        glFinish();
    }
    _drawMilliseconds.push_back((ProcessCpuSeconds() - secondsBefore) * 1000 / DrawsPerMeasurement);
}

void DrawingCost::Print() {
    if (_overdraw.empty()) return;
    std::ranges::sort(_drawMilliseconds);
    std::ranges::sort(_overdraw);
    const std::size_t middle = _overdraw.size() / 2;
    std::printf(
        "  drawn: %.0f ms of all cores together, %.0f at most; each pixel is painted %.1f times, %.1f at "
        "most\n",
        _drawMilliseconds[middle], _drawMilliseconds.back(), _overdraw[middle], _overdraw.back());
}

}  // namespace Engine
