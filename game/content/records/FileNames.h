#pragma once

#include "game/Namespaces.h"

#include <string>
#include <string_view>

// File names made of texts that somebody typed or that came with a file.
namespace Quarro::FileNames {

// The text with "_" for each character that would end the name or hide it.
std::string WithoutSeparators(std::string_view text);

// Throws if a file named after this id could lie elsewhere than asked.
void CheckId(std::string_view id);

// The name of the asset's own file, without its ending. Empty if it has none.
std::string OfAsset(const void* asset);

}  // namespace Quarro::FileNames
