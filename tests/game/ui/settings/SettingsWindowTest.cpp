/*
 * Presses buttons in the settings window and checks the effect on the sound mixer and the phone's
 * motor. A press changes `Settings`, which the window gets through `PromisedSettings`.
 * `AudioSettingsBinder` waits on the same promise and carries the values on to the mixer groups of
 * `SoundManager`, where `Volumes` reads them. The constructor must finish all bindings and write
 * the window database before a test calls `Start`.
 */
#include "engine/audio/AudioEngine.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/scene/BoundObject.h"
#include "game/audio/AudioManager.h"
#include "game/audio/Vibration.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/events/UiEventsModel.h"
#include "game/ui/settings/AudioSettingsBinder.h"
#include "game/ui/settings/SettingsWindow.h"
#include "tests/game/ui/windows/WindowsFixture.h"

#include <gmock/gmock.h>

using namespace Quarro;
using enum SystemInputEnum;
using enum AudioChannelEnum;

namespace {

// Uses the game's real settings window and mixer groups.
struct SettingsWindowTest : WindowsFixture {
    SettingsWindowTest() {
        Phone.HasMotor = true;
        Services.Bind<Device>().To(Phone);
        Services.Bind<Vibration>();
        Services.Bind<UiEventsModel>();
        Services.Bind<SettingsPromise>().To(PromisedSettings);
        Folder.Write("Databases/windows/Main.json", R"({"type": "WindowsDatabaseMaster", "Windows": [
            {"Window": "SettingsWindow", "Reference": "ui/settings/Settings"}]})");
        AudioServices.Bind<SceneObject>().To(Game.GetLoop().GetWorld().Scene());
        SoundManager =
            &CopyFactory<AudioManager>(Content.Load<Template>("sound/AudioManager"))(AudioServices);
        Binder.Construct(PromisedSettings, *SoundManager);
        // The promise is fulfilled only after the binder was constructed with it, so the binder
        // has to cope with settings that arrive late. It hands out the address of a member, which
        // is declared before the promise and so outlives it.
        PromisedSettings.Set(&Settings);
    }
    // Hands the buttons straight to the window, without the routing of the UI manager. No frame
    // runs between them; the frames and the audio update follow the last one, so that volumes are
    // read afterwards. An empty list just lets time pass.
    void Press(const std::vector<SystemInputEnum>& buttons) {
        for (SystemInputEnum button : buttons) Find<SettingsWindow>().ProcessSystemInput(button);
        RunFrames(20);
        SoundEngine.Update(0.4f);
    }
    std::vector<float> Volumes() {
        std::vector<float> volumes;
        for (AudioChannelEnum channel : {Mechanics, UI, Music})
            volumes.push_back(SoundManager->GetMixerGroup(channel)->EffectiveLevel().Volume);
        return volumes;
    }

    AudioEngine SoundEngine{AudioEngine::Kind::None};
    SimulatedDevice Phone{Folder / "data"};
    Corvane::SDK::Localization::TranslationManager Texts;
    SettingsModel Settings;
    SettingsPromise PromisedSettings;
    AudioSettingsBinder Binder;
    Container AudioServices;
    AudioManager* SoundManager = nullptr;
};

}  // namespace

TEST_F(SettingsWindowTest, EachSwitchControlsItsSetting) {
    Start({"SettingsWindow"});
    RunFrames(10);
    ResolveWindow("SettingsWindow")->Open();
    Press({});
    EXPECT_THAT(Volumes(), testing::ElementsAre(1, 1, 1));
    // The selection stays where it was between calls of `Press`. This switch mutes Mechanics and
    // UI together and leaves Music alone; the next call turns it on again before moving down to
    // the music switch.
    Press({NavigationDown, Ok});
    EXPECT_THAT(Volumes(), testing::ElementsAre(0, 0, 1));
    Press({Ok, NavigationDown, Ok});
    EXPECT_THAT(Volumes(), testing::ElementsAre(1, 1, 0));
    // The phone vibrates when vibration is switched on, but not when it is switched off.
    Press({NavigationDown, Ok});
    EXPECT_THAT(Phone.Vibrations, testing::IsEmpty());
    Press({Ok});
    EXPECT_THAT(Phone.Vibrations, testing::ElementsAre(Haptic::MediumImpact));
}
