#include "game/content/catalogs/ExportUtils.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/data/SafeFile.h"
#include "engine/device/Device.h"
#include "engine/flow/Workers.h"
#include "game/app/device/ZipUtils.h"
#include "game/content/items/StagesDatabase.h"

#include <filesystem>
#include <stdexcept>

namespace Quarro::ExportUtils {

namespace fs = std::filesystem;

static Task<> WriteFile(std::string path, std::string text) {
    auto write = [path = std::move(path), text = std::move(text)] { SafeFile::Write(path, text); };
    return RunOnWorker(std::move(write));
}

std::string ExportDir(const Device& device) { return device.DataFolder() + "/ExportTmp"; }

void Cleanup(const Device& device) {
    fs::remove_all(ExportDir(device));
    fs::create_directories(ExportDir(device));
}

void ShareLevel(Device& device, const LevelData& data) {
    Cleanup(device);
    std::string path = ExportDir(device) + "/" + data.JsonFileName();
    SafeFile::Write(path, ToJson(data).ToText());
    device.Share(path, "Level share",
                 Format("Level: {0} \nUpdated: {1:yyyy-MM-dd HH:mm} \nId: {2}", data.Meta.Label,
                        data.Meta.Updated, data.Id().substr(0, 8)));
}

void ShareMap(Device& device, const MapData& data) {
    Cleanup(device);
    std::string path = ExportDir(device) + "/" + data.JsonFileName();
    SafeFile::Write(path, ToJson(data).ToText(2));
    device.Share(
        path, "Map share",
        Format("Stage: {0} \nUpdated: {1:yyyy-MM-dd HH:mm}", data.JsonFileName(), data.Meta.Updated));
}

Task<> ShareCatalog(Device& device, std::shared_ptr<ILevelCatalog> catalog) {
    Cleanup(device);
    std::string folder = ExportDir(device) + "/CatalogDump";
    std::string archivePath = Format("{0}_{1:yyyy-MM-dd_HH-mm}.zip", folder, DateTime::Now());
    co_await Export(catalog, folder);
    auto pack = [archivePath, folder] {
        Utils::ZipUtils::CreateSample(archivePath, folder);
        fs::remove_all(folder);
    };
    co_await RunOnWorker(std::move(pack));
    device.Share(archivePath, "Share full catalog dump",
                 Format("Full dump \nCreated: {0:yyyy-MM-dd HH:mm}", DateTime::Now()));
}

Task<> Export(std::shared_ptr<ILevelCatalog> catalog, std::string folder) {
    fs::create_directories(folder + "/Levels");
    fs::create_directories(folder + "/Maps");
    std::vector<LevelMeta> levels = co_await catalog->GetListAsync();
    for (const LevelMeta& meta : levels) {
        ILevelCatalog::LevelPointer level = co_await catalog->LoadAsync(meta.Id, true);
        if (!level) throw std::runtime_error("the level " + meta.ToString() + " can't be loaded");
        std::string path = folder + "/Levels/" + level->JsonRelativePath();
        std::string text = ToJson(*level).ToText();
        co_await WriteFile(path, text);
    }
    std::shared_ptr<const StagesDatabase> stages = StagesDatabase::Instance();
    for (const auto& stage : stages->All()) {
        ILevelCatalog::MapPointer map = co_await catalog->LoadMapAsync(stage->ResourceId, true);
        if (!map) continue;
        std::string path = folder + "/Maps/" + map->JsonFileName();
        std::string text = ToJson(*map).ToText();
        co_await WriteFile(path, text);
    }
}

}  // namespace Quarro::ExportUtils
