#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class AdvancedButtonWrapper;
class ILevelCatalog;
class MainEditorModel;

// Asks what to do with the chosen catalog: edit its levels, edit its map or test the map.
class EditorActionSelectorWindow : public ComponentOf<EditorActionSelectorWindow, UiCanvas> {
public:
    static void Describe(Description<EditorActionSelectorWindow>& fields);
    void Construct(MainEditorModel& model);

    void SetupUi(const ILevelCatalog& catalog) const;
    void ProcessSystemInput(SystemInputEnum command) override;

private:
    // Closes the window, and returns to the choice of a catalog.
    void Close() const;

    Ref<Corvane::SDK::Localization::FontLocalization> _title;
    Ref<AdvancedButtonWrapper> _editLevelButton;
    Ref<AdvancedButtonWrapper> _testMapButton;
    Ref<AdvancedButtonWrapper> _editMapButton;
    Ref<AdvancedButtonWrapper> _closeButton;

    MainEditorModel* _model = nullptr;
};

}  // namespace Quarro
