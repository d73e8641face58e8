#pragma once

#include "game/content/objects/MapObject.h"
#include "game/content/objects/ObjectParameterKinds.h"

namespace Quarro {

// The way down into a level.
class MapLevelObject : public ComponentOf<MapLevelObject, MapObject> {
public:
    static void Describe(Description<MapLevelObject>& fields);

    // Shown until the level is won. Optional.
    Ref<SceneObject> NextView;
    // Shown once the level is won. Optional.
    Ref<SceneObject> DoneView;

    static constexpr const char* IndexParameterName = "Index";

    MapObjectEnum Kind() const override { return MapObjectEnum::Level; }
    // Empty until a level is chosen.
    const std::string& LevelId() const { return LevelParameter->StringValue.Value(); }

    void ShowCompleted(bool isCompleted);

    // Its number among the map's levels, starting at 1.
    int Number = 0;
    // The number on its board and in its window: its place in the row, if it has one.
    int ShownNumber() const {
        return IndexParameter->IntValue.Value() > 0 ? IndexParameter->IntValue.Value() : Number;
    }

    StringObjectParameter* LevelParameter = nullptr;
    // Its place in the row on maps where the player steps from level to level; 0 on others.
    IntObjectParameter* IndexParameter = nullptr;

protected:
    void ConfigureInternal() override;
};

}  // namespace Quarro
