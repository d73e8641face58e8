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
    // After a round, the last entry of `_bag` is the item picked last, which mustn't begin the next round.
    // Before the first round, it is the last item of the list, which is never picked first either.
    int end = _pickedCount == 0 && count > 2 ? count - 1 : count;
    int pick = Random::Visual().Range(static_cast<int>(_pickedCount), end);
    std::swap(_bag[static_cast<std::size_t>(pick)], _bag[_pickedCount]);
    return _bag[_pickedCount++];
}

}  // namespace Quarro::Utils
