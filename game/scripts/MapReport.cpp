/*
 * Turns the state of the map into text for scripts and lets them act on its objects by name.
 * ScriptNameOf joins the two halves: the report prints the names it builds, and the request
 * handlers compare a script's words with the same names, so a script can send back what it has
 * read. The callbacks hold references to the models passed to Construct, and their registrations
 * end with this component, so the models must live at least as long as it does.
 */
#include "game/scripts/MapReport.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/CamerasModel.h"
#include "game/content/items/StageItem.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapRuinObject.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapManager.h"
#include "game/map/ui/MapUiModel.h"
#include "game/ui/debug/DebugConsole.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(MapReport);

// The first test that matches decides, so the order matters: an object on a tile that isn't
// interactive is "hidden" whatever its kind, and a completed ruin is "done" even if its ready view
// is active.
static const char* StateWord(const MapBuilderModel& builder, const MapObject& object) {
    const CMapTile* tile = builder.GetTile(object.Cell());
    // A cell without a tile is treated like one with a hidden tile, which also keeps the null
    // pointer from being read.
    MapTileStateEnum state = tile ? tile->State.Value() : MapTileStateEnum::Hidden;
    if (!IsInteractive(state)) return "hidden";
    if (IsCompleted(state)) return "done";
    if (object.Kind() != MapObjectEnum::Ruin) return "open";
    // The cast relies on the line above, which lets only ruins through. A ruin that has no such
    // view, or an inactive one, counts as "open".
    const Ref<SceneObject>& readyView = static_cast<const MapRuinObject&>(object).ReadyToCollectView;
    return readyView && readyView->IsActiveSelf() ? "ready" : "open";
}

// Returns the object's kind, followed by a number for levels and for all ruins but the first: "Level 3",
// "Gate", "Ruin", "Ruin 2".
static std::string ScriptNameOf(const MapObject& object, const ProgressModel& progress) {
    std::string name = EnumText(object.Kind());
    if (object.Kind() == MapObjectEnum::Level)
        name += " " + std::to_string(static_cast<const MapLevelObject&>(object).Number);
    // The number of a ruin comes from the current stage. While there is none, a ruin is called
    // just "Ruin".
    const Held<MapProgressModel>& map = progress.Stage().Value();
    if (object.Kind() != MapObjectEnum::Ruin || !map) return name;
    const auto& ruins = map->Stage->Ruins;
    // Ruins are numbered by their place in the stage's list, counting from 1: the entry at index 1
    // gets number 2 and the name "Ruin 2". Reordering that list therefore changes the names that
    // scripts have to use.
    auto found = std::ranges::find(ruins, static_cast<const MapRuinObject&>(object).RuinId(),
                                   [](const auto& ruin) { return ruin->ResourceId; });
    auto number = found - ruins.begin() + 1;
    return number == 1 ? name : name + " " + std::to_string(number);
}

