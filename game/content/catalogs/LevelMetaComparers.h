#pragma once

#include "game/content/records/LevelMeta.h"

namespace Quarro {

// Compares numbers within text by value, so that "Level 2" comes before "Level 10". Numbers with more than
// `maxDigits` digits are compared as text. Empty text comes last.
class StringNumbersComparer {
public:
    constexpr explicit StringNumbersComparer(int maxDigits)
        : _maxDigits(static_cast<std::size_t>(maxDigits)) {}

    // Below 0 if x comes first.
    int Compare(std::string_view x, std::string_view y) const;

private:
    std::string PadNumbers(std::string_view text) const;

    std::size_t _maxDigits;
};

// Sorts levels by `Label`, the name that their maker typed.
struct LevelMetaLabelComparer {
    bool operator()(const LevelMeta& x, const LevelMeta& y) const;
};
// Sorts levels by their names in the player's language.
struct LevelMetaTranslationComparer {
    bool operator()(const LevelMeta& x, const LevelMeta& y) const;
};

}  // namespace Quarro
