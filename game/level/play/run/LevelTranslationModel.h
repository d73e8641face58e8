#pragma once

#include "game/Namespaces.h"

#include <string>
#include <unordered_map>

namespace Quarro {

struct LevelMeta;

// The names of levels. App-wide.
class LevelTranslationModel {
public:
    // Gives the level a numbered name, as on a map: "Level 7". With an index of 0, it has its own name again.
    void SetIndexedTranslation(const LevelMeta& meta, int index);
    // Returns its numbered name; empty if it has none.
    const std::string& GetTranslation(const std::string& levelId) const;
    // Returns its numbered name or, failing that, its own name or what its maker typed.
    std::string GetTranslation(const LevelMeta& meta) const;

private:
    std::unordered_map<std::string, std::string> _runtimeTranslations;
};

}  // namespace Quarro
