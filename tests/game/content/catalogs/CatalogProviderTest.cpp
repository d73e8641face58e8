#include "engine/data/Preferences.h"
#include "engine/device/SimulatedDevice.h"
#include "game/app/App.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/PersistentEncryptedObjectStorage.h"
#include "game/content/catalogs/CatalogProvider.h"
#include "game/services/analytics/IAnalyticsProfile.h"
#include "game/services/variables/IRemoteVariablesService.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "tests/engine/data/TestFolder.h"
#include "tests/game/content/catalogs/TestLevels.h"

#include <filesystem>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct FakeValidation : IAppValidationModel {
    ReadOnlyProperty<bool> IsValidated() const override { return ReadOnlyProperty<bool>(true); }
    Task<void> ValidationPromise() const override { co_return; }
};

struct FakeProfile : Corvane::Analytics::IAnalyticsProfile {
    void Set(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
    void SetOnce(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
};

// Returns the same text for every variable.
struct FakeVariablesService : RemoteVariables::Service::IRemoteVariablesService {
    std::string Text;
    void Initialize() override {}
    Task<std::optional<std::string>> FetchVariableAsync(std::string, CancellationToken) override {
        co_return Text;
    }
};

// A `CatalogProvider` with everything that it needs, and the catalogs A, B and C to choose from.
struct ProviderSetup {
    explicit ProviderSetup(const std::string& remoteValue) {
        Service.Text = remoteValue;
        Storage.Construct(Phone);
        Manager.Construct(Service, Profile, Validation, Storage, Prefs, Phone);
        Variables.Construct(Manager);
        Provider.Construct(Phone, Variables);
    }
    std::string WriteAssets() {
        std::string set = R"(["catalogs/A", "catalogs/B", "catalogs/C"])";
        Folder.Write("more/Settings/Quarro.CatalogSettings.json",
                     R"({"ProductionSet": )" + set + R"(, "TutorialSet": )" + set + "}");
        for (std::string name : {"A", "B", "C"})
            Folder.Write("more/catalogs/" + name + ".json",
                         R"({"type": "BuiltInLevelCatalog", "CatalogLabel": ")" + name + "\"}");
        return Folder / "more";
    }

    TestFolder Folder;
    Assets Content{"assets", WriteAssets()};
    App Game{Workers::Mode::Repeatable};
    SimulatedDevice Phone{Folder / "data"};
    Preferences Prefs{Folder / "preferences"};
    FakeVariablesService Service;
    FakeValidation Validation;
    FakeProfile Profile;
    PersistentEncryptedObjectStorage Storage;
    RemoteVariables::RemoteVariablesManager Manager;
    RemoteVariables::Variables::RemoteVariablesCatalog Variables;
    CatalogProvider Provider;
};

// Returns the label of the production catalog that is chosen for this value of the remote variable.
std::string ChosenCatalogLabel(const std::string& remoteValue) {
    ProviderSetup setup(remoteValue);
    for (int frame = 0; frame < 10; ++frame) setup.Game.GetLoop().Step(0.1);
    auto chosen = setup.Provider.Production().Value();
    return chosen ? chosen->Label() : "none";
}

}  // namespace

TEST(CatalogProviderTest, RemoteVariableChoosesTheCatalog) {
    EXPECT_EQ(ChosenCatalogLabel("2"), "C");
    // Only the last two digits are used, so 101 means 1.
    EXPECT_EQ(ChosenCatalogLabel("101"), "B");
    // There are no catalogs with these indexes, so the default is chosen.
    EXPECT_EQ(ChosenCatalogLabel("103"), "A");
    EXPECT_EQ(ChosenCatalogLabel("-1"), "A");
}

// A suspended game may never get another frame, so saves mustn't wait for one.
TEST(CatalogProviderTest, PendingSavesAreWrittenWhenTheGameIsSuspended) {
    ProviderSetup setup("0");
    const std::shared_ptr<ILevelCatalog> local = setup.Provider.Local().Value();
    EXPECT_EQ(local->Label(), "Local");
    auto level = std::make_shared<LevelData>(MakeEmptyLevel("new"));
    const Task<ILevelCatalog::LevelPointer> saving = local->SaveAsync(level);
    const std::string file = setup.Phone.DataFolder() + "/LevelEditor/new.lv";
    EXPECT_FALSE(std::filesystem::exists(file));
    setup.Phone.SaveAll();
    EXPECT_TRUE(std::filesystem::exists(file));
}
