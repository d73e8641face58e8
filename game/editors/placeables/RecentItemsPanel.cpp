/*
 * Keeps a short list of the items chosen last and shows a button for each. `ObjectSelected` leads
 * to `Remember`, which updates the list and then calls `ShowItems`. The buttons execute that same
 * command, so clicking one also moves its item to the front.
 */
#include "game/editors/placeables/RecentItemsPanel.h"

#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/items/PlaceableDatabase.h"
#include "game/editors/EditorModel.h"
#include "game/editors/placeables/PlaceableItemSelector.h"
#include "game/editors/placeables/PlaceableSelectorModel.h"

namespace Quarro {

REGISTER_COMPONENT(RecentItemsPanel);

void RecentItemsPanel::Describe(Description<RecentItemsPanel>& fields) {
    fields.Add("HistoryDepth", &RecentItemsPanel::_historyDepth)
        .Require("Template", &RecentItemsPanel::_template)
        .Require("Panel", &RecentItemsPanel::_panel);
}

void RecentItemsPanel::Construct(PlaceableSelectorModel& selector, EditorModel& editor) {
    _selector = &selector;
    _template->Object().SetActive(false);
    selector.ObjectSelected.Subscribe([this](const std::string& itemId) { Remember(itemId); })
        .AddTo(UntilDestroyed);
    CombineLatest(editor.State, _hasItems)
        .Subscribe([this](EditorStateEnum state, bool hasItems) {
            _panel->SetActive(state == EditorStateEnum::ObjectsMode && hasItems);
        })
        .AddTo(UntilDestroyed);
}

void RecentItemsPanel::Remember(const std::string& itemId) {
    std::shared_ptr<const PlaceableItem> item;
    for (const IPlaceableDatabase* database : _selector->Databases.Value()) {
        // The first database that knows the id wins. An id that none of them knows changes
        // nothing.
        if (!item) item = database->GetPlaceable(itemId);
    }
    if (!item) return;
    // Choosing an item again moves it instead of listing it twice: A, B, C becomes C, A, B after
    // C. Items are compared by pointer, not by id.
    std::erase(_recentItems, item);
    _recentItems.insert(_recentItems.begin(), item);
    // One item is added at a time, so removing one is enough. At a depth of 5, a sixth item drops
    // the oldest.
    if (static_cast<int>(_recentItems.size()) > _historyDepth) _recentItems.pop_back();
    ShowItems();
    _hasItems.Set(true);
}

void RecentItemsPanel::ShowItems() {
    SceneObject& pattern = _template->Object();
    for (std::size_t i = 0; i < _recentItems.size(); ++i) {
        // Buttons are reused by position, and a new one is made only when the list has grown.
        if (i == _itemButtons.size()) {
            SceneObject& copy = Instantiate(pattern);
            copy.SetActive(true);
            _itemButtons.push_back(copy.Need<PlaceableItemSelector>());
        }
        _itemButtons[i]->BindTo(*_recentItems[i], _selector->ObjectSelected);
    }
}

}  // namespace Quarro
