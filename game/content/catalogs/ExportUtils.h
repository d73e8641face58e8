#pragma once

#include "game/content/catalogs/ILevelCatalog.h"

namespace Engine {
class Device;
}

// Levels and maps leave the device as files, by the system's way of sharing them. Each export begins with an
// empty folder.
namespace Quarro::ExportUtils {

std::string ExportDir(const Device& device);
void Cleanup(const Device& device);

void ShareLevel(Device& device, const LevelData& data);
void ShareMap(Device& device, const MapData& data);
// All of a catalog as one archive. Throws if a level that it lists can't be loaded.
Task<> ShareCatalog(Device& device, std::shared_ptr<ILevelCatalog> catalog);

// The same as files in a folder: "Levels" with a folder for each world, and "Maps".
Task<> Export(std::shared_ptr<ILevelCatalog> catalog, std::string folder);

}  // namespace Quarro::ExportUtils
