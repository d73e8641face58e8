#pragma once

#include "engine/data/AssetField.h"
#include "game/app/values/CharacterEnum.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {
class AudioClip;
class Sprite;
}  // namespace Engine

namespace Quarro {

// How somebody in the story looks and sounds.
struct CharacterItem {
    struct EmotionData {
        static void Describe(Description<EmotionData>& fields);

        CharacterEmotionEnum Emotion = CharacterEmotionEnum::Normal;
        AssetRef<Sprite> SpriteRef;
        // Any of them as a line begins.
        std::vector<AssetRef<AudioClip>> Voices;
    };
    static void Describe(Description<CharacterItem>& fields);

    CharacterEnum Id = CharacterEnum::Pelko;
    // Where he stands when he asks something, and where his letters lie.
    DisplayTypeEnum DisplayType = DisplayTypeEnum::Left;
    // Of whom letters come: his face, and the key of his name.
    AssetRef<Sprite> MessengerChannelIcon;
    std::string MessengerChannelTitle;
    std::vector<EmotionData> Emotions;

    // Null if he has no such feeling.
    const EmotionData* Find(CharacterEmotionEnum emotion) const;
    // Empty if he has no such face.
    AssetRef<Sprite> GetSpriteRefByEmotion(CharacterEmotionEnum emotion) const;

private:
    // For those who write the story.
    std::string _description;
};

}  // namespace Quarro
