#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class CamerasModel;

// Scales up the distant background of a level while the camera's view is taller than `Height`, as on tablets
// and in the editor.
class GrowsWithView : public ComponentOf<GrowsWithView> {
public:
    static void Describe(Description<GrowsWithView>& fields);

    void Construct(CamerasModel& cameras);

    // The height that the background covers unscaled, in cells.
    float Height = 1;
};

}  // namespace Quarro
