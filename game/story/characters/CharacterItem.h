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
        // One of them plays when a line begins.
        std::vector<AssetRef<AudioClip>> Voices;
    };
    static void Describe(Description<CharacterItem>& fields);

    CharacterEnum Id = CharacterEnum::Pelko;
    // The side he speaks from by default, and the side of his letters.
    DisplayTypeEnum DisplayType = DisplayTypeEnum::Left;
    // His face above his letters.
    AssetRef<Sprite> MessengerChannelIcon;
    // The translation key of his name above his letters.
    std::string MessengerChannelTitle;
    std::vector<EmotionData> Emotions;

    // Null if he doesn't have this emotion.
    const EmotionData* Find(CharacterEmotionEnum emotion) const;
    // Empty if he doesn't have this emotion.
    AssetRef<Sprite> GetSpriteRefByEmotion(CharacterEmotionEnum emotion) const;

private:
    // For the writers of the story.
    std::string _description;
};

}  // namespace Quarro
