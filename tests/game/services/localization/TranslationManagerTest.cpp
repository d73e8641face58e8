/*
 * Runs the translation manager on text packs written to a test folder. The fixture writes the
 * packs and settings, and each start builds new preferences and a new manager over the same
 * folder, so a language chosen earlier can be found again. The tests then look up texts through
 * static methods, which answer for the manager started last, and read one pack directly.
 */
#include "engine/base/Log.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/flow/Clocks.h"
#include "game/services/localization/TranslationLanguage.h"
#include "game/services/localization/TranslationManager.h"
#include "tests/engine/data/TestFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using namespace Corvane::SDK::Localization;

namespace {

// There are two packs of texts, A and B. Both have the text "bone". The one in B is used, as B has the higher
// priority.
struct TranslationManagerTest : testing::Test {
    TranslationManagerTest() {
        Folder.Write("texts/A.json", R"({"Translations": {
            "English": {"dig": "Dig!", "bone": "Bone", "_language": "English", "none": ""},
            "German": {"dig": "Grab!"}}})");
        Folder.Write("texts/B.json", R"({"Priority": 5, "Translations": {"English": {"bone": "Old bone"}}})");
        Folder.Write("Corvane/Settings/Corvane.SDK.Localization.LocalizationSettings.json", "{}");
        ListenerId = Log::Listen([this](const LogLine& line) { LoggedLines.push_back(line.Text); });
    }
    // The listener holds `this`, so it has to go before the fixture does.
    ~TranslationManagerTest() override { Log::StopListening(ListenerId); }
    // Restarts the game on a device with this system language, and returns the language that the game uses.
    TranslationLanguage Start(const char* systemLanguage) {
        // The old manager was built on the old preferences, so it goes first.
        Manager.reset();
        Prefs.emplace(Folder / "preferences");
        SimulatedDevice device("");
        device.SystemLanguage = systemLanguage;
        Manager.emplace();
        Manager->Construct(*Prefs, device);
        return TranslationManager::Language();
    }

    TestFolder Folder;
    Clocks Time;
    Assets Content{Folder / ""};
    std::optional<Preferences> Prefs;
    std::optional<TranslationManager> Manager;
    std::vector<std::string> LoggedLines;
    int ListenerId = 0;
};

}  // namespace

TEST_F(TranslationManagerTest, UsesTheDevicesLanguageUntilOneIsSet) {
    using enum TranslationLanguage;
    // Region and script suffixes are ignored, after a hyphen or an underscore. The last three
    // codes have no language of their own here and give English, but uk gives Russian.
    for (auto [system, language] : {std::pair{"de-AT", German},
                                    {"uk", Russian},
                                    {"zh-Hans", Chinese},
                                    {"in", Indonesian},
                                    {"pt_BR", Portuguese},
                                    {"hi", English},
                                    {"sw", English},
                                    {"", English}}) {
        EXPECT_EQ(Start(system), language) << system;
    }
    // The choice is kept in the preferences folder, which the next start reopens, so it wins over
    // the device's de.
    TranslationManager::SetLanguage(Italian);
    EXPECT_EQ(Start("de"), Italian);
}

TEST_F(TranslationManagerTest, MissingTextsFallBackToEnglishThenToTheKey) {
    Start("de");
    EXPECT_EQ(TranslationManager::GetTranslation("dig"), "Grab!");
    // With false there is no fallback to English, and German has no bone.
    EXPECT_EQ(TranslationManager::TryGetTranslation("bone", false), nullptr);
    EXPECT_EQ(*TranslationManager::TryGetTranslation("bone"), "Old bone");
    EXPECT_TRUE(LoggedLines.empty());
    EXPECT_EQ(TranslationManager::GetTranslation("cat"), "cat");
    EXPECT_THAT(LoggedLines, testing::ElementsAre("Error, value: cat not found in lang: German",
                                                  "Error, value: cat not found in fallback lang: English"));

    using Texts = std::vector<std::pair<TranslationLanguage, std::string>>;
    EXPECT_EQ(TranslationManager::GetAllTranslations("dig"),
              (Texts{{TranslationLanguage::English, "Dig!"}, {TranslationLanguage::German, "Grab!"}}));
    // With true, languages that lack the text are listed too.
    EXPECT_EQ(TranslationManager::GetAllTranslations("dig", true).size(), 12u);
    EXPECT_TRUE(TranslationManager::GetAllTranslations("none").empty());
}

TEST_F(TranslationManagerTest, PacksListAndReplaceTheirTexts) {
    auto pack = Content.Load<LocalizationPack>("texts/A");
    using enum TranslationLanguage;
    EXPECT_EQ(pack->GetLanguages(), (std::vector{English, German}));
    EXPECT_EQ(pack->GetEntryCount(English), 4);
    EXPECT_THROW(pack->GetEntryCount(French), std::out_of_range);
    // The English texts of pack A include an empty one, which the dictionary leaves out unless it
    // is asked for: 3 entries against 4.
    EXPECT_EQ(pack->GetTranslationsDictionary(English).size(), 3u);
    EXPECT_EQ(pack->GetTranslationsDictionary(English, false).size(), 4u);
    // Reset replaces all languages, so English is gone afterwards.
    pack->Reset({{French, {{"dig", "Creuse !"}}}});
    EXPECT_EQ(pack->Translate(English, "dig"), nullptr);
    EXPECT_EQ(*pack->Translate(French, "dig"), "Creuse !");
}
