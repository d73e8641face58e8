#pragma once

#include "game/app/databases/IdentifiableScriptable.h"
#include "game/content/items/boosts/BoostSettings.h"

#include <algorithm>

namespace Quarro {

// `Rocket` is unused: no item has this type. Saved games may still contain it.
NAMED_ENUM(BoostTypeEnum, Dynamite = 0, Protection = 1, Jetpack = 2, HorRocket = 3, VertRocket = 4,
           Rocket = 5)

// A boost, such as dynamite or a jetpack. The player buys boosts, upgrades them and uses them in levels.
class BoostItem : public IdentifiableScriptable {
public:
    static void Describe(Description<BoostItem>& fields);

    // The player level from which the boost can be bought. Unused, since players have no levels.
    int MinPlayerLevel() const { return _minPlayerLevel; }

    virtual BoostTypeEnum Type() const = 0;
    // Whether several boosts of this kind can be active at once.
    virtual bool CanUseMultiple() const = 0;
    // The highest upgrade level. The lowest is 0.
    virtual int GetMaxLevel() const = 0;
    // Returns the settings of this upgrade level, or of the nearest one that exists.
    virtual const BoostSettings& GetLevelSettings(int level) const = 0;

private:
    int _minPlayerLevel = 0;
};

template <class Settings>
class LeveledBoostItem : public BoostItem {
public:
    static void Describe(Description<LeveledBoostItem>& fields) {
        fields.template Include<BoostItem>().Add("LevelSettings", &LeveledBoostItem::LevelSettings);
    }

    int GetMaxLevel() const override { return static_cast<int>(LevelSettings.size()) - 1; }
    // Throws `std::out_of_range` if `LevelSettings` is empty.
    const Settings& GetLevelSettings(int level) const override {
        return LevelSettings.at(std::max(std::min(level, GetMaxLevel()), 0));
    }

    std::vector<Settings> LevelSettings;
};

}  // namespace Quarro
