#pragma once

#include "game/Namespaces.h"

#include <string>

namespace Quarro::Utils::ZipUtils {

// Packs all that is in a folder, with its subfolders, into a new archive, which replaces an older one once it
// is whole. Throws an error that names the archive or the file at fault. Any thread may call.
void CreateSample(const std::string& outPathname, const std::string& folderName);

}  // namespace Quarro::Utils::ZipUtils
