/*
 * Reads a set of layers from JSON as names or a number, and writes it as a number.
 */
#include "engine/scene/LayerMask.h"

#include "engine/data/DataError.h"
#include "engine/data/Json.h"
#include "engine/scene/LayerNames.h"

namespace Engine {

void FieldKind<LayerMask>::Read(LayerMask& value, const Json& json, FieldContext&) {
    if (!json.IsList()) {
        value.Bits = static_cast<std::uint32_t>(json.AsInt(0, 0xffffffff));
        return;
    }
    value.Bits = 0;
    for (const Json& name : json.AsList()) {
        int layer = LayerNames::Find(name.AsText());
        if (layer < 0) throw DataError("no layer is called \"" + name.AsText() + "\"");
        // Layers 0 and 3 give 1 + 8 = 9. Repeated names change nothing, and an empty list gives no
        // layers.
        value.Bits |= 1u << layer;
    }
}

void FieldKind<LayerMask>::Write(const LayerMask& value, Json& json, FieldContext&) { json = value.Bits; }

}  // namespace Engine
