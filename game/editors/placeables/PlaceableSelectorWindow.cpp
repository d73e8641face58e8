/*
 * Builds the tabs and item buttons of the window from `PlaceableSelectorModel`, and rebuilds them
 * when the model changes. The databases give the first row of tabs, the selected database gives
 * the category tabs, and the selected category gives the items. Tabs only write their value to the
 * model, whose change then rebuilds the level below. A clicked item goes through
 * `_objectSelected`, which closes the window before the model hears of the choice.
 */
#include "game/editors/placeables/PlaceableSelectorWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/ScrollArea.h"
#include "game/content/items/PlaceableDatabase.h"
#include "game/editors/EditorNames.h"
#include "game/editors/placeables/PlaceableItemSelector.h"
#include "game/editors/placeables/PlaceableSelectorModel.h"
#include "game/editors/placeables/PlaceableSelectorTab.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(PlaceableSelectorWindow);

void PlaceableSelectorWindow::Describe(Description<PlaceableSelectorWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("ItemTemplate", &PlaceableSelectorWindow::_itemTemplate)
        .Require("TabTemplate", &PlaceableSelectorWindow::_tabTemplate)
        .Require("CategoryTemplate", &PlaceableSelectorWindow::_categoryTemplate)
        .Require("CategoriesRoot", &PlaceableSelectorWindow::_categoriesRoot)
        .Require("Scroll", &PlaceableSelectorWindow::_scroll);
}

void PlaceableSelectorWindow::Construct(PlaceableSelectorModel& model) {
    _model = &model;
    _itemTemplate->Object().SetActive(false);
    _tabTemplate->Object().SetActive(false);
    _categoryTemplate->Object().SetActive(false);
    // `CombineLatest` waits for the first `OpenObjectSelector`, so no item buttons are built before the
    // window is needed.
    (CombineLatest(model.OpenObjectSelector, model.SelectedDatabase, model.SelectedCategory) | LastOfFrame())
        .Subscribe([this] { RebuildPlaceables(); })
        .AddTo(UntilDestroyed);
    model.OpenObjectSelector.Subscribe([this] { Contract->Open(); }).AddTo(UntilDestroyed);
    model.Databases.Subscribe([this] { RebuildTabs(); }).AddTo(UntilDestroyed);
    // `SetDatabases` changes the index before the list, so one call can run this twice. The last
    // run sees both new values.
    CombineLatest(model.Databases, model.SelectedDatabase)
        .Subscribe([this] { RebuildCategories(); })
        .AddTo(UntilDestroyed);
    _objectSelected
        .Subscribe([this](const std::string& itemId) {
            // Only choose the item if the window can close: it can't while it is still opening.
            if (Contract->Close()) _model->ObjectSelected.Execute(itemId);
        })
        .AddTo(UntilDestroyed);
}

const IPlaceableDatabase* PlaceableSelectorWindow::FindSelectedDatabase() const {
    const auto& databases = _model->Databases.Value();
    int selected = _model->SelectedDatabase.Value();
    // The index is -1 before databases are set, and 0 can meet an empty list. Checking it as a
    // signed number matters, since -1 would become a huge `std::size_t`.
    bool isValid = selected >= 0 && selected < static_cast<int>(databases.size());
    return isValid ? databases[static_cast<std::size_t>(selected)] : nullptr;
}

void PlaceableSelectorWindow::Clear(Buttons& buttons) const {
    for (const Ref<SceneObject>& button : std::exchange(buttons, {})) {
        if (button) button->DestroyNow();
    }
}

// Copies the object of `pattern` and activates the copy, because `Construct` has hidden the
// templates. The copy is added to `buttons` so that `Clear` can destroy it later. The caller fills
// in the returned component.
template <class T>
T& PlaceableSelectorWindow::AddButton(Buttons& buttons, const Ref<T>& pattern) const {
    SceneObject& original = pattern->Object();
    SceneObject& copy = Instantiate(original);
    copy.SetActive(true);
    buttons.push_back(copy);
    return copy.Need<T>();
}

void PlaceableSelectorWindow::RebuildTabs() {
    Clear(_tabs);
    for (const IPlaceableDatabase* database : _model->Databases.Value()) {
        // Counts the tabs added so far, which equals the position of this database in `Databases`.
        // This only holds because `Clear` has just emptied `_tabs`.
        int index = static_cast<int>(_tabs.size());
        AddButton(_tabs, _tabTemplate)
            .Setup(index, _model->SelectedDatabase, ReadableName(database->GetTranslation()));
    }
}

void PlaceableSelectorWindow::RebuildCategories() {
    const IPlaceableDatabase* database = FindSelectedDatabase();
    if (!database) return;
    Clear(_categoryTabs);
    std::vector<std::string> categories;
    for (const auto& item : database->GetPlaceables()) {
        std::string category(item->GetCategory());
        // Each category gets one tab, in the order of first appearance: items of categories A, B,
        // A give the tabs A, B.
        if (std::ranges::find(categories, category) != categories.end()) continue;
        categories.push_back(category);
        AddButton(_categoryTabs, _categoryTemplate)
            .Setup(category, _model->SelectedCategory, ReadableName(category));
    }
    // A rebuild always goes back to the first category, because the previous one may not exist in
    // this database. A database without items gets the default category. Setting it also leads to
    // `RebuildPlaceables`.
    _model->SelectedCategory.Set(categories.empty() ? std::string(PlaceableItem::DefaultCategory)
                                                    : categories.front());
    // With a single category there is nothing to choose, so the tabs are hidden. That category is
    // still the selected one.
    _categoriesRoot->SetActive(categories.size() > 1);
}

void PlaceableSelectorWindow::RebuildPlaceables() {
    const IPlaceableDatabase* database = FindSelectedDatabase();
    if (!database) return;
    Clear(_items);
    // The new items are shown from the start of the list, not from where the previous list was
    // left.
    _scroll->Stop();
    _scroll->Content->SetAnchoredPosition({});
    for (const auto& item : database->GetPlaceables()) {
        if (item->GetCategory() != _model->SelectedCategory.Value() || item->ExcludeFromCatalog) continue;
        AddButton(_items, _itemTemplate).BindTo(*item, _objectSelected);
        // True only right after the first button is added, so the focus starts on the first item
        // that passed the filter.
        if (_items.size() == 1)
            GetWorld().System<FocusSystem>().SetFirstSelected(_items.front()->Need<Button>());
    }
}

}  // namespace Quarro
