/*
 * Runs the game's economy on a simulated device, where time passes only when asked to. `Start`
 * builds a fresh `Run`, which binds the services and starts the container, and `Pass` then moves
 * the clock and the game loop together. The folder, the device and `Now` outlive a run, so the
 * next one finds the files and the time that the last one left.
 */
#pragma once

#include "engine/data/Preferences.h"
#include "engine/device/LocalRemoteConfig.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/inject/Container.h"
#include "game/app/App.h"
#include "game/app/storage/PersistentEncryptedObjectStorage.h"
#include "game/app/upgrade/AppValidationModel.h"
#include "game/economy/EconomyInstaller.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/services/analytics/IAnalyticsProfile.h"
#include "game/services/variables/RemoteVariablesInstaller.h"
#include "tests/engine/data/TestFolder.h"

// A player's device with the game's own content, on a clock that the test moves. The game can be started
// there again and again.
class SomeEconomy {
public:
    SomeEconomy() {
        Engine::DateTime::SetClock([this] { return Now; });
        Start();
    }
    ~SomeEconomy() {
        // The run has to end while the clock can still read `Now`. The clock function is cleared
        // afterwards because it refers to this object.
        Stop();
        Engine::DateTime::SetClock({});
    }

    void Start() {
        Stop();
        _run.emplace(Phone, Folder);
        // There is no network.
        Pass(2);
    }
    void Stop() { _run.reset(); }
    // Works in whole steps of 0.25 s, so 0.3 becomes two steps and 0.5 s. The time moves first, so
    // that each frame sees its new time. There must be a run.
    void Pass(double seconds) {
        for (; seconds > 0; seconds -= 0.25) {
            Now = Now + Engine::TimeSpan::Seconds(0.25);
            _run->Root.GetLoop().Step(0.25);
        }
    }

    // The reference is good until the run ends, so get it again after `Start`.
    Engine::Container& Game() { return _run->Game; }
    Quarro::InventoryModel& Inventory() {
        return **Game().Get<Quarro::InventoryManager>().GetModelAsync().TryGet();
    }
    int Amount(Quarro::CurrencyEnum currency) { return Inventory().CurrenciesDict[currency].Value().Amount; }
    std::string SlotFile() const { return Phone.DataFolder() + "/data1.json"; }

    Engine::Assets Content{"assets"};
    TestFolder Folder;
    Engine::SimulatedDevice Phone{Folder / "slots"};
    Engine::DateTime Now = Engine::DateTime::Of(2030, 1, 1, 0, 0, 0, Engine::DateKind::Utc);

private:
    struct Profile : Corvane::Analytics::IAnalyticsProfile {
        void Set(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
        void SetOnce(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
    };

    struct Run {
        Run(Engine::Device& device, const TestFolder& folder)
            : Saved(folder / "preferences"), Config(folder / "server.json", folder / "copy.json") {
            Upgrade.SetValidated();
            Game.Bind<Engine::Device>().To(device);
            Game.Bind<Engine::Preferences>().To(Saved);
            Game.Bind<Engine::RemoteConfig>().To(Config);
            Game.Bind<Quarro::IAppValidationModel>().To(Upgrade);
            Game.Bind<Corvane::Analytics::IAnalyticsProfile>().To(Reported);
            Game.Bind<Quarro::PersistentEncryptedObjectStorage>().As<Quarro::IEncryptedObjectStorage>();
            Installers::RemoteVariablesInstaller().InstallBindings(Game);
            Installers::EconomyInstaller().InstallBindings(Game);
            Game.Start();
        }

        App Root{Engine::Workers::Mode::Repeatable};
        Engine::Preferences Saved;
        Engine::LocalRemoteConfig Config;
        Quarro::AppValidationModel Upgrade;
        Profile Reported;
        // Declared after the objects that it is bound to, so it is destroyed before them.
        Engine::Container Game;
    };
    std::optional<Run> _run;
};
