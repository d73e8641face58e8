#pragma once

#include "game/content/catalogs/ILevelCatalog.h"

namespace Engine {
class Device;
}

// Exports levels and maps as files, which `Device::Share` offers to others. Each export starts with an empty
// folder.
namespace Quarro::ExportUtils {

std::string ExportDir(const Device& device);
void Cleanup(const Device& device);

void ShareLevel(Device& device, const LevelData& data);
void ShareMap(Device& device, const MapData& data);
// Shares a whole catalog as one archive. Throws if a level that it lists can't be loaded.
Task<> ShareCatalog(Device& device, std::shared_ptr<ILevelCatalog> catalog);

// The same as files in a folder: "Levels" with a folder for each world, and "Maps".
Task<> Export(std::shared_ptr<ILevelCatalog> catalog, std::string folder);

}  // namespace Quarro::ExportUtils
