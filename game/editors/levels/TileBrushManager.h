#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class LevelEditorModel;

// Manages the brushes below its object; shown while tiles can be painted.
class TileBrushManager : public ComponentOf<TileBrushManager, UiElement> {
public:
    void BindTo(LevelEditorModel& model);
};

}  // namespace Quarro
