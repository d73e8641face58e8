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

// How a character of the story looks and sounds in dialogs and letters.
struct CharacterItem {
    struct EmotionData {
        static void Describe(Description<EmotionData>& fields);

        CharacterEmotionEnum Emotion = CharacterEmotionEnum::Normal;
        AssetRef<Sprite> SpriteRef;
        // A random one of these plays when a line begins.
        std::vector<AssetRef<AudioClip>> Voices;
    };
    static void Describe(Description<CharacterItem>& fields);

    CharacterEnum Id = CharacterEnum::Pelko;
    // The side of the screen for the character's letters and, by default, for lines in dialogs.
    DisplayTypeEnum DisplayType = DisplayTypeEnum::Left;
    // The character's face, shown beside the letters in the messenger.
    AssetRef<Sprite> MessengerChannelIcon;
    // The translation key of the character's name, shown below that face.
    std::string MessengerChannelTitle;
    std::vector<EmotionData> Emotions;

    // Null if the character doesn't have this emotion.
    const EmotionData* Find(CharacterEmotionEnum emotion) const;
    // Empty if the character doesn't have this emotion.
    AssetRef<Sprite> GetSpriteRefByEmotion(CharacterEmotionEnum emotion) const;

private:
    // A note for the writers of the story, not used by the game.
    std::string _description;
};

}  // namespace Quarro
