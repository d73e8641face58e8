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

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct Validated : IAppValidationModel {
    ReadOnlyProperty<bool> IsValidated() const override { return ReadOnlyProperty<bool>(true); }
    Task<void> ValidationPromise() const override { co_return; }
};

struct NoProfile : Corvane::Analytics::IAnalyticsProfile {
    void Set(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
    void SetOnce(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
};

// Says the same of every variable.
struct SomeService : RemoteVariables::Service::IRemoteVariablesService {
    std::string Text;
    void Initialize() override {}
    Task<std::optional<std::string>> FetchVariableAsync(std::string, CancellationToken) override {
        co_return Text;
    }
};

// Which of three catalogs is played, and what the device keeps for its next run.
std::string Choose(const std::string& remote) {
    TestFolder folder;
    std::string set = R"(["catalogs/A", "catalogs/B", "catalogs/C"])";
    folder.Write("more/Settings/Quarro.CatalogSettings.json",
                 R"({"ProductionSet": )" + set + R"(, "TutorialSet": )" + set + "}");
    for (std::string name : {"A", "B", "C"})
        folder.Write("more/catalogs/" + name + ".json",
                     R"({"type": "BuiltInLevelCatalog", "CatalogLabel": ")" + name + "\"}");
    Assets content("assets", folder / "more");
    App root(Workers::Mode::Repeatable);
    SimulatedDevice device(folder / "data");
    Preferences preferences(folder / "preferences");
    SomeService service;
    service.Text = remote;
    Validated validated;
    NoProfile profile;
    PersistentEncryptedObjectStorage storage;
    storage.Construct(device);
    RemoteVariables::RemoteVariablesManager manager;
    manager.Construct(service, profile, validated, storage, preferences, device);
    RemoteVariables::Variables::RemoteVariablesCatalog variables;
    variables.Construct(manager);

    CatalogProvider provider;
    provider.Construct(device, variables);
    EXPECT_EQ(provider.Local().Value()->Label(), "Local");
    for (int frame = 0; frame < 10; ++frame) root.GetLoop().Step(0.1);
    auto chosen = provider.Production().Value();
    return chosen ? chosen->Label() : "none";
}

}  // namespace

TEST(CatalogProviderTest, PlaysWhatTheRemoteVariableSays) {
    EXPECT_EQ(Choose("2"), "C");
    EXPECT_EQ(Choose("101"), "B");
    // There are no such catalogs.
    EXPECT_EQ(Choose("103"), "A");
    EXPECT_EQ(Choose("-1"), "A");
}
