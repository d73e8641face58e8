#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class LevelEditorModel;

// Connects the `TileBrush` buttons among its object's descendants with the editor. Shown in `TileMode`.
class TileBrushManager : public ComponentOf<TileBrushManager, UiElement> {
public:
    void BindTo(LevelEditorModel& model);
};

}  // namespace Quarro
