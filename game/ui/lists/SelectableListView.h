#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/ObservableList.h"
#include "engine/ui/UiElement.h"
#include "game/ui/lists/SelectableListEntry.h"

#include <utility>
#include <vector>

namespace Quarro {

enum class SystemInputEnum : int;

// How an entry was selected: by a finger or the mouse, by keys or a gamepad, or by the code (`None`).
NAMED_ENUM(InputSourceEnum, None = 0, Pointer = 1, Navigation = 2)

struct SelectionInfo {
    static SelectionInfo NoSource(int index) { return {index, InputSourceEnum::None}; }
    static SelectionInfo FromPointer(int index) { return {index, InputSourceEnum::Pointer}; }
    static SelectionInfo FromNavigation(int index) { return {index, InputSourceEnum::Navigation}; }
    bool operator==(const SelectionInfo&) const = default;

    int Index = 0;
    InputSourceEnum Source = InputSourceEnum::None;
};

// A list with one selected entry. The player selects an entry by pointing at it or by moving to it with keys.
// Windows pass their menu input to `ProcessInput`, and call `ResetSelectedOption` when they open. Subclasses
// decide how keys move through the entries.
class SelectableListView : public ComponentOf<SelectableListView, UiElement> {
public:
    using Entry = Ref<SelectableListEntry>;

    static void Describe(Description<SelectableListView>& fields);
    SelectableListView();

    Property<SelectionInfo> Selection;
    // Starts with the template's `EntriesOnStart`. Entries can be added and removed.
    ObservableList<Entry>& Entries();
    // Whether any entry is enabled.
    const ReadOnlyProperty<bool>& IsAnyInteractive() const { return _isAnyInteractive; }

    // Handles menu input: Ok clicks the selected entry, and directions move the selection. Does nothing while
    // the list is inactive.
    void ProcessInput(SystemInputEnum command);
    // Selects the entry with this index, so that keys start from this entry.
    void ResetSelectedOption(int index = 0);

    void OnStarted() override;

protected:
    virtual void ProcessNavigationInput(SystemInputEnum command) = 0;
    bool IsEnabled(int index);
    const Property<int>& EnabledCount() const { return _enabledCount; }

private:
    void Bind(const Entry& entry);
    void Unbind(const Entry& entry);
    void CountEnabledEntries();
    void ShowSelection();
    // Tells the `FocusSystem` about the selected entry. An entry selected by keys gets the focus. An entry
    // selected in another way becomes the one that keys start from.
    void UpdateFocus(const SelectionInfo& selection);

    std::vector<Entry> _entriesOnStart;
    ObservableList<Entry> _entries;
    bool _isEntriesCollectionInitialized = false;
    Property<int> _enabledCount;
    ReadOnlyProperty<bool> _isAnyInteractive;
    std::vector<std::pair<Entry, Subscription>> _entryDisposables;
};

}  // namespace Quarro
