/*
 * Describes how characters are read from their asset files and looks up what belongs to an
 * emotion. Find does the search, and GetSpriteRefByEmotion builds on it, turning a missing emotion
 * into an empty reference.
 */
#include "game/story/characters/CharacterItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/AssetType.h"
#include "engine/graphics/Sprite.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(CharacterItem, "story/characters");

void CharacterItem::EmotionData::Describe(Description<EmotionData>& fields) {
    // The quoted names are the keys in the data files; renaming a member is harmless, renaming a
    // key is not.
    fields.Add("Emotion", &EmotionData::Emotion)
        .Add("SpriteRef", &EmotionData::SpriteRef)
        .Add("Voices", &EmotionData::Voices);
}

void CharacterItem::Describe(Description<CharacterItem>& fields) {
    fields.Add("Id", &CharacterItem::Id)
        .Add("Description", &CharacterItem::_description)
        .Add("DisplayType", &CharacterItem::DisplayType)
        .Add("MessengerChannelIcon", &CharacterItem::MessengerChannelIcon)
        .Add("MessengerChannelTitle", &CharacterItem::MessengerChannelTitle)
        .Add("Emotions", &CharacterItem::Emotions);
}

const CharacterItem::EmotionData* CharacterItem::Find(CharacterEmotionEnum emotion) const {
    // If an emotion is listed twice, the first entry wins. The pointer refers into Emotions, so it
    // lasts only as long as that list is unchanged.
    auto found = std::ranges::find(Emotions, emotion, &EmotionData::Emotion);
    return found == Emotions.end() ? nullptr : &*found;
}

AssetRef<Sprite> CharacterItem::GetSpriteRefByEmotion(CharacterEmotionEnum emotion) const {
    const EmotionData* found = Find(emotion);
    return found ? found->SpriteRef : AssetRef<Sprite>();
}

}  // namespace Quarro
