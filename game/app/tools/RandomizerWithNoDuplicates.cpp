#include "game/app/tools/RandomizerWithNoDuplicates.h"

#include "engine/base/Random.h"

#include <numeric>
#include <utility>

namespace Quarro::Utils {

int RandomizerWithNoDuplicates::Next(int count) {
    if (count <= 1) {
        _pickedCount = 0;
        return count - 1;
    }
    auto size = static_cast<std::size_t>(count);
    if (_bag.size() != size) {
        _bag.resize(size);
        std::iota(_bag.begin(), _bag.end(), 0);
        _pickedCount = 0;
    }
    if (_pickedCount == size) _pickedCount = 0;
    // The last entry of `_bag` is the item picked last, which mustn't begin the next round.
    int end = _pickedCount == 0 && count > 2 ? count - 1 : count;
    int pickedIndex = Random::Visual().Range(static_cast<int>(_pickedCount), end);
    std::swap(_bag[static_cast<std::size_t>(pickedIndex)], _bag[_pickedCount]);
    return _bag[_pickedCount++];
}

}  // namespace Quarro::Utils
