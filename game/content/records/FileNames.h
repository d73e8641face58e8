#pragma once

#include "game/Namespaces.h"

#include <string>
#include <string_view>

// File names made from text that somebody typed or that came with a file.
namespace Quarro::FileNames {

// Returns the text with "_" for each slash, backslash and control character.
std::string WithoutSeparators(std::string_view text);

// Throws if the id can't name a file, or could name one in a different folder.
void CheckId(std::string_view id);

// The name of the asset's own file, without its extension. Empty if it has none.
std::string OfAsset(const void* asset);

}  // namespace Quarro::FileNames
