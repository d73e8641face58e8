/*
 * Answers the `Device` interface from plain public fields and records what the game asks for,
 * without touching the real system. A test sets the fields, runs the game and then looks at the
 * records. `SetPaused` becomes public here; pausing through it also runs `SaveAll`, just as on a
 * real device.
 */
#pragma once

#include "engine/device/Device.h"

#include <vector>

namespace Engine {

// A fake device for tests and scripted runs, so that they don't depend on the real machine.
class SimulatedDevice : public Device {
public:
    explicit SimulatedDevice(std::string dataFolder) : _dataFolder(std::move(dataFolder)) {}

    // Set these to what the game should find.
    DevicePlatform PlatformKind = DevicePlatform::Standalone;
    bool IsTvDevice = false;
    std::string SystemLanguage = "en";
    std::string Version = "1.0.0";
    std::string DeviceId = "00000000000000000000000000000000";
    // Only changes what `IsIdPermanent` returns; `Id` returns `DeviceId` either way.
    bool IsIdReadable = true;
    bool HasMotor = true;
    bool IsOnline = true;

    // What the game has asked the device to do.
    std::vector<std::string> OpenedLinks;
    std::vector<Haptic> Vibrations;
    std::vector<std::string> SharedFiles;
    // Holds just the latest request, whereas the lists above grow with every call.
    bool IsScreenKeptOn = false;

    using Device::SetPaused;
    // `_hasFocus` is protected in `Device`, so tests change it through this method.
    void SetFocus(bool hasFocus) { _hasFocus.Set(hasFocus); }

    DevicePlatform Platform() const override { return PlatformKind; }
    bool IsTv() const override { return IsTvDevice; }
    std::string Language() const override { return SystemLanguage; }
    std::string AppVersion() const override { return Version; }
    const std::string& Id() override { return DeviceId; }
    bool IsIdPermanent() override { return IsIdReadable; }
    const std::string& DataFolder() const override { return _dataFolder; }
    Ping& Network() override { return _network; }
    bool OpenLink(const std::string& link) override {
        OpenedLinks.push_back(link);
        return true;
    }
    bool Share(const std::string& path, const std::string&, const std::string&) override {
        SharedFiles.push_back(path);
        return true;
    }
    void KeepScreenOn(bool isOn) override { IsScreenKeptOn = isOn; }
    bool CanVibrate() const override { return HasMotor; }
    void Vibrate(Haptic kind) override { Vibrations.push_back(kind); }

private:
    struct SimulatedPing : Ping {
        explicit SimulatedPing(const SimulatedDevice& device) : Device(device) {}
        // Reads `IsOnline` from the device when the check runs, so a test can cut the connection
        // midway.
        Task<bool> CanReach(std::string) override { co_return Device.IsOnline; }
        const SimulatedDevice& Device;
    };

    std::string _dataFolder;
    SimulatedPing _network{*this};
};

}  // namespace Engine
