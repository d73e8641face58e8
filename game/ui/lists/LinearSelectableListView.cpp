#include "game/ui/lists/LinearSelectableListView.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/input/SystemInputEnum.h"

namespace Quarro {

REGISTER_COMPONENT(LinearSelectableListView);

void LinearSelectableListView::Describe(Description<LinearSelectableListView>& fields) {
    fields.Include<SelectableListView>().Add("Orientation", &LinearSelectableListView::_orientation);
}

int LinearSelectableListView::FixIndex(int index, int step) {
    int count = Entries().Count();
    if (count == 0) return 0;
    index = (index + count) % count;
    for (int passed = 0; passed < count && !IsEnabled(index); ++passed)
        index = (index + step + count) % count;
    return index;
}

void LinearSelectableListView::ProcessNavigationInput(SystemInputEnum command) {
    bool isHorizontal = _orientation == OrientationEnum::Horizontal;
    int step = 0;
    if (command == (isHorizontal ? SystemInputEnum::NavigationLeft : SystemInputEnum::NavigationUp))
        step = -1;
    if (command == (isHorizontal ? SystemInputEnum::NavigationRight : SystemInputEnum::NavigationDown))
        step = 1;
    if (step == 0 || !IsAnyInteractive().Value()) return;
    Selection.Set(SelectionInfo::FromNavigation(FixIndex(Selection.Value().Index + step, step)));
}

void LinearSelectableListView::MoveSelection(int step) {
    if (IsAnyInteractive().Value())
        Selection.Set(SelectionInfo::NoSource(FixIndex(Selection.Value().Index + step, step)));
}

void LinearSelectableListView::OnStarted() {
    // When an entry is added or removed before the selected one, adjust the selected index, so that the same
    // entry stays selected. If the selected entry itself is removed, select a different one.
    Entries()
        .Added()
        .Subscribe([this](const ListItem<Entry>& added) {
            if (added.Index <= Selection.Value().Index) MoveSelection(1);
        })
        .AddTo(UntilDestroyed);
    Entries()
        .Removed()
        .Subscribe([this](const ListItem<Entry>& removed) {
            if (removed.Index < Selection.Value().Index)
                MoveSelection(-1);
            else if (removed.Index == Selection.Value().Index)
                MoveSelection(1);
        })
        .AddTo(UntilDestroyed);

    // If the selected entry is disabled, select the previous enabled one. Wait a frame first: if all entries
    // are disabled together, the selection should stay where it is.
    auto isSelectedEnabled = [this](const SelectionInfo& selection, bool isAnyEnabled) {
        Entry entry = isAnyEnabled && selection.Index >= 0 && selection.Index < Entries().Count()
                          ? Entries()[selection.Index]
                          : Entry();
        return entry ? entry->IsEnabled().AsReadOnly() : ReadOnlyProperty<bool>(!isAnyEnabled);
    };
    (CombineLatest(Selection, IsAnyInteractive()) | Select(isSelectedEnabled) | SwitchLatest() |
     Debounce(1, TimeKind::Frames))
        .Subscribe([this](bool isEnabled) {
            if (!isEnabled && !IsEnabled(Selection.Value().Index)) MoveSelection(-1);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
