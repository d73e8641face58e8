#include "game/content/records/LevelMeta.h"
#include "game/editors/EditorNames.h"
#include "game/services/localization/TranslationLanguage.h"

#include <filesystem>
#include <fstream>
#include <iterator>
#include <regex>

#include <gmock/gmock.h>

using namespace Quarro;
using Corvane::SDK::Localization::TranslationLanguage;
using Corvane::SDK::Localization::TranslationManager;

// The editors show objects, categories and parameters under the names that they have in assets and code, so
// each of these names needs a translation.
TEST(EditorNames, NamesFromAssetsAndCodeAreTranslated) {
    Assets content("assets");
    TranslationManager texts;
    TranslationManager::SetLanguage(TranslationLanguage::Chinese);
    auto expectTranslation = [](const std::string& name, const std::string& source) {
        EXPECT_THAT(ReadableName(name), testing::Not(testing::ContainsRegex("[A-Za-z]")))
            << source << ": add \"editor.word.…\" to assets/texts";
    };
    for (const char* folder :
         {"items/gateways", "items/decorations", "items/visuals", "items/map", "items/ruins"}) {
        for (const std::string& address : content.List(folder, ".json")) {
            const Json item = content.ReadJson(address);
            if (!item.Find("TranslationKey"))
                expectTranslation(address.substr(address.rfind('/') + 1), address);
            if (const Json* category = item.Find("Category")) expectTranslation(category->AsText(), address);
        }
    }
    static const std::regex parameterPattern(
        R"rx((AddParameter<\w+(<\w+>)?>|AddAreaParameter|AddEnumParameter)\(\s*"([^"]+)")rx");
    for (const auto& entry : std::filesystem::recursive_directory_iterator("game")) {
        if (entry.path().extension() != ".cpp") continue;
        std::ifstream file(entry.path());
        const std::string code{std::istreambuf_iterator(file), {}};
        for (std::sregex_iterator found(code.begin(), code.end(), parameterPattern), end; found != end;
             ++found)
            expectTranslation((*found)[3], entry.path());
    }
}

TEST(EditorNames, LevelsWithTheSameNameCanBeToldApart) {
    auto makeLevel = [](const char* id, const char* label, int day) {
        LevelMeta level(id, {5, 5}, nullptr, label);
        level.Updated = DateTime::FromCalendar(2026, 5, day);
        return level;
    };
    const std::vector<LevelMeta> levels{
        makeLevel("11111111-a", "Cave", 1), makeLevel("22222222-b", "Cave", 2),
        makeLevel("33333333-c", "Cave", 2), makeLevel("44444444-d", "Hill", 2)};
    EXPECT_EQ(DistinguishingText(levels[0], levels), SaveDateText(levels[0]));
    EXPECT_EQ(DistinguishingText(levels[1], levels), "22222222");
    EXPECT_EQ(DistinguishingText(levels[2], levels), "33333333");
    EXPECT_EQ(DistinguishingText(levels[3], levels), "");
}
