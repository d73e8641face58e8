/*
 * Checks that a level's tiles match its size, copies levels and names their export files.
 */
#include "game/content/records/LevelData.h"

#include "engine/base/Format.h"
#include "engine/data/Assets.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "game/content/records/FileNames.h"

namespace Quarro {

void LevelData::Describe(Description<LevelData>& fields) {
    fields.Add("l", &LevelData::Meta).Add("st", &LevelData::Static);
}

void LevelData::AfterRead(const Json& json) {
    // Called only for the error it throws if "l" is missing or isn't an object.
    json.At("l").AsObject();
    std::size_t cellCount = static_cast<std::size_t>(Size().X * Size().Y);
    // A level of 5 x 8 needs exactly 40 tiles, since a cell's index is worked out from the width.
    if (Static.Tiles.size() == cellCount) return;
    DataError error(Format("{0} tiles do not fill {1} x {2} cells", Static.Tiles.size(), Size().X, Size().Y));
    error.PrependField("st.t");
    throw error;
}

LevelData LevelData::Copy(std::string newId, std::string label) const {
    LevelData copy;
    copy.Meta = LevelMeta(std::move(newId), Size(), Meta.World, std::move(label));
    copy.Static = Static;
    // The new header starts without a catalog, so it is passed on here. If the catalog is gone,
    // `lock` gives null and the copy has none.
    copy.Validate(Meta.Catalog.lock().get());
    return copy;
}

std::string LevelData::JsonFileName() const {
    // The start of the id tells levels with the same label apart.
    return FileNames::Sanitize(Meta.Label + "_" + Id().substr(0, 8)) + ".json";
}

std::string LevelData::JsonRelativePath() const {
    return FileNames::AssetName(Meta.World.get()) + "/" + JsonFileName();
}

}  // namespace Quarro
