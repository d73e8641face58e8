/*
 * Registers the sound asset of videos and describes the fields of the asset and its subtitles for
 * reading.
 */
#include "game/story/video/AudioItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(AudioItem, "story/videos/audio");

void SubtitleLine::Describe(Description<SubtitleLine>& fields) {
    // Only the key is marked as required. By the struct's defaults, a subtitle runs from 0 to 5
    // seconds.
    fields.Require("TranslationKey", &SubtitleLine::TranslationKey)
        .Add("StartTime", &SubtitleLine::StartTime)
        .Add("Duration", &SubtitleLine::Duration);
}

void AudioItem::Describe(Description<AudioItem>& fields) {
    fields.Add("ClipRef", &AudioItem::ClipRef)
        .Add("MusicRef", &AudioItem::MusicRef)
        .Add("Subtitles", &AudioItem::Subtitles);
}

}  // namespace Quarro
