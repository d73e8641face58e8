#include "game/map/ui/MapCalm.h"

#include "engine/flow/Operators.h"
#include "game/app/SceneModel.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/story/dialogs/IDialogs.h"

namespace Quarro {

Stream<bool> IsMapCalm(const MapBuilderModel& builder, const MapNavigationModel& navigation,
                       IDialogs& dialogs, const Scenes::SceneModel& windows) {
    return CombineLatest(builder.IsGrowing, navigation.IsNavigationEnabled, windows.IsCovered,
                         dialogs.CurrentMessage()) |
           Select([](bool isGrowing, bool isEnabled, bool isCovered, const IDialogs::MessagePointer& speech) {
               return !isGrowing && isEnabled && !isCovered && !speech;
           });
}

}  // namespace Quarro
