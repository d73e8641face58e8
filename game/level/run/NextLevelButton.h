#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Engine {
class Preferences;
class UiLabel;
}  // namespace Engine

namespace Quarro {

class AdvancedButtonWrapper;
class LevelOpener;
class LevelResultModel;

// Opens the levels one after another, each once the one before is won. Stands in for the way over the map until there
// is one.
class NextLevelButton : public ComponentOf<NextLevelButton, UiElement> {
public:
    static void Describe(Description<NextLevelButton>& fields);
    void Construct(LevelOpener& opener, Preferences& preferences, const LevelResultModel& results);

private:
    Ref<AdvancedButtonWrapper> _button;
    Ref<UiLabel> _label;
};

}  // namespace Quarro
