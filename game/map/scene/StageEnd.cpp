#include "game/map/scene/StageEnd.h"

#include "game/content/items/StageItem.h"
#include "game/story/dialogs/DialogBindings.h"

namespace Quarro {

void StageEnd::Construct(DialogBindings& dialogs, TutorialSettingsPromise& settings) {
    _dialogs = &dialogs;
    _settings = settings;
}

Task<bool> StageEnd::IsDueAsync(Held<MapProgressModel> stage) const {
    if (!stage->Portal.Value().IsCompleted()) co_return false;
    DialogIdEnum end = _dialogs->PortalBindings.GetPortalCompleteDialog(stage->Stage->ResourceId, true);
    if (end == DialogIdEnum::Undefined) co_return false;
    TutorialSettingsModel* settings = co_await _settings;
    co_return !settings->DialogsLog.Contains(end);
}

}  // namespace Quarro
