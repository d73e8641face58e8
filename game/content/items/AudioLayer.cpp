/*
 * Registers the lists of ambient sounds and music as one asset type, which worlds and stages share
 * through aliases.
 */
#include "game/content/items/AudioLayer.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(AudioLayer, "sound/layers");

void AudioLayer::Describe(Description<AudioLayer>& fields) {
    fields.Add("Ambient", &AudioLayer::Ambient).Add("Music", &AudioLayer::Music);
}

}  // namespace Quarro
