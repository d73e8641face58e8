#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

// Makes the button on its object, such as the cross in the corner, do what Escape does in its window.
class UiBackButton : public ComponentOf<UiBackButton> {
public:
    void OnCreated() override;
};

}  // namespace Quarro
