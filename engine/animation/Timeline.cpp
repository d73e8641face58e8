#include "engine/animation/Timeline.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Engine {

REGISTER_ASSET(Timeline, "story/timelines");

void TimelineClip::Describe(Description<TimelineClip>& fields) {
    fields.Add("Start", &TimelineClip::Start).Add("Length", &TimelineClip::Length);
}

void TimelineTrack::Describe(Description<TimelineTrack>& fields) {
    fields.Add("Object", &TimelineTrack::Object);
}

void Timeline::Describe(Description<Timeline>& fields) {
    fields.Require("Length", &Timeline::Length).Require("Tracks", &Timeline::Tracks);
}

int TimelineInput::FirstPlaying(const std::vector<TimelineInput>& inputs) {
    auto playing = std::ranges::find_if(inputs, &TimelineInput::IsPlaying);
    return playing == inputs.end() ? None : static_cast<int>(playing - inputs.begin());
}

void TimelineTrack::FindInputs(double time, std::vector<TimelineInput>& inputs) const {
    inputs.assign(ClipCount(), {});
    for (std::size_t i = 0; i < inputs.size(); ++i) {
        const TimelineClip& clip = Clip(i);
        if (!clip.Has(time)) continue;
        double weight = 1;
        if (i > 0 && Clip(i - 1).End() > clip.Start)
            weight = std::min(weight, (time - clip.Start) / (Clip(i - 1).End() - clip.Start));
        if (i + 1 < inputs.size() && Clip(i + 1).Start < clip.End())
            weight = std::min(weight, (clip.End() - time) / (clip.End() - Clip(i + 1).Start));
        inputs[i] = {true, time - clip.Start, static_cast<float>(weight)};
    }
}

}  // namespace Engine
