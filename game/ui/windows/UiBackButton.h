#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

// Makes the button on its object do in its window what Escape does there: the cross in the corner.
class UiBackButton : public ComponentOf<UiBackButton> {
public:
    void OnCreated() override;
};

}  // namespace Quarro
