/*
 * Reads side flags from JSON, either from a single entry or by folding a list with `|`.
 */
#include "game/app/values/DirectionEnum.h"

#include "engine/data/ListKinds.h"

namespace Engine {

using Quarro::DirectionEnum;

void FieldKind<DirectionEnum>::Read(DirectionEnum& value, const Json& json, FieldContext&) {
    auto readSide = [&](const Json& side) { return static_cast<DirectionEnum>(ReadEnum(Choices(), side)); };
    if (!json.IsList()) {
        value = readSide(json);
        return;
    }
    // Starts without flags, because items are only added: `Left` and `Up` give 1 | 8 = 9, an empty
    // list 0.
    value = DirectionEnum::None;
    ReadItems(json, [&](const Json& side) { value = value | readSide(side); });
}

}  // namespace Engine
