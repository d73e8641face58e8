#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class LevelTranslationModel;
class LevelUiModel;
class LinearSelectableListView;
class OptionalPriceTag;
class SelectableListEntry;

// Lets the player resume, restart or leave the level. Open as long as the level is paused.
class PauseWindow : public ComponentOf<PauseWindow, UiCanvas> {
public:
    static void Describe(Description<PauseWindow>& fields);
    void Construct(LevelUiModel& model, LevelTranslationModel& levelTranslationModel);

    void Resume() { _resumeCommand.Execute(); }
    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void Restart();

    Ref<Corvane::SDK::Localization::FontLocalization> _levelTitle;
    // Hidden if the level has no name.
    Ref<SceneObject> _titleBoard;
    // Icons on the exit button, which leads either to the map or back to the editor. Only one is shown.
    Ref<SceneObject> _toMapIcon;
    Ref<SceneObject> _toEditorIcon;
    Ref<SelectableListEntry> _resumeButton;
    Ref<SelectableListEntry> _restartButton;
    Ref<SelectableListEntry> _exitButton;
    Ref<OptionalPriceTag> _restartPrice;
    Ref<LinearSelectableListView> _listView;

    LevelUiModel* _model = nullptr;
    Property<bool> _isOpen;
    Command<> _resumeCommand{_isOpen.AsReadOnly()};
    Command<> _restartCommand{_isOpen.AsReadOnly()};
    Command<> _exitCommand{_isOpen.AsReadOnly()};
};

}  // namespace Quarro
