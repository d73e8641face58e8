#pragma once

#include "engine/flow/Property.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class DropDown;
}

namespace Quarro {

class StageItem;

// Shows which garden home works on, and lets the player choose another: the editors open that one.
class StageDropdown : public ComponentOf<StageDropdown> {
public:
    static void Describe(Description<StageDropdown>& fields);

    // Once. Each choice is written there.
    void Configure(Property<std::shared_ptr<const StageItem>>& stage);

private:
    // In the player's language.
    void ShowNames() const;

    Ref<DropDown> _dropdown;
};

}  // namespace Quarro
