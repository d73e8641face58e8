#pragma once

#include "game/app/databases/IdentifiableScriptable.h"
#include "game/content/items/boosts/BoostSettings.h"

#include <algorithm>

namespace Quarro {

// No item is a `Rocket`: it stands for both kinds where the difference doesn't matter.
NAMED_ENUM(BoostTypeEnum, Dynamite = 0, Protection = 1, Jetpack = 2, HorRocket = 3, VertRocket = 4,
           Rocket = 5)

// Something that the player buys and takes into levels. It has upgrade levels of its own.
class BoostItem : public IdentifiableScriptable {
public:
    static void Describe(Description<BoostItem>& fields);

    // Has no effect: players have no level. The price keeps boosts from beginners.
    int MinPlayerLevel() const { return _minPlayerLevel; }

    virtual BoostTypeEnum Type() const = 0;
    // Whether several can be active at once.
    virtual bool CanUseMultiple() const = 0;
    virtual int GetMaxLevel() const = 0;
    // The settings of this level, or of the nearest that exists.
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
    // Throws `std::out_of_range` if it has no levels at all.
    const Settings& GetLevelSettings(int level) const override {
        return LevelSettings.at(std::max(std::min(level, GetMaxLevel()), 0));
    }

    std::vector<Settings> LevelSettings;
};

}  // namespace Quarro
