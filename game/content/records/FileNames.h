#pragma once

#include "game/Namespaces.h"

#include <string>
#include <string_view>

// Safe file names for levels and maps that players make, and the names of asset files.
namespace Quarro::FileNames {

// Returns the text with "_" for each slash, backslash and control character.
std::string Sanitize(std::string_view text);

// Throws if the id isn't a valid file name, or could lead to a different folder.
void CheckId(std::string_view id);

// Returns the name of the asset's file, without folder and extension. Empty if the asset isn't from a file.
std::string AssetName(const void* asset);

}  // namespace Quarro::FileNames
