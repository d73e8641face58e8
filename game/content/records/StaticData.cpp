/*
 * Ties tiles and level contents to their record fields, and refuses tiles of an unknown type.
 */
#include "game/content/records/StaticData.h"

#include "engine/base/Random.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"

namespace Quarro {

void TileData::Describe(Description<TileData>& fields) {
    fields.Add("t", &TileData::Type).Add("v", &TileData::Visual);
}

void TileData::AfterRead(const Json&) {
    // An enum variable can hold a number that has no name, so the type is looked up among the
    // names.
    if (!NamesOf(Type).Find(static_cast<long long>(Type)))
        throw DataError("there is no tile of type " + EnumText(Type));
}

TileData TileData::GenerateDefault() {
    return {TileTypeEnum::Empty, static_cast<std::uint8_t>(Random::Gameplay().Range(0, 255))};
}

void StaticData::Describe(Description<StaticData>& fields) {
    // `TilesWithoutHoles` is left out, so it is never written to a record.
    fields.Add("t", &StaticData::Tiles).Add("s", &StaticData::Gateways).Add("o", &StaticData::Objects);
}

}  // namespace Quarro
