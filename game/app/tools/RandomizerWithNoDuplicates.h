#pragma once

#include "game/Namespaces.h"

#include <vector>

namespace Quarro::Utils {

// Picks from a list in random order, each item once before any comes again. With three or more items, none
// comes twice in a row. Only for sounds and visuals: it uses `Random::Visual`.
class RandomizerWithNoDuplicates {
public:
    // Returns the index of the next item in a list of `count`; -1 if it is empty. A different `count` starts
    // over.
    int Next(int count);

private:
    std::vector<int> _bag;
    std::size_t _pickedCount = 0;
};

}  // namespace Quarro::Utils
