#include "engine/audio/AudioEngine.h"
#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/data/FolderLock.h"
#include "engine/device/DesktopDevice.h"
#include "engine/graphics/Window.h"
#include "engine/input/SdlInputSource.h"
#include "engine/run/FrameRunner.h"
#include "game/app/program/GameProgram.h"
#include "game/services/appmodules/ApplicationSettings.h"

using namespace Engine;
using Corvane::AppModules::Settings::Application::ApplicationSettings;

int main(int, char** arguments) {
    try {
        Assets assets(Assets::FindFolder(arguments[0]));
        Window window(Window::Kind::Screen, {});
        AudioEngine audio(AudioEngine::Kind::Speakers);
        // If the game is already running, this process gets a temporary folder with copies of its preferences
        // and of the device's id, which decrypts part of them.
        FolderLock folder(DesktopDevice::DefaultDataFolder(), {"preferences", "device.id"});
        DesktopDevice device(
            window, {.AppVersion = ApplicationSettings::Instance()->Version, .DataFolder = folder.Path()});
        Quarro::GameProgram game(device, RunStart::ForPlayer(),
                                 folder.IsHeldByOther() ? "AlreadyRunningScene" : "StartScene");
        SdlInputSource input(window, game.GetLoop().GetWorld().System<InputState>());
        FrameRunner(window, audio, device, game.GetLoop()).RunInRealTime();
        return 0;
    } catch (...) {
        Log::Exception("the game can't continue", std::current_exception());
        return 1;
    }
}
