#pragma once

#include "engine/base/Format.h"
#include "game/services/localization/TranslationManager.h"

#include <string>
#include <string_view>
#include <vector>

// The editors' texts, in the player's language.
namespace Quarro {

class ConfigurableSceneObject;
struct LevelMeta;
struct PlaceableItem;

// Returns the translated text with its placeholders filled in.
template <class... Args>
std::string EditorText(const std::string& key, const Args&... args) {
    return Format(Corvane::SDK::Localization::TranslationManager::GetTranslation(key), args...);
}

// Returns a readable form of a name from code or assets: "Ping Pong" for "PingPong", and "Birch 2" for
// "Birch2". A translation in assets/texts takes precedence.
std::string ReadableName(std::string_view name);

// Returns the name to show in the editors: the translated one or, if there is none, one made with
// `ReadableName`.
std::string DisplayName(const PlaceableItem& item);
std::string DisplayName(const ConfigurableSceneObject& object);

// Returns the local date and time when the level was last saved, such as "2030-01-31 18:05". Empty for levels
// that come with the game.
std::string SaveDateText(const LevelMeta& level);
// Returns what distinguishes the level from others of the same name: its date, or else the start of its id.
// Empty if the name is unique.
std::string DistinguishingText(const LevelMeta& level, const std::vector<LevelMeta>& allLevels);

}  // namespace Quarro
