#pragma once

#include "game/app/values/DialogIdEnum.h"

#include <string>
#include <string_view>

namespace Quarro {

// Returns a line's default translation key: "dialog.mapintro1.2" for the second line of `MapIntro1`. `group`
// is "dialog" or "messenger". `lineIndex` counts from 0.
std::string LineKey(std::string_view group, DialogIdEnum id, std::size_t lineIndex);

}  // namespace Quarro
