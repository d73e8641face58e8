#pragma once

#include "engine/device/Device.h"
#include "engine/flow/Subscription.h"

union SDL_Event;

namespace Engine {

class Window;

class DesktopDevice : public Device {
public:
    struct Options {
        std::string AppVersion = "1.0.0";
        // Empty means `DefaultDataFolder`.
        std::string DataFolder;
    };
    // The game's folder in the system's usual place for user data. It may not exist yet.
    static std::string DefaultDataFolder();

    DesktopDevice(Window& window, Options options);

    DevicePlatform Platform() const override { return DevicePlatform::Standalone; }
    bool IsTv() const override { return false; }
    std::string Language() const override;
    std::string AppVersion() const override { return _options.AppVersion; }
    const std::string& Id() override;
    // Calls `Id` first, because that finds out whether the id can be read.
    bool IsIdPermanent() override { return !Id().empty() && _isIdReadable; }
    const std::string& DataFolder() const override { return _options.DataFolder; }
    Ping& Network() override { return _network; }
    bool OpenLink(const std::string& link) override;
    // Shows the file's folder in the file manager.
    bool Share(const std::string& path, const std::string& subject, const std::string& text) override;
    void KeepScreenOn(bool isOn) override;
    bool CanVibrate() const override { return false; }
    void Vibrate(Haptic) override {}

private:
    void HandleEvent(const SDL_Event& event);
    std::string IdFile() const { return _options.DataFolder + "/device.id"; }
    // Returns an empty text if there is no id yet, or none that can be read.
    std::string ReadId();
    void SaveIdIfMissing();

    Options _options;
    std::string _id;
    bool _isIdReadable = true;
    bool _isSaveErrorLogged = false;
    // Whether the screen saver was enabled before `KeepScreenOn` disabled it.
    bool _wasScreenSaverEnabled = false;
    ConnectionPing _network;
    Subscription _eventSubscription;
    Subscription _pointerSubscription;
};

}  // namespace Engine
