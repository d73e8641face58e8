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
class ObjectSelectorModel;
class PlaceableItemSelector;
class PlaceableSelectorTab;

// Lets the player choose what to place next in a level or map. Has a tab for each kind of item, and one for
// each category of the selected kind. Lists the items of the selected category.
class PlaceableSelectorWindow : public ComponentOf<PlaceableSelectorWindow, UiCanvas> {
public:
    static void Describe(Description<PlaceableSelectorWindow>& fields);
    void Construct(ObjectSelectorModel& model);

private:
    using Buttons = std::vector<Ref<SceneObject>>;

    void RebuildTabs();
    void RebuildCategories();
    void RebuildPlaceables();
    // Returns the selected database; null if there is none.
    const IPlaceableDatabase* Database() const;
    void Clear(Buttons& buttons) const;
    template <class T>
    T& AddButton(Buttons& buttons, const Ref<T>& pattern) const;

    Ref<PlaceableItemSelector> _itemTemplate;
    Ref<PlaceableSelectorTab> _tabTemplate;
    Ref<PlaceableSelectorTab> _categoryTemplate;
    Ref<SceneObject> _categoriesRoot;
    Ref<ScrollArea> _scroll;

    ObjectSelectorModel* _model = nullptr;
    Command<std::string> _objectSelected{Contract->CloseCommand.CanExecute()};
    Buttons _tabs;
    Buttons _categories;
    Buttons _items;
};

}  // namespace Quarro
