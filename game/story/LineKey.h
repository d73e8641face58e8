#pragma once

#include "game/app/values/DialogIdEnum.h"

#include <string>
#include <string_view>

namespace Quarro {

// Where a line's text stands if its file says nothing else: "dialog.mapintro1.2" is the second one. Lines
// count from 0.
std::string LineKey(std::string_view group, DialogIdEnum id, std::size_t line);

}  // namespace Quarro
