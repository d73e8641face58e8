#pragma once

#include "game/Namespaces.h"

#include <string>
#include <unordered_map>

namespace Quarro {

struct LevelMeta;

// The names of levels. App-wide.
class LevelTranslationModel {
public:
    // Gives the level a numbered name, as on a map: "Level 7". An index of 0 removes it again.
    void SetIndexedTranslation(const LevelMeta& meta, int index);
    // Returns the level's numbered name, or an empty text if it has none.
    const std::string& GetTranslation(const std::string& levelId) const;
    // Returns the level's numbered name. If it has none, returns its translated name or, for a level
    // made by a player, the name that he typed.
    std::string GetTranslation(const LevelMeta& meta) const;

private:
    std::unordered_map<std::string, std::string> _runtimeTranslations;
};

}  // namespace Quarro
