#include "game/map/ui/ObserveMapIdle.h"

#include "engine/flow/Operators.h"
#include "game/app/SceneModel.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/story/dialogs/IDialogs.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro {

Stream<bool> ObserveMapIdle(const MapBuilderModel& builder, const MapNavigationModel& navigation,
                            IDialogs& dialogs, const Scenes::SceneModel& sceneModel,
                            const ShutterModel& shutters) {
    return CombineLatest(builder.IsGrowing, navigation.IsNavigationEnabled, sceneModel.IsCovered,
                         dialogs.CurrentMessage(), shutters.State()) |
           Select([](bool isGrowing, bool isEnabled, bool isCovered, const IDialogs::MessagePointer& speech,
                     ShutterStateEnum shutter) {
               return !isGrowing && isEnabled && !isCovered && !speech && shutter == ShutterStateEnum::Hidden;
           });
}

}  // namespace Quarro
