#pragma once

#include "engine/base/Format.h"
#include "game/services/localization/TranslationManager.h"

#include <string>
#include <string_view>
#include <vector>

// What the editors say, in the player's language.
namespace Quarro {

class ConfigurableSceneObject;
struct LevelMeta;
struct PlaceableItem;

// A text with what stands in its holes.
template <class... Args>
std::string EditorText(const std::string& key, const Args&... args) {
    return Format(Corvane::SDK::Localization::TranslationManager::GetTranslation(key), args...);
}

// What code and assets call "PingPong" is "Ping Pong" for makers, and "Birch2" is "Birch 2". Without a word
// for it in assets/texts, it keeps its name.
std::string EditorWord(std::string_view name);

// Its name for players, if it has one, else that of its asset.
std::string EditorName(const PlaceableItem& item);
std::string EditorName(const ConfigurableSceneObject& object);

// When its maker saved it last. What comes with the game knows no day.
std::string EditorDate(const LevelMeta& level);
// Tells it apart from others that are called the same: its date, or else its id. Empty if there are none.
std::string EditorDifference(const LevelMeta& level, const std::vector<LevelMeta>& all);

}  // namespace Quarro
