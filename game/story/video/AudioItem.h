#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/data/AssetField.h"
#include "game/Namespaces.h"

namespace Quarro {

// A subtitle. Times are in seconds; `StartTime` counts from the start of the video.
struct SubtitleLine {
    static void Describe(Description<SubtitleLine>& fields);

    float EndTime() const { return StartTime + Duration; }

    std::string TranslationKey;
    float StartTime = 0;
    float Duration = 5;
};

// The sound and the subtitles of a video.
struct AudioItem {
    static void Describe(Description<AudioItem>& fields);

    AssetRef<AudioClip> ClipRef;
    // The music, separate from the other sound because players can switch off either.
    AssetRef<AudioClip> MusicRef;
    // Ordered by their start times.
    std::vector<SubtitleLine> Subtitles;
};

}  // namespace Quarro
