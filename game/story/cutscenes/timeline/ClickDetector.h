#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

// Reports fingers that touch the scene, but not the windows over it.
class ClickDetector : public ComponentOf<ClickDetector> {
public:
    Subject<> OnClick;

    void OnFrame() override;
};

}  // namespace Quarro
