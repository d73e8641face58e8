#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/data/AssetField.h"
#include "game/Namespaces.h"

namespace Quarro {

// A line to be read for a while, in seconds from the video's start.
struct SubtitleLine {
    static void Describe(Description<SubtitleLine>& fields);

    float EndTime() const { return StartTime + Duration; }

    std::string TranslationKey;
    float StartTime = 0;
    float Duration = 5;
};

// What is heard beside a video, and what can be read of it.
struct AudioItem {
    static void Describe(Description<AudioItem>& fields);

    AssetRef<AudioClip> ClipRef;
    // Apart from it, since players can switch off either.
    AssetRef<AudioClip> MusicRef;
    // In the order of their starts.
    std::vector<SubtitleLine> Subtitles;
};

}  // namespace Quarro
