#include "game/scripts/MapReport.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/CamerasModel.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapManager.h"

namespace Quarro {

REGISTER_COMPONENT(MapReport);

static const char* StateWord(const MapBuilderModel& builder, const MapObject& object) {
    const CMapTile* tile = builder.GetTile(object.Cell());
    MapTileStateEnum state = tile ? tile->State.Value() : MapTileStateEnum::Hidden;
    return !IsInteractive(state) ? "hidden" : IsCompleted(state) ? "done" : "open";
}

// "Level 3", "Gate".
static std::string NameOf(const MapObject& object) {
    std::string name = EnumText(object.Kind());
    if (object.Kind() == MapObjectEnum::Level)
        name += " " + std::to_string(static_cast<const MapLevelObject&>(object).Number);
    return name;
}

void MapReport::Construct(MapBuilderModel& builder, MapManager& manager, MapNavigationModel& navigation,
                          CamerasModel& cameras, ProgressModel& progress) {
    auto describe = [&builder, &manager, &navigation, &cameras] {
        std::string text = "map " + builder.LatestBuiltMap.Value() +
                           (manager.IsInteractable().Value() ? " ready" : " waits");
        for (const Ref<MapObject>& object : builder.Objects()) {
            if (!object || !object->IsInteractive()) continue;
            // As scripts count: in a picture of 1280 x 720, from the upper left corner.
            Vector2 place = cameras.WorldToViewport(object->Position().Value().XY());
            text += Format("\n{0} {1} at {2} {3}", NameOf(*object), StateWord(builder, *object),
                           static_cast<int>(place.X * 1280), static_cast<int>((1 - place.Y) * 720));
        }
        const auto& chosen = navigation.LatestSelectedLevel.Value();
        return chosen ? text + "\nchosen " + chosen->Meta.Label : text;
    };
    GetWorld().System<StateReport>().Add(describe).AddTo(UntilDestroyed);

    // Calls with the first thing of that name, a level's number alone will do; false if there is none.
    auto with = [&builder](auto call) {
        return [&builder, call](std::string_view name) {
            for (const Ref<MapObject>& object : builder.Objects()) {
                std::string known = NameOf(*object);
                if (!object->IsInteractive() || (known != name && known != "Level " + std::string(name)))
                    continue;
                call(*object);
                return true;
            }
            return false;
        };
    };
    auto& requests = GetWorld().System<ScriptRequests>();
    requests
        .Add("choose", with([&builder](const MapObject& object) {
                 builder.TileClick.Next(Held<CMapTile>(builder.GetTile(object.Cell())));
             }))
        .AddTo(UntilDestroyed);
    requests
        .Add("win", with([&progress](const MapObject& object) {
                 if (object.Kind() != MapObjectEnum::Level) return;
                 const std::string& id = static_cast<const MapLevelObject&>(object).LevelId();
                 progress.MergeProgress(LevelProgressData::CreateCompleted(id, 3, 1, true));
             }))
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
