#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"
#include "game/app/values/CharacterEnum.h"

namespace Quarro {

enum class CurrencyEnum : int;

// The kinds of words and numbers that are highlighted in texts, such as amounts of gold. Their names serve as
// tags: "<Gold>12</Gold>".
NAMED_ENUM(TextMarkupEnum, None = 0, Link = 1, Boost = 2, Collected = 3, Pelko = 50, Aldwen = 51, Wenna = 52,
           NotEnough = 99, Gold = 100, Crystal = 101, Energy = 102, Key = 103, Material = 104)

namespace TextMarkupExtensions {

// Return `None` if there is no markup for this currency or character.
TextMarkupEnum ToMarkup(CurrencyEnum currency);
TextMarkupEnum ToMarkup(CharacterEnum character);

}  // namespace TextMarkupExtensions

}  // namespace Quarro
