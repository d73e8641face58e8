#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class LevelEditorModel;

// All brushes for tiles, below its object; there while tiles can be painted.
class TileBrushManager : public ComponentOf<TileBrushManager, UiElement> {
public:
    void BindTo(LevelEditorModel& model);
};

}  // namespace Quarro
