#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Task.h"
#include "game/content/records/LevelData.h"
#include "game/content/records/MapData.h"

#include <cstdint>

namespace Quarro {

// What a catalog contains, and which operations it allows. Check this before offering an operation: some
// catalogs throw if it isn't allowed, others simply do it.
NAMED_ENUM(CatalogOptionsEnum, None = 0, HasMap = 1, AllowWrite = 2, AllowDelete = 4,
           AllowRuntimeAddLevel = 8, AllowRuntimeAddMap = 16)

constexpr CatalogOptionsEnum operator|(CatalogOptionsEnum a, CatalogOptionsEnum b) {
    return static_cast<CatalogOptionsEnum>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool Has(CatalogOptionsEnum options, CatalogOptionsEnum option) {
    return (static_cast<int>(options) & static_cast<int>(option)) != 0;
}
constexpr bool HasMap(CatalogOptionsEnum options) { return Has(options, CatalogOptionsEnum::HasMap); }
constexpr bool CanWrite(CatalogOptionsEnum options) { return Has(options, CatalogOptionsEnum::AllowWrite); }
constexpr bool CanDelete(CatalogOptionsEnum options) { return Has(options, CatalogOptionsEnum::AllowDelete); }
constexpr bool CanAddLevel(CatalogOptionsEnum options) {
    return Has(options, CatalogOptionsEnum::AllowRuntimeAddLevel);
}
constexpr bool CanAddMap(CatalogOptionsEnum options) {
    return Has(options, CatalogOptionsEnum::AllowRuntimeAddMap);
}

// A source of levels, and of one map for each stage. Use it only on the main thread. Create it with
// `std::make_shared`, as its tasks keep it alive.
class ILevelCatalog : public std::enable_shared_from_this<ILevelCatalog> {
public:
    using LevelPointer = std::shared_ptr<const LevelData>;
    using MapPointer = std::shared_ptr<const MapData>;
    // The error when saving to a read-only catalog or deleting from it.
    static constexpr const char* ReadOnlyError = "Available in editor only!";

    virtual ~ILevelCatalog() = default;

    virtual const std::string& Label() const = 0;
    // Changes with the catalog's content, so that callers can tell when their copies are out of date.
    virtual std::uint32_t StorageVersion() const = 0;
    virtual CatalogOptionsEnum Options() const = 0;

    virtual Task<std::vector<LevelMeta>> GetListAsync() = 0;
    // Lists only levels whose world belongs to this stage. Throws if there is no such stage.
    virtual Task<std::vector<LevelMeta>> GetListAsync(std::string stageId) = 0;

    // Saving returns the record as it was stored. Loading returns null if there is no such record, and logs
    // that only with `logMissing`.
    //
    // If any of these operations fails, the error is logged, and the result is null or false. Built-in
    // catalogs may throw instead: when asked to save or delete, or if their content can't be read at all.
    virtual Task<LevelPointer> SaveAsync(LevelPointer data) = 0;
    virtual Task<LevelPointer> LoadAsync(std::string id, bool logMissing) = 0;
    virtual Task<bool> DeleteAsync(std::string id) = 0;
    virtual Task<MapPointer> SaveMapAsync(MapPointer data) = 0;
    virtual Task<MapPointer> LoadMapAsync(std::string stageId, bool logMissing) = 0;
    // Whether a level or map exists but couldn't be read when it was last loaded. `id` is the level's id
    // or, for a map, its stage's. The file may still be intact, so ask the player before replacing it.
    virtual bool IsUnreadable(const std::string& /*id*/) const { return false; }
    // Call this once the player has been told that a stage's map is unreadable. If the file was damaged, the
    // stage is then treated as having no map, so that a new one can be made.
    virtual void SetReported(const std::string& /*stageId*/) {}

protected:
    // Returns the headers in `levels` that belong to one stage, in the same order. Throws if there is no such
    // stage.
    static std::vector<LevelMeta> FilterByStage(const std::vector<LevelMeta>& levels,
                                                const std::string& stageId);
    static std::uint32_t NextVersion(std::uint32_t version) {
        return version >= UINT32_MAX - 1 ? 0 : version + 1;
    }
};

}  // namespace Quarro
