#pragma once

#include "engine/flow/Command.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

#include <memory>
#include <vector>

namespace Quarro {

class EditorModel;
class PlaceableItemSelector;
class PlaceableSelectorModel;
struct PlaceableItem;

// Buttons for the items that the player chose most recently, to place them again. Shown in `ObjectsMode`.
class RecentItemsPanel : public ComponentOf<RecentItemsPanel, UiElement> {
public:
    static void Describe(Description<RecentItemsPanel>& fields);
    void Construct(PlaceableSelectorModel& selector, EditorModel& editor);

private:
    void Remember(const std::string& itemId);
    void ShowItems();

    int _historyDepth = 5;
    Ref<PlaceableItemSelector> _template;
    Ref<SceneObject> _panel;

    PlaceableSelectorModel* _selector = nullptr;
    // Newest first.
    std::vector<std::shared_ptr<const PlaceableItem>> _recentItems;
    Property<bool> _hasItems;
    std::vector<Ref<PlaceableItemSelector>> _itemButtons;
};

}  // namespace Quarro
