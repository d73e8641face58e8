#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class CamerasModel;

// What lies far behind a level: its object grows as soon as the camera sees more than it is high, as on
// tablets and in the editor.
class CoversView : public ComponentOf<CoversView> {
public:
    static void Describe(Description<CoversView>& fields);

    void Construct(CamerasModel& cameras);

    // In cells, as long as it is small.
    float Height = 1;
};

}  // namespace Quarro
