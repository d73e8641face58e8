#pragma once

#include "game/Namespaces.h"

#include <string>
#include <unordered_map>

namespace Quarro {

struct LevelMeta;

// What levels are called. App-wide.
class LevelTranslationModel {
public:
    // Numbers the level, as those on a map are: "Level 7". Without a number it has its own name again.
    void SetIndexedTranslation(const LevelMeta& meta, int index);
    // Its number; empty without one.
    const std::string& GetTranslation(const std::string& levelId) const;
    // Its number, else its name, else what its maker typed.
    std::string GetTranslation(const LevelMeta& meta) const;

private:
    std::unordered_map<std::string, std::string> _runtimeTranslations;
};

}  // namespace Quarro
