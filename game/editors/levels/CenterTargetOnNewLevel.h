#pragma once

#include "game/level/cameras/CenterTargetOnFrameRebuild.h"

namespace Quarro {

class LevelEditorModel;

// Shows the middle of each level that is opened. One that only grows or shrinks stays where it is.
class CenterTargetOnNewLevel : public ComponentOf<CenterTargetOnNewLevel, CenterTargetOnFrameRebuild> {
public:
    static void Describe(Description<CenterTargetOnNewLevel>& fields);
    void Construct(LevelEditorModel& editor);
};

}  // namespace Quarro
