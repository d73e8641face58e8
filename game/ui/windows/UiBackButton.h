#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

// Makes the button on its object do what Escape does in its window: the cross in the corner.
class UiBackButton : public ComponentOf<UiBackButton> {
public:
    void OnCreated() override;
};

}  // namespace Quarro
