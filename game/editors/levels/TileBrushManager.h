#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class LevelEditorModel;

// Holds the `TileBrush` buttons and connects them to the editor. Shown in `TileMode`.
class TileBrushManager : public ComponentOf<TileBrushManager, UiElement> {
public:
    void BindTo(LevelEditorModel& model);
};

}  // namespace Quarro
