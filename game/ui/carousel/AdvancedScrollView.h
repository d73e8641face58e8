#pragma once

#include "engine/flow/Task.h"
#include "game/ui/carousel/CarouselLayouts.h"

#include <memory>
#include <vector>

namespace Quarro {

// A carousel of items, with the selected one in the middle. Subclasses override `GetItems` to list the items,
// and `LoadAndBindView` to create an item's view as a child of `GetViewParent(index)`. For example:
//
//     class CollectionsScrollView
//         : public ComponentOf<CollectionsScrollView, HorizontalScrollView<Collection, View>>
//
// The window that shows the carousel calls `InitScrollView` as soon as `GetItems` can return the items, and
// binds its arrows to `ShowNext` and `ShowPrev`.
template <class TItem, class TView, class Layout>
class AdvancedScrollView : public ComponentOf<AdvancedScrollView<TItem, TView, Layout>, Layout> {
public:
    struct AsyncEntryHolder {
        TItem Item;
        // Null until the view is loaded.
        Ref<TView> View;
    };

    void InitScrollView() {
        for (TItem& item : GetItems()) AsyncEntries.push_back({std::move(item), {}});
        this->Begin(static_cast<int>(AsyncEntries.size()), CalculateInitialIndexInternal());
        this->MakeDots();
        this->SelectedIndex().Subscribe([this](int) { UpdateSelected(); }).AddTo(this->UntilDestroyed);
        this->UntilDestroyed.Run(LoadAndBindViews(), "loading the views of a carousel");
    }

    std::vector<AsyncEntryHolder> AsyncEntries;
    // Null while the carousel is between two items.
    const Property<const TItem*>& SelectedItem() const { return _selectedItem; }
    // Null between two items, and until the selected item's view is loaded.
    const Property<Ref<TView>>& SelectedView() const { return _selectedView; }

protected:
    virtual std::vector<TItem> GetItems() = 0;
    virtual Task<Ref<TView>> LoadAndBindView(int index) = 0;
    virtual int CalculateInitialIndexInternal() { return 0; }

private:
    void UpdateSelected() {
        int index = this->SelectedIndex().Value();
        AsyncEntryHolder* selected = index >= 0 ? &AsyncEntries[static_cast<std::size_t>(index)] : nullptr;
        _selectedItem.Set(selected ? &selected->Item : nullptr);
        _selectedView.Set(selected ? selected->View : Ref<TView>());
    }
    // Loads the views one after the other, from the selected one outwards.
    Task<> LoadAndBindViews() {
        int count = this->Count(), initial = CalculateInitialIndexInternal();
        for (int i = 0; i < count; ++i) {
            int index = (initial + (i % 2 ? (i + 1) / 2 : -i / 2) + count) % count;
            Ref<TView> view = co_await LoadAndBindView(index);
            AsyncEntries[static_cast<std::size_t>(index)].View = view;
            UpdateSelected();
        }
    }

    Property<const TItem*> _selectedItem;
    Property<Ref<TView>> _selectedView;
};

template <class TItem, class TView>
using HorizontalScrollView = AdvancedScrollView<TItem, TView, CarouselRow>;
template <class TItem, class TView>
using CircularScrollView = AdvancedScrollView<TItem, TView, CarouselCircle>;

}  // namespace Quarro
