#pragma once

#include "engine/flow/Task.h"
#include "engine/ui/Toggle.h"
#include "game/ui/settings/SettingsModel.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class LinearSelectableListView;
class SelectableListEntry;
class UiEventsModel;
class Vibration;

// The window where the player switches sounds, music and vibration on and off.
class SettingsWindow : public ComponentOf<SettingsWindow, UiCanvas> {
public:
    static void Describe(Description<SettingsWindow>& fields);
    void Construct(SettingsPromise& settingsPromise, UiEventsModel& eventsModel, Vibration& vibration);

    void Close() { Contract->Close(); }
    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Task<> Bind(SettingsPromise settingsPromise, UiEventsModel& eventsModel, Vibration& vibration);
    // Keeps the toggle and the setting equal. Clicking `entry`, if there is one, flips the toggle.
    void Bind(Property<bool>& setting, const Ref<Toggle>& toggle, const Ref<SelectableListEntry>& entry);

    Ref<Toggle> _fxToggle;
    Ref<Toggle> _musicToggle;
    Ref<Toggle> _vibroToggle;
    Ref<LinearSelectableListView> _listView;
    Ref<SelectableListEntry> _fxListButton;
    Ref<SelectableListEntry> _musicListButton;
    Ref<SelectableListEntry> _vibroListButton;
};

}  // namespace Quarro
