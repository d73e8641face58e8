#include "game/app/values/DirectionEnum.h"

#include "engine/data/ListKinds.h"

namespace Engine {

using Quarro::DirectionEnum;

void FieldKind<DirectionEnum>::Read(DirectionEnum& value, const Json& json, FieldContext&) {
    auto one = [&](const Json& side) { return static_cast<DirectionEnum>(ReadEnum(Choices(), side)); };
    if (!json.IsList()) {
        value = one(json);
        return;
    }
    value = DirectionEnum::None;
    ReadItems(json, [&](const Json& side) { value = value | one(side); });
}

}  // namespace Engine
