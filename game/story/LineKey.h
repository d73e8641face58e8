#pragma once

#include "game/app/values/DialogIdEnum.h"

#include <string>
#include <string_view>

namespace Quarro {

// The default translation key of a line: "dialog.mapintro1.2" is the second one. `line` counts from 0.
std::string LineKey(std::string_view group, DialogIdEnum id, std::size_t line);

}  // namespace Quarro
