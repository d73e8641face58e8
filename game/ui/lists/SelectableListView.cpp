/*
 * Keeps one index selected in a changing list of entries, and passes it on to the entries and the
 * focus. Pointer moves and `ResetSelectedOption` write to `Selection`, whose subscribers then mark
 * the entry and update the `FocusSystem`. `OnStarted` binds the starting entries and then follows
 * later changes to the list. The enabled entries are recounted from scratch whenever the list's
 * length or an entry's enabled state changes.
 */
#include "game/ui/lists/SelectableListView.h"

#include "engine/data/Describe.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RefField.h"
#include "engine/scene/World.h"
#include "engine/ui/FocusSystem.h"
#include "game/app/StreamOperators.h"
#include "game/input/SystemInputEnum.h"

namespace Quarro {

void SelectableListView::Describe(Description<SelectableListView>& fields) {
    fields.Add("EntriesOnStart", &SelectableListView::_entriesOnStart);
}

// Follows `_enabledCount`, which must stay declared before `_isAnyInteractive` so that it exists
// when this stream is built.
SelectableListView::SelectableListView()
    : _isAnyInteractive(_enabledCount | Select([](int count) { return count > 0; }) | ToProperty(false)) {}

// The first call copies the starting entries in, whoever makes it, so a caller can add entries
// even before `OnStarted`.
ObservableList<SelectableListView::Entry>& SelectableListView::Entries() {
    if (!std::exchange(_isEntriesCollectionInitialized, true)) {
        for (const Entry& entry : _entriesOnStart) _entries.Add(entry);
    }
    return _entries;
}

bool SelectableListView::IsEnabled(int index) {
    if (index < 0 || index >= Entries().Count()) return false;
    SelectableListEntry* entry = Entries()[index].Get();
    return entry && entry->IsEnabled().Value();
}

void SelectableListView::OnStarted() {
    // Calling `Entries()` here fills `_entries`, which the code below uses directly. Subscribing
    // only afterwards keeps the starting entries from being bound twice.
    for (const Entry& entry : Entries()) Bind(entry);
    _entries.Added()
        .Subscribe([this](const ListItem<Entry>& added) { Bind(added.Value); })
        .AddTo(UntilDestroyed);
    _entries.Removed()
        .Subscribe([this](const ListItem<Entry>& removed) { Unbind(removed.Value); })
        .AddTo(UntilDestroyed);
    _entries.Replaced()
        .Subscribe([this](const ListReplacement<Entry>& change) {
            Unbind(change.Old);
            Bind(change.New);
        })
        .AddTo(UntilDestroyed);
    _entries.Cleared().Subscribe([this] { _entryDisposables.clear(); }).AddTo(UntilDestroyed);
    _entries.CountChanged().Subscribe([this] { CountEnabledEntries(); }).AddTo(UntilDestroyed);
    CountEnabledEntries();

    // The highlight belongs to the index, so list changes redraw it too. With index 2 selected,
    // removing entry 0 moves the highlight to the entry that was at 3.
    Merge(Selection | Select([](const SelectionInfo&) { return Unit{}; }), ObserveAnyChange(_entries))
        .Subscribe([this] { ShowSelection(); })
        .AddTo(UntilDestroyed);
    Selection.Subscribe([this](const SelectionInfo& selection) { UpdateFocus(selection); })
        .AddTo(UntilDestroyed);
}

void SelectableListView::Bind(const Entry& entry) {
    if (!entry) return;
    std::vector<Subscription> subscriptions;
    subscriptions.push_back(entry->IsPointerOverEntry().Subscribe([this, entry](bool isOver) {
        // The index is looked up now, since it may have shifted after binding. When the pointer
        // leaves, the entry stays selected.
        if (isOver) Selection.Set(SelectionInfo::FromPointer(_entries.IndexOf(entry)));
    }));
    subscriptions.push_back(entry->IsEnabled().Subscribe([this] { CountEnabledEntries(); }));
    _entryDisposables.emplace_back(entry, Subscription::Combine(std::move(subscriptions)));
}

void SelectableListView::Unbind(const Entry& entry) {
    std::erase_if(_entryDisposables, [&](const auto& bound) { return bound.first == entry; });
}

void SelectableListView::CountEnabledEntries() {
    int count = 0;
    for (int i = 0; i < _entries.Count(); ++i) count += IsEnabled(i) ? 1 : 0;
    _enabledCount.Set(count);
}

void SelectableListView::ShowSelection() {
    for (int i = 0; i < _entries.Count(); ++i) {
        if (_entries[i]) _entries[i]->IsSelected.Set(i == Selection.Value().Index);
    }
}

void SelectableListView::UpdateFocus(const SelectionInfo& selection) {
    // `IsEnabled` also rejects an index out of range and an empty reference, so the entry can be
    // dereferenced below.
    if (!IsActive() || !IsEnabled(selection.Index)) return;
    auto& focus = GetWorld().System<FocusSystem>();
    Selectable& control = _entries[selection.Index]->Control();
    if (selection.Source == InputSourceEnum::Navigation) {
        focus.Select(&control);
    } else {
        focus.SetFirstSelected(control);
    }
}

void SelectableListView::ResetSelectedOption(int index) {
    Selection.Set(SelectionInfo::NoSource(index));
    // Called directly so that the focus is updated even before `OnStarted` has subscribed to
    // `Selection`.
    UpdateFocus(Selection.Value());
}

void SelectableListView::ProcessInput(SystemInputEnum command) {
    if (!IsActive()) return;
    if (command != SystemInputEnum::Ok) return ProcessNavigationInput(command);
    int index = Selection.Value().Index;
    if (IsEnabled(index)) _entries[index]->Click();
}

}  // namespace Quarro
