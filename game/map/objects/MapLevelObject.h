#pragma once

#include "game/content/objects/MapObject.h"
#include "game/content/objects/ObjectParameterKinds.h"

namespace Quarro {

// The way down into a level.
class MapLevelObject : public ComponentOf<MapLevelObject, MapObject> {
public:
    static void Describe(Description<MapLevelObject>& fields);

    // Seen until it is won, and from then on. Both may be missing.
    Ref<SceneObject> NextView;
    Ref<SceneObject> DoneView;

    static constexpr const char* IndexParameterName = "Index";

    MapObjectEnum Kind() const override { return MapObjectEnum::Level; }
    // Empty while nobody has chosen a level.
    const std::string& LevelId() const { return LevelParameter->StringValue.Value(); }

    void ShowCompleted(bool isCompleted);

    // Among the levels of its map, from 1 on.
    int Number = 0;
    // What its board and its window call it: its place in the row, if it has one.
    int ShownNumber() const {
        return IndexParameter->IntValue.Value() > 0 ? IndexParameter->IntValue.Value() : Number;
    }

    StringObjectParameter* LevelParameter = nullptr;
    // Its place in the row on maps where one goes from level to level; 0 on others.
    IntObjectParameter* IndexParameter = nullptr;

protected:
    void ConfigureInternal() override;
};

}  // namespace Quarro
