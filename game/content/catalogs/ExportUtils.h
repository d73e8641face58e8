#pragma once

#include "game/content/catalogs/ILevelCatalog.h"

namespace Engine {
class Device;
}

// Exports levels and maps as files. The `Share…` functions put them into `ExportDir`, after emptying it, and
// offer them to other apps with `Device::Share`.
namespace Quarro::ExportUtils {

std::string ExportDir(const Device& device);
void Cleanup(const Device& device);

void ShareLevel(Device& device, const LevelData& data);
void ShareMap(Device& device, const MapData& data);
// Shares a whole catalog as one ZIP archive. Throws if a level that it lists can't be loaded.
Task<> ShareCatalog(Device& device, std::shared_ptr<ILevelCatalog> catalog);

// Writes a whole catalog to `folder`: "Levels", with a folder for each world, and "Maps". Throws if a level
// that the catalog lists can't be loaded.
Task<> Export(std::shared_ptr<ILevelCatalog> catalog, std::string folder);

}  // namespace Quarro::ExportUtils