void MapReport::Construct(MapBuilderModel& builder, MapManager& manager, MapNavigationModel& navigation,
                          CamerasModel& cameras, ProgressModel& progress, MapUiModel& ui,
                          DebugConsole& console) {
    // Builds the whole text afresh on each call, so nothing has to be kept up to date while the
    // map changes.
    auto describe = [&builder, &manager, &navigation, &cameras, &progress] {
        std::string text = "map " + builder.LatestBuiltMap.Value() +
                           (manager.IsInteractable().Value() ? " ready" : " waits");
        for (const Ref<MapObject>& object : builder.Objects()) {
            if (!object || !object->IsInteractive()) continue;
            // In the coordinates of scripts: pixels of a 1280 x 720 screen, from its upper left corner.
            Vector2 point = cameras.WorldToViewport(object->Position().Value().XY());
            // The viewport runs from 0 to 1 with Y pointing up, while scripts count Y downwards,
            // hence the 1 - Y. A point at (0.5, 0.75) becomes 640 180. The casts drop fractions of
            // a pixel.
            text +=
                Format("\n{0} {1} at {2} {3}", ScriptNameOf(*object, progress), StateWord(builder, *object),
                       static_cast<int>(point.X * 1280), static_cast<int>((1 - point.Y) * 720));
        }
        if (Ref<MapObject> pointedObject = builder.SelectableObjectAt(navigation.PointedCell.Value()))
            text += "\npoints at " + ScriptNameOf(*pointedObject, progress);
        const auto& selectedLevel = navigation.LatestSelectedLevel.Value();
        return selectedLevel ? text + "\nchosen " + selectedLevel->Meta.Label : text;
    };
    GetWorld().System<StateReport>().Add(describe).AddTo(UntilDestroyed);

    // Returns the handler of a request. It calls `action` with the object that the script names: "Gate", or
    // "3" for the third level. The request fails if there is no such object.
    auto makeObjectHandler = [&builder, &progress](auto action) {
        // The handler outlives the call that creates it, so it keeps its own copy of the action,
        // but only references to the models.
        return [&builder, &progress, action](std::string_view name) {
            for (const Ref<MapObject>& object : builder.Objects()) {
                std::string objectName = ScriptNameOf(*object, progress);
                // The full name and the short form of a level both match: "Level 3" directly, "3"
                // after "Level " is put before it. The first match ends the search.
                if (!object->IsInteractive() ||
                    (objectName != name && objectName != "Level " + std::string(name)))
                    continue;
                action(*object);
                return true;
            }
            return false;
        };
    };
    auto& requests = GetWorld().System<ScriptRequests>();
    requests
        .Add("choose", makeObjectHandler([&builder](const MapObject& object) {
                 // The choice is passed on as a click on the object's tile, so it takes the same
                 // way as other values of TileClick instead of changing the selection here.
                 builder.TileClick.Next(Held<CMapTile>(builder.GetTile(object.Cell())));
             }))
        .AddTo(UntilDestroyed);
    requests
        .Add("win", makeObjectHandler([&progress](const MapObject& object) {
                 // Only levels have a LevelId, so this test must come before the cast. For a gate
                 // or a ruin no progress is merged, though the request still counts as handled.
                 if (object.Kind() != MapObjectEnum::Level) return;
                 const std::string& id = static_cast<const MapLevelObject&>(object).LevelId();
                 progress.MergeProgress(LevelProgressData::CreateCompleted(id, 3, 1, true));
             }))
        .AddTo(UntilDestroyed);
    RegisterDebugActions(builder, progress, ui, console);
}

void MapReport::RegisterDebugActions(MapBuilderModel& builder, ProgressModel& progress, MapUiModel& ui,
                                     DebugConsole& console) {
    // Ties each action to the life of this component, so the console doesn't keep a callback whose
    // references may have ended with the scene.
    auto addAction = [&](const char* name, std::function<void()> action) {
        console.Register(name, std::move(action)).AddTo(UntilDestroyed);
    };
    addAction("+1 piece of the ring", [&ui] { ui.TEST_AddArtifact.Execute(); });
    addAction("-1 piece of the ring", [&ui] { ui.TEST_RemoveArtifact.Execute(); });
    // Digs out every ruin on the map, even those that the player can't see yet.
    addAction("Dig out the ruins", [&builder, &progress, &ui] {
        for (const Ref<MapObject>& object : builder.Objects()) {
            if (!object || !object->IsInteractive() || object->Kind() != MapObjectEnum::Ruin) continue;
            auto item = progress.Stage().Value()->Stage->GetRuinItem(
                static_cast<const MapRuinObject&>(*object).RuinId());
            if (!item) continue;
            const RuinProgressData ruin = progress.GetRuinProgress(item->ResourceId);
            // A ruin that is already completed is left alone, so running the action again starts
            // only those that remain.
            if (ruin.State != RuinProgressStateEnum::Completed) ui.TEST_StartRuin.Execute(item);
        }
    });
}

}  // namespace Quarro
