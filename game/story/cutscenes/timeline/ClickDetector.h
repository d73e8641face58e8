#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

// Reports when a finger touches the scene rather than a UI element over it.
class ClickDetector : public ComponentOf<ClickDetector> {
public:
    Subject<> OnClick;

    void OnFrame() override;
};

}  // namespace Quarro
