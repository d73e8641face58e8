#pragma once

#include "game/editors/catalog/CatalogListItem.h"
#include "game/ui/windows/UiCanvas.h"

#include <map>

namespace Quarro {

// The levels of a catalog: to edit, to play, to delete, and the way to a new one.
class LevelCatalogWindow : public ComponentOf<LevelCatalogWindow, UiCanvas> {
public:
    static void Describe(Description<LevelCatalogWindow>& fields);
    void Construct(CatalogEditorModel& model);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void SetupList(bool skipAnimation);
    Ref<CatalogListItem> AddRow();
    void CloseWindowAndEditor();

    // Hidden; each row is a copy of it.
    Ref<CatalogListItem> _itemTemplate;
    Ref<AdvancedButtonWrapper> _createButton;
    Ref<AdvancedButtonWrapper> _closeButton;

    CatalogEditorModel* _model = nullptr;
    // By the levels' ids.
    std::map<std::string, Ref<CatalogListItem>> _items;
};

}  // namespace Quarro
