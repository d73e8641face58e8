#pragma once

#include "game/content/items/boosts/BoostItem.h"

#include <memory>

namespace Quarro {

// The player's stock of one type of boost. Immutable: each change returns a copy. The count never exceeds the
// limit for the boost's level.
class BoostData {
public:
    static void Describe(Description<BoostData>& fields);
    void AfterRead(const Json&) { Configure(); }

    BoostData() = default;
    explicit BoostData(BoostTypeEnum type) : BoostData(type, 0, 0, false) {}
    // Logs an error if there is no such boost.
    BoostData(BoostTypeEnum type, int level, int count, bool isUnlocked);

    BoostTypeEnum Type() const { return _type; }
    int Count() const { return _count; }
    int Level() const { return _level; }
    bool IsUnlocked() const { return _isUnlocked; }

    bool IsAvailable() const { return _isUnlocked && _count > 0; }
    bool IsFull() const { return _count >= GetSettings().MaxCount(); }
    bool IsMaxLevel() const { return _level >= GetItem().GetMaxLevel(); }

    // Each returns an unchanged copy if the change isn't possible.
    BoostData Unlock() const;
    BoostData Upgrade() const;
    BoostData Decrement() const;
    BoostData Increment() const;

    // Throw `std::logic_error` if there is no such boost.
    const BoostItem& GetItem() const;
    const BoostSettings& GetSettings() const { return GetItem().GetLevelSettings(_level); }

    bool operator==(const BoostData& other) const {
        return _type == other._type && _count == other._count && _level == other._level &&
               _isUnlocked == other._isUnlocked && _item == other._item;
    }

private:
    void Configure();

    BoostTypeEnum _type = BoostTypeEnum::Dynamite;
    int _count = 0;
    int _level = 0;
    bool _isUnlocked = false;
    std::shared_ptr<const BoostItem> _item;
};

}  // namespace Quarro
