#pragma once

#include "game/content/items/MapPlaceableItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

NAMED_ENUM(MapObjectEnum, Decoration, Obstacle, Level, Gate, Ruin, Portal)

// Something that stands on a world map. Unless the player can do something with it, its template needs no
// component for that.
class MapObject : public ComponentOf<MapObject, ConfigurableSceneObjectOf<MapPlaceableItem>> {
public:
    static void Describe(Description<MapObject>& fields);

    // Each kind from `Level` on has its own class.
    virtual MapObjectEnum Kind() const;
    bool IsInteractive() const { return Kind() >= MapObjectEnum::Level; }
    // The one that it counts for.
    Vector2Int Cell() const { return Cells().Value().front().Position(); }
    // Its scale when it is neither coming nor going.
    Vector2 FullScale() const {
        return ScaleRoot ? Vector2::One() : Transformations.Value().ScalePoint(Vector2::One());
    }

    // Where it can be tapped beside its cell: what stands up covers others behind it. Around its place; empty
    // for most.
    Rect TapArea;
    bool IsTouched(Vector2 world) const { return TapArea.Contains(world - Position().Value().XY()); }

protected:
    void ConfigureInternal() override;
    Vector3 GridToWorld(Vector2 gridPosition) const override;

    // For the number that puts levels and the portal in a row.
    static ObjectParameterConstraints IndexConstraints();
};

}  // namespace Quarro
