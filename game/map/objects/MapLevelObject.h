#pragma once

#include "game/content/objects/MapObject.h"
#include "game/content/objects/ObjectParameterKinds.h"

namespace Quarro {

// A burrow on the map: the entrance to a level.
class MapLevelObject : public ComponentOf<MapLevelObject, MapObject> {
public:
    static void Describe(Description<MapLevelObject>& fields);

    // Shown until the level is won or skipped. Optional.
    Ref<SceneObject> UnfinishedView;
    // Shown once the level is won or skipped. Optional.
    Ref<SceneObject> FinishedView;

    static constexpr const char* IndexParameterName = "Index";

    MapObjectEnum Kind() const override { return MapObjectEnum::Level; }
    // Empty if the map's author hasn't chosen a level.
    const std::string& LevelId() const { return LevelParameter->StringValue.Value(); }

    void ShowCompleted(bool isCompleted);

    // The level's number in the order in which levels were added to the map, starting at 1.
    int Number = 0;
    // The number on the level's board: `IndexParameter` if it is set, otherwise `Number`.
    int ShownNumber() const {
        return IndexParameter->IntValue.Value() > 0 ? IndexParameter->IntValue.Value() : Number;
    }

    StringObjectParameter* LevelParameter = nullptr;
    // The level's position in the order in which the player steps from level to level, starting at 1. Levels
    // with 0 come last. If all levels have 0, the player drags the map instead.
    IntObjectParameter* IndexParameter = nullptr;

protected:
    void ConfigureInternal() override;
};

}  // namespace Quarro
