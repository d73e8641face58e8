/*
 * Builds the economy that the tests play with and lets them close it, kill it and start it again.
 * A start creates a `GameRun`, which binds the services around the economy, then the economy
 * itself, and starts the container. The accessors look things up in the current run, so they need
 * one. The files, device, clock and store options belong to `TestEconomy` and carry over from one
 * run to the next.
 */
#pragma once

#include "engine/data/AssetField.h"
#include "engine/data/Preferences.h"
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/device/StandInRemoteConfig.h"
#include "engine/device/StandInStore.h"
#include "engine/inject/Container.h"
#include "game/app/App.h"
#include "game/app/program/upgrade/AppValidationModel.h"
#include "game/app/storage/PersistentEncryptedObjectStorage.h"
#include "game/economy/EconomyInstaller.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/economy/inventory/WalletToolset.h"
#include "game/map/progress/ProgressModel.h"
#include "game/services/analytics/IAnalyticsProfile.h"
#include "game/services/variables/RemoteVariablesInstaller.h"
#include "tests/engine/data/TestFolder.h"

#include <filesystem>
#include <functional>
#include <map>

// The game's economy on a simulated device, with the real assets and a clock that the test sets. The game can
// be closed and started again.
class TestEconomy {
public:
    // Adds a test's own bindings, which must include `IStageStars`. Without an installer, `IStageStars` is an
    // empty `ProgressModel`.
    using Installer = std::function<void(Engine::Container&)>;
    explicit TestEconomy(Installer installer = nullptr) : _installer(std::move(installer)) { Start(); }

    void Start() {
        Stop();
        _gameRun.emplace(Phone, Folder, StoreOptions, _installer);
        // Replaces the clock that the game's loop has just set. When the loop ends, it removes this one too.
        Engine::DateTime::SetClock([this] { return Now; });
        // The energy settings load after a second, when the request for remote values has timed out.
        Run(2);
    }
    void Stop() { _gameRun.reset(); }
    // Ends the game without letting it save, and starts it again.
    void KillAndRestart() {
        // Closing the game may write files, so the contents are read before `Stop` and put back
        // after it. The second `ReadFiles` also finds files that appeared only during the closing,
        // and these are removed instead of reaching the next run.
        auto files = ReadFiles();
        Stop();
        for (const auto& [path, content] : ReadFiles()) Engine::SafeFile::Remove(path);
        for (const auto& [path, content] : files) Engine::SafeFile::Write(path, content);
        Start();
    }
    // Moves the clock before each frame of 0.25 s. That step is exact in binary, so `Run(2)` gives
    // eight frames. A length that isn't a multiple of it is rounded up, and zero or less does
    // nothing.
    void Run(double seconds) {
        for (; seconds > 0; seconds -= 0.25) {
            Now = Now + Engine::TimeSpan::Seconds(0.25);
            _gameRun->Game.GetLoop().Step(0.25);
        }
    }

    Engine::Container& Services() { return _gameRun->Services; }
    Engine::World& GetWorld() { return _gameRun->Game.GetLoop().GetWorld(); }
    Quarro::InventoryModel& Inventory() {
        return **Services().Get<Quarro::InventoryManager>().GetModelAsync().TryGet();
    }
    // The toolset must have loaded, which the two seconds in `Start` allow for. The cast isn't
    // checked at run time: it relies on the provider handing out a `WalletToolset`.
    Quarro::WalletToolset& Wallet() {
        auto& provider = Services().Get<Quarro::IWalletToolsetProvider>();
        return static_cast<Quarro::WalletToolset&>(**provider.GetToolsetAsync().TryGet());
    }
    int Amount(Quarro::CurrencyEnum currency) { return Inventory().CurrenciesDict[currency].Value().Amount; }
    std::string InventoryFile() const { return Phone.DataFolder() + "/data1.json"; }

    // Declared before `StoreOptions`, which is loaded from it.
    Engine::Assets Content{"assets"};
    TestFolder Folder;
    Engine::SimulatedDevice Phone{Folder / "slots"};
    // Takes effect at the next start.
    Engine::StandInStore::Options StoreOptions =
        *Content.Load<Engine::StandInStore::Options>("stand-ins/Store");
    Engine::DateTime Now = Engine::DateTime::FromCalendar(2030, 1, 1, 0, 0, 0, Engine::DateKind::Utc);

private:
    // Takes in subfolders too, so the device's slots, the preferences and the store's data are
    // part of the snapshot. The keys are full paths, which lets `KillAndRestart` write the
    // contents back where they were.
    std::map<std::string, std::string> ReadFiles() const {
        std::map<std::string, std::string> files;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Folder / "")) {
            if (entry.is_regular_file()) files[entry.path()] = *Engine::SafeFile::Read(entry.path());
        }
        return files;
    }

    struct FakeProfile : Corvane::Analytics::IAnalyticsProfile {
        void Set(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
        void SetOnce(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
    };

    struct GameRun {
        GameRun(Engine::Device& device, const TestFolder& folder,
                const Engine::StandInStore::Options& storeOptions, const Installer& installer)
            : Prefs(folder / "preferences"),
              Config(folder / "server.json", folder / "copy.json"),
              Store(storeOptions, folder / "sold") {
            Validation.SetValidated();
            Services.Bind<Engine::Device>().To(device);
            Services.Bind<Quarro::AppModel>().To(App::Model());
            Services.Bind<Engine::Preferences>().To(Prefs);
            Services.Bind<Engine::RemoteConfig>().To(Config);
            Services.Bind<Quarro::IAppValidationModel>().To(Validation);
            Services.Bind<Corvane::Analytics::IAnalyticsProfile>().To(Analytics);
            Services.Bind<Quarro::PersistentEncryptedObjectStorage>().As<Quarro::IEncryptedObjectStorage>();
            if (installer) {
                installer(Services);
            } else {
                Services.Bind<Quarro::ProgressModel>().As<Quarro::IStageStars>().To(Progress);
            }
            Services.Bind<Engine::Store>().To(Store);
            Installers::RemoteVariablesInstaller().InstallBindings(Services);
            Installers::EconomyInstaller().InstallBindings(Services);
            Services.Start();
        }

        App Game{Engine::Workers::Mode::Repeatable};
        Engine::Preferences Prefs;
        Engine::StandInRemoteConfig Config;
        Engine::StandInStore Store;
        Quarro::AppValidationModel Validation;
        FakeProfile Analytics;
        Quarro::ProgressModel Progress;
        // Destroyed first, while the objects that its bindings refer to still exist.
        Engine::Container Services;
    };
    // Kept because each start builds a new container, which needs the test's bindings again.
    Installer _installer;
    // Declared last, so a run that is still open ends before the folder and the device that it
    // uses.
    std::optional<GameRun> _gameRun;
};
