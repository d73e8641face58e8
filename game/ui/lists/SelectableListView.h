#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/ObservableList.h"
#include "engine/ui/UiElement.h"
#include "game/ui/lists/SelectableListEntry.h"

#include <utility>
#include <vector>

namespace Quarro {

enum class SystemInputEnum : int;

// Who has chosen an entry.
NAMED_ENUM(InputSourceEnum, None = 0, Pointer = 1, Navigation = 2)

struct SelectionInfo {
    static SelectionInfo NoSource(int index) { return {index, InputSourceEnum::None}; }
    static SelectionInfo FromPointer(int index) { return {index, InputSourceEnum::Pointer}; }
    static SelectionInfo FromNavigation(int index) { return {index, InputSourceEnum::Navigation}; }
    bool operator==(const SelectionInfo&) const = default;

    int Index = 0;
    InputSourceEnum Source = InputSourceEnum::None;
};

// Entries of which one is always chosen: by moving the pointer over it, or by keys. Windows hand it the
// buttons for menus, and call `ResetSelectedOption` when they open. How keys go through them, those who
// derive say.
class SelectableListView : public ComponentOf<SelectableListView, UiElement> {
public:
    using Entry = Ref<SelectableListEntry>;

    static void Describe(Description<SelectableListView>& fields);
    SelectableListView();

    Property<SelectionInfo> Selection;
    // Those that its template names; others come and go.
    ObservableList<Entry>& Entries();
    // Whether any entry is there to be chosen.
    const ReadOnlyProperty<bool>& IsAnyInteractive() const { return _isAnyInteractive; }

    // Ok clicks the chosen entry, directions choose another one. Nothing while the list is switched off.
    void ProcessInput(SystemInputEnum command);
    // What keys begin with.
    void ResetSelectedOption(int index = 0);

    void OnStarted() override;

protected:
    virtual void ProcessNavigationInput(SystemInputEnum command) = 0;
    bool IsEnabled(int index);
    // How many entries are there to be chosen.
    const Property<int>& EntriesThere() const { return _entriesThere; }

private:
    void Bind(const Entry& entry);
    void Unbind(const Entry& entry);
    void CountEntries();
    void ShowSelection();
    // Where keys and gamepads are now.
    void MoveFocus(const SelectionInfo& selection);

    std::vector<Entry> _entriesOnStart;
    ObservableList<Entry> _entries;
    bool _isEntriesCollectionInitialized = false;
    Property<int> _entriesThere;
    ReadOnlyProperty<bool> _isAnyInteractive;
    std::vector<std::pair<Entry, Subscription>> _entryDisposables;
};

}  // namespace Quarro
