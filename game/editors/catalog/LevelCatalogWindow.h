#pragma once

#include "game/editors/catalog/CatalogListItem.h"
#include "game/ui/windows/UiCanvas.h"

#include <map>

namespace Quarro {

// Lists a catalog's levels to edit, play or delete, and leads to creating a new one.
class LevelCatalogWindow : public ComponentOf<LevelCatalogWindow, UiCanvas> {
public:
    static void Describe(Description<LevelCatalogWindow>& fields);
    void Construct(CatalogEditorModel& model);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void SetupList(bool skipAnimation);
    Ref<CatalogListItem> AddRow();
    void CloseWindowAndEditor();

    // The template for the rows. Its own object stays hidden.
    Ref<CatalogListItem> _itemTemplate;
    Ref<AdvancedButtonWrapper> _createButton;
    Ref<AdvancedButtonWrapper> _closeButton;

    CatalogEditorModel* _model = nullptr;
    // Keyed by level id.
    std::map<std::string, Ref<CatalogListItem>> _items;
};

}  // namespace Quarro
