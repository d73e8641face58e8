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

// A dropdown on the home screen that chooses the stage for the editors. "Play" opens the same stage if it is
// unlocked.
class StageDropdown : public ComponentOf<StageDropdown> {
public:
    static void Describe(Description<StageDropdown>& fields);

    // Call once. Each choice is written to `stage`, which must outlive the dropdown.
    void Configure(Property<std::shared_ptr<const StageItem>>& stage);

private:
    // Lists the stages by their names in the player's language.
    void ShowNames() const;

    Ref<DropDown> _dropdown;
};

}  // namespace Quarro
