#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "game/content/records/StoredParameters.h"

namespace Quarro {

// The record of an object that was placed in a level or on a world map.
struct BasicObjectData {
    static constexpr int Version = 1;
    // The highest absolute values allowed for each coordinate, in cells, and for the scale.
    static constexpr float MaxCoordinate = 1000;
    static constexpr float MaxScale = 100;

    static void Describe(Description<BasicObjectData>& fields);
    void AfterRead(const Json& json);

    int SerializedVersion = Version;
    std::string Id;
    // The id of the item that the object is made from.
    std::string ItemId;
    int SkinId = 0;
    // In cells.
    Vector2 GridPosition;
    bool FlipX = false;
    bool FlipY = false;
    // Degrees, counter-clockwise.
    int Rotation = 0;
    float Scale = 1;
    // None if the object has no parameters.
    std::optional<StoredParameters> Parameters;

    // Null if the record has no such parameter, or no text for it.
    const std::string* FindParameter(std::string_view name) const {
        return Parameters ? Parameters->Find(name) : nullptr;
    }
};

}  // namespace Quarro
