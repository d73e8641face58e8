#pragma once

#include "game/Namespaces.h"

#include <vector>

namespace Quarro::Utils {

// Picks what is only heard or seen from a list in random order, each item once before any comes again. With
// three items or more, none comes twice in a row.
class RandomizerWithNoDuplicates {
public:
    // The place of the next one in a list of so many; -1 if it is empty. A list of another length starts
    // anew.
    int Next(int count);

private:
    std::vector<int> _bag;
    std::size_t _picked = 0;
};

}  // namespace Quarro::Utils
