#pragma once

#include "game/Namespaces.h"

#include <string>

namespace Quarro::Utils::ZipUtils {

// Packs a folder and its subfolders into a zip archive. An existing archive is kept until the new one is
// complete. Throws an error that names the archive or the file at fault. Can be called from any thread.
void CreateSample(const std::string& outPathname, const std::string& folderName);

}  // namespace Quarro::Utils::ZipUtils
