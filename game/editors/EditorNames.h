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

// Makes names from code and assets readable: "PingPong" becomes "Ping Pong", and "Birch2" "Birch 2". A
// translation in assets/texts takes precedence.
std::string EditorWord(std::string_view name);

// Returns the name that players see, or else the asset's name.
std::string EditorName(const PlaceableItem& item);
std::string EditorName(const ConfigurableSceneObject& object);

// Returns when the level was last saved; empty for levels that come with the game.
std::string EditorDate(const LevelMeta& level);
// Tells levels of the same name apart: returns the date, or part of the id. Empty if the name is unique.
std::string EditorDifference(const LevelMeta& level, const std::vector<LevelMeta>& all);

}  // namespace Quarro
