#include "game/map/scene/StageEnd.h"

#include "game/content/items/StageItem.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/story/dialogs/DialogBindings.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Quarro {

bool IsStageEndDue(const MapProgressModel& stage, const DialogBindings& dialogs,
                   const TutorialSettingsModel& settings) {
    if (!stage.Portal.Value().IsCompleted()) return false;
    DialogIdEnum end = dialogs.PortalBindings.GetPortalCompleteDialog(stage.Stage->ResourceId, true);
    return end != DialogIdEnum::Undefined && !settings.DialogsLog.Contains(end);
}

}  // namespace Quarro
