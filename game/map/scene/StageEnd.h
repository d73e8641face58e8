#pragma once

#include "game/Namespaces.h"

namespace Quarro {

class DialogBindings;
class MapProgressModel;
class TutorialSettingsModel;

// The stage's portal is whole, but the dialog that ends the stage has not been heard to its end. Until then
// the player stays on its map.
bool IsStageEndDue(const MapProgressModel& stage, const DialogBindings& dialogs,
                   const TutorialSettingsModel& settings);

}  // namespace Quarro
