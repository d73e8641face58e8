/*
 * Waits for the settings, then ties each of three settings to its toggle in both directions, and
 * to a list button where the window has one. The player's changes go straight into the shared
 * model, with no step to confirm them. The list view is optional, and its presence decides what
 * the Ok input does. Subscriptions last until the window is destroyed, not just until it closes.
 */
#include "game/ui/settings/SettingsWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/audio/Vibration.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/events/UiEventsModel.h"
#include "game/ui/lists/LinearSelectableListView.h"

namespace Quarro {

REGISTER_COMPONENT(SettingsWindow);

void SettingsWindow::Describe(Description<SettingsWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("FxToggle", &SettingsWindow::_fxToggle)
        .Require("MusicToggle", &SettingsWindow::_musicToggle)
        .Require("VibroToggle", &SettingsWindow::_vibroToggle)
        .Add("ListView", &SettingsWindow::_listView)
        .Add("FxListButton", &SettingsWindow::_fxListButton)
        .Add("MusicListButton", &SettingsWindow::_musicListButton)
        .Add("VibroListButton", &SettingsWindow::_vibroListButton);
}

void SettingsWindow::Construct(SettingsPromise& settingsPromise, UiEventsModel& eventsModel,
                               Vibration& vibration) {
    UntilDestroyed.Run(Bind(settingsPromise, eventsModel, vibration), "showing the settings");
    Contract->OnOpening
        .Subscribe([this] {
            if (_listView) _listView->ResetSelectedOption();
        })
        .AddTo(UntilDestroyed);
}

Task<> SettingsWindow::Bind(SettingsPromise settingsPromise, UiEventsModel& eventsModel,
                            Vibration& vibration) {
    SettingsModel& settings = *co_await settingsPromise;
    Bind(settings.IsFxOn, _fxToggle, _fxListButton);
    Bind(settings.IsMusicOn, _musicToggle, _musicListButton);
    Bind(settings.IsHapticOn, _vibroToggle, _vibroListButton);
    // When the player switches vibration on, vibrate once to show it. This can't be left to `HapticManager`,
    // which only exists in levels.
    //
    // Subscribe only now, after the `Bind` above: the setting must change before the event is sent.
    (_vibroToggle->IsOn() | Skip(1))
        .Subscribe([&eventsModel, &vibration](bool isOn) {
            // The value that the toggle has on subscribing is skipped, so showing the saved
            // setting sends no event and doesn't vibrate. Later the event goes out for both on and
            // off, the vibration only for on.
            eventsModel.Events.Next(&SwitchVibrationEvent::Cached(isOn));
            if (isOn) vibration.Vibrate(VibrationTypeEnum::MediumImpact);
        })
        .AddTo(UntilDestroyed);
}

void SettingsWindow::Bind(Property<bool>& setting, const Ref<Toggle>& toggle,
                          const Ref<SelectableListEntry>& entry) {
    // Passes the saved value to the toggle first. The next subscription skips the value that the
    // toggle already has and writes only later ones back. It holds `setting` by reference, and so
    // relies on the model outliving the window.
    setting.Subscribe([toggle](bool isOn) { toggle->Set(isOn); }).AddTo(UntilDestroyed);
    (toggle->IsOn() | Skip(1)).Subscribe([&setting](bool isOn) { setting.Set(isOn); }).AddTo(UntilDestroyed);
    if (entry) {
        // Flips the toggle and not the setting, so that a click here takes the same path as one on
        // the toggle. If the toggle is on, it is set to off, and the subscription above then
        // switches the setting off.
        entry->OnClick().Subscribe([toggle] { toggle->Set(!toggle->IsOn().Value()); }).AddTo(UntilDestroyed);
    }
}

void SettingsWindow::ProcessSystemInput(SystemInputEnum command) {
    if (_listView) _listView->ProcessInput(command);
    // With a list, Ok is left to the list view. Without one, it closes the window just as Back
    // does.
    if (IsBack(command) || (command == SystemInputEnum::Ok && !_listView)) Close();
}

}  // namespace Quarro
