#pragma once

#include "engine/base/EnumNames.h"
#include "engine/device/Ping.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"

#include <string>

namespace Engine {

NAMED_ENUM(DevicePlatform, Standalone, Android, IOS, TvOS, Switch)

// The kinds of vibration that a phone can make.
NAMED_ENUM(Haptic, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, RigidImpact,
           SoftImpact)

// The machine that the game runs on, apart from its screen, sound and buttons. Each platform needs a
// subclass, such as `DesktopDevice`.
class Device {
public:
    virtual ~Device() = default;

    virtual DevicePlatform Platform() const = 0;
    virtual bool IsTv() const = 0;
    // A device in the player's hands, such as a phone or tablet.
    bool IsHandheld() const { return Platform() != DevicePlatform::Standalone && !IsTv(); }
    // The player's preferred language, as the system writes it: "en", "pt-BR", "zh-Hans".
    virtual std::string Language() const = 0;
    // The game's version: "1.4.1".
    virtual std::string AppVersion() const = 0;
    // The device's id, chosen at random at the first start and kept from then on. Saved games may be
    // encrypted with it.
    virtual const std::string& Id() = 0;
    // False if the device has an id that can't be read just now. Then `Id` returns a temporary one, and files
    // encrypted with that are lost after this run.
    virtual bool IsIdPermanent() { return true; }
    // The folder for the player's files. It may be missing if the system refused to create it.
    virtual const std::string& DataFolder() const = 0;

    // Finds out whether other machines can be reached.
    virtual Ping& Network() = 0;

    // Opens a link in the browser, the store or the mail program. Returns false if nothing opens it.
    virtual bool OpenLink(const std::string& link) = 0;
    // Lets the player send a file to others, by mail or any other app. Returns false if that isn't possible.
    virtual bool Share(const std::string& path, const std::string& subject, const std::string& text) = 0;
    // If true, the screen stays on even while the player touches nothing. False restores the usual behaviour.
    virtual void KeepScreenOn(bool isOn) = 0;
    // Whether the mouse pointer is visible over our window. The game hides it while the mouse is idle; set
    // this to true to show it again.
    Property<bool> IsPointerVisible{true};
    virtual bool CanVibrate() const = 0;
    virtual void Vibrate(Haptic kind) = 0;

    // Whether the game is in the background: behind other apps on a phone, minimised on a desktop.
    const Property<bool>& IsPaused() const { return _isPaused; }
    // Writes all unsaved changes to disk before it returns. Called when the game goes to the background or
    // ends, as there may be no other chance to save.
    void SaveAll() {
        SaveRequested.Next();
        FinishWritesRequested.Next();
    }
    // Sent when all unsaved changes must be written to files now.
    Subject<> SaveRequested;
    // Sent right after `SaveRequested`. Subscribers must finish all waiting writes before they return.
    Subject<> FinishWritesRequested;
    const Property<bool>& HasFocus() const { return _hasFocus; }
    // Sent when the player or the system wants the game to end. The loop ends after this frame.
    Subject<> QuitRequested;

protected:
    void SetPaused(bool isPaused) {
        _isPaused.Set(isPaused);
        if (isPaused) SaveAll();
    }

    Property<bool> _isPaused{false};
    Property<bool> _hasFocus{true};
};

}  // namespace Engine
