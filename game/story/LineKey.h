#pragma once

#include "game/app/values/DialogIdEnum.h"

#include <string>
#include <string_view>

namespace Quarro {

// Returns a line's default translation key: the group, the name of `id` in lower case, and the line's number,
// as in "dialog.mapintro1.2". `group` is "dialog" or "messenger". `lineIndex` counts from 0, the number in
// the key from 1.
std::string LineKey(std::string_view group, DialogIdEnum id, std::size_t lineIndex);

}  // namespace Quarro
