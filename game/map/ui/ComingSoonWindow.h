#pragma once

#include "engine/flow/Task.h"
#include "game/ui/windows/UiCanvas.h"

namespace Engine {
class Figure;
class Preferences;
}  // namespace Engine

namespace Quarro {

class IDialogs;
class MapBuilderModel;
class MapNavigationModel;
class MapUiModel;
class ProgressModel;
class SceneToMapModel;
class ShutterModel;

namespace Scenes {
class SceneModel;
namespace Model {
class CrossSceneDataHolder;
}
}  // namespace Scenes

// What the player must complete in all stages before `ComingSoonWindow` opens: all levels, or all levels with
// all their stars. With `None`, it never opens.
NAMED_ENUM(ShowConditionEnum, None = 0, AllLevels = 1, AllStars = 2)

// The window where Pelko thanks the player for finishing everything that the game has so far. From then on,
// it opens by itself on each visit to the map, until the player has closed it once.
class ComingSoonWindow : public ComponentOf<ComingSoonWindow, UiCanvas> {
public:
    static void Describe(Description<ComingSoonWindow>& fields);
    void Construct(ProgressModel& progress, SceneToMapModel& scene, MapUiModel& ui, MapBuilderModel& builder,
                   MapNavigationModel& navigation, IDialogs& dialogs, Scenes::SceneModel& sceneModel,
                   const ShutterModel& shutters, const Scenes::Model::CrossSceneDataHolder& dataHolder,
                   Preferences& preferences);

    void Close() { Contract->Close(); }

private:
    // Opens the window once `_showCondition` is met and nothing else is happening on the map.
    Task<> OpenWhenDue(const ProgressModel& progress, SceneToMapModel& scene, MapUiModel& ui,
                       Stream<bool> isMapIdle);

    Ref<Figure> _pelko;
    ShowConditionEnum _showCondition = ShowConditionEnum::None;
};

}  // namespace Quarro
