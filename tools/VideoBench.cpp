// The average time to decode a picture of the opening film, which has 750.

#include "engine/video/VideoDecoder.h"

#include <benchmark/benchmark.h>

using namespace Engine;

static void DecodePicture(benchmark::State& state) {
    std::shared_ptr<VideoClip> film = VideoClip::Read("assets/video/Opening.webm");
    auto decoder = std::make_unique<VideoDecoder>(film);
    VideoPicture picture;
    double seconds = 0;
    for (auto _ : state) {
        if (decoder->Next(0, picture, seconds)) continue;
        decoder = std::make_unique<VideoDecoder>(film);
        decoder->Next(0, picture, seconds);
    }
}
BENCHMARK(DecodePicture)->Unit(benchmark::kMillisecond)->Iterations(750);
