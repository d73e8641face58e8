/*
 * Makes changed copies of a boost's stock and keeps their counts within limits. A change that goes
 * through runs the value constructor again, and with it `Configure`, which looks the boost up in
 * the database and clamps the count to the level's limit. A record that was read in takes the same
 * path through `AfterRead`.
 */
#include "game/economy/inventory/BoostData.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "game/content/items/boosts/BoostsDatabase.h"

#include <algorithm>
#include <stdexcept>

namespace Quarro {

void BoostData::Describe(Description<BoostData>& fields) {
    fields.Add("Type", &BoostData::_type)
        .Add("Count", &BoostData::_count)
        .Add("Level", &BoostData::_level)
        .Add("IsUnlocked", &BoostData::_isUnlocked);
}

BoostData::BoostData(BoostTypeEnum type, int level, int count, bool isUnlocked)
    : _type(type), _count(count), _level(level), _isUnlocked(isUnlocked) {
    Configure();
}

void BoostData::Configure() {
    _item = BoostsDatabase::Instance()->GetItem(_type);
    if (_item) {
        // `GetSettings` needs `_item`, so the lookup comes first. The inner `max` keeps the upper
        // bound from falling below 0, which `std::clamp` forbids. With a limit of 5, a count of 7
        // becomes 5, and -1 becomes 0.
        _count = std::clamp(_count, 0, std::max(GetSettings().MaxCount(), 0));
    } else {
        Log::Error(Format("Unable to configure boost of type {0}. Boost type is not supported.", _type));
    }
}

BoostData BoostData::Unlock() const { return _isUnlocked ? *this : BoostData(_type, _level, _count, true); }

BoostData BoostData::Upgrade() const {
    return _isUnlocked && !IsMaxLevel() ? BoostData(_type, _level + 1, _count, true) : *this;
}

BoostData BoostData::Decrement() const {
    return IsAvailable() ? BoostData(_type, _level, _count - 1, true) : *this;
}

BoostData BoostData::Increment() const {
    return _isUnlocked && !IsFull() ? BoostData(_type, _level, _count + 1, true) : *this;
}

const BoostItem& BoostData::GetItem() const {
    if (!_item) throw std::logic_error("there is no boost of type " + EnumText(_type));
    return *_item;
}

}  // namespace Quarro
