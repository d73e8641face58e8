#pragma once

#include "engine/flow/Command.h"
#include "game/ui/windows/UiCanvas.h"

#include <string>
#include <vector>

namespace Engine {
class ScrollArea;
}

namespace Quarro {

class IPlaceableDatabase;
class PlaceableItemSelector;
class PlaceableSelectorModel;
class PlaceableSelectorTab;

// Lets the player choose what to place next in a level or map. Has a tab for each kind of item, and one for
// each category of the selected kind. Lists the items of the selected category.
class PlaceableSelectorWindow : public ComponentOf<PlaceableSelectorWindow, UiCanvas> {
public:
    static void Describe(Description<PlaceableSelectorWindow>& fields);
    void Construct(PlaceableSelectorModel& model);

private:
    using Buttons = std::vector<Ref<SceneObject>>;

    void RebuildTabs();
    void RebuildCategories();
    void RebuildPlaceables();
    // Returns null if there is none.
    const IPlaceableDatabase* FindSelectedDatabase() const;
    void Clear(Buttons& buttons) const;
    template <class T>
    T& AddButton(Buttons& buttons, const Ref<T>& pattern) const;

    Ref<PlaceableItemSelector> _itemTemplate;
    Ref<PlaceableSelectorTab> _tabTemplate;
    Ref<PlaceableSelectorTab> _categoryTemplate;
    Ref<SceneObject> _categoriesRoot;
    Ref<ScrollArea> _scroll;

    PlaceableSelectorModel* _model = nullptr;
    Command<std::string> _objectSelected{Contract->CloseCommand.CanExecute()};
    Buttons _tabs;
    Buttons _categoryTabs;
    Buttons _items;
};

}  // namespace Quarro
