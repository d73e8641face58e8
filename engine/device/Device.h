#pragma once

#include "engine/base/EnumNames.h"
#include "engine/device/Ping.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"

#include <string>

namespace Engine {

NAMED_ENUM(Platform, Standalone, Android, IOS, TvOS, Switch)

// What a phone's motor can tell the hand.
NAMED_ENUM(Haptic, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, RigidImpact,
           SoftImpact)

// The machine that the game runs on, apart from its screen, sound and buttons. A port to another kind of
// machine brings its own.
class Device {
public:
    virtual ~Device() = default;

    virtual Engine::Platform Platform() const = 0;
    virtual bool IsTv() const = 0;
    // A phone or tablet, in the player's hands.
    bool IsHandheld() const { return Platform() != Engine::Platform::Standalone && !IsTv(); }
    // The player's first choice as the system writes it: "en", "pt-BR", "zh-Hans".
    virtual std::string Language() const = 0;
    // Of the game: "1.4.1".
    virtual std::string AppVersion() const = 0;
    // Made at random at the first start and kept from then on. Other files may be locked with it.
    virtual const std::string& Id() = 0;
    // False if it has one that can't be read just now: then `Id` is another one, and what it locks is lost
    // with this run.
    virtual bool KnowsItsId() { return true; }
    // Where the player's files are. It is there unless the disk refuses.
    virtual const std::string& DataFolder() const = 0;

    // Whether others can be reached from here.
    virtual Ping& Network() = 0;

    // In the browser, the store or the mail program. False if nothing opens it.
    virtual bool OpenLink(const std::string& link) = 0;
    // Offers a file to others, by mail or however the player likes. False if there is no way to.
    virtual bool Share(const std::string& path, const std::string& subject, const std::string& text) = 0;
    // Keeps the screen from going dark while nobody touches anything.
    virtual void KeepScreenOn(bool isOn) = 0;
    // The mouse's, over our window. Whoever may need it sets it to true.
    Property<bool> IsPointerVisible{true};
    virtual bool CanVibrate() const = 0;
    virtual void Vibrate(Haptic kind) = 0;

    // Put away: on a phone behind other apps, on a desktop minimised.
    const Property<bool>& IsPaused() const { return _isPaused; }
    // The game is put away or ends, and there may be no other chance to save.
    void SaveAll() {
        SaveAsked.Next();
        FinishWrites.Next();
    }
    // Whoever has something that no file has yet writes it now.
    Subject<> SaveAsked;
    // Then, when everybody has: what is still on its way to the disk must get there now.
    Subject<> FinishWrites;
    const Property<bool>& HasFocus() const { return _hasFocus; }
    // The player or the system wants the game to end; the loop ends after this frame.
    Subject<> QuitAsked;

protected:
    void SetPaused(bool isPaused) {
        _isPaused.Set(isPaused);
        if (isPaused) SaveAll();
    }

    Property<bool> _isPaused{false};
    Property<bool> _hasFocus{true};
};

}  // namespace Engine
