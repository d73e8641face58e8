#include "game/services/localization/TranslationLanguage.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/dialogs/DialogsDatabase.h"
#include "game/story/messenger/MessengerDialogsDatabase.h"

#include <filesystem>
#include <fstream>
#include <iterator>
#include <regex>
#include <set>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using namespace Corvane::SDK::Localization;

namespace {

// Collects all translation keys in code and content, each with a file that uses it. A string is taken for a
// key in three cases:
// - Only a key makes sense there, as in `GetTranslation("…")`.
// - It looks like a key, such as "map.gate.open", and the game has other keys that begin with "map.".
// - It looks like a key, and is the value of a variable or field with "Key" in its name.
class UsedKeys {
public:
    UsedKeys() {
        for (const auto& [key, text] : EnglishTexts()) _prefixes.insert(key.substr(0, key.find('.')));
    }

    static LocalizationPack::Texts EnglishTexts() {
        LocalizationPack::Texts texts;
        for (const std::string& address : Assets::Current().List("texts", ".json")) {
            texts.merge(Assets::Current().Load<LocalizationPack>(address)->GetTranslationsDictionary(
                TranslationLanguage::English, false));
        }
        return texts;
    }

    void ReadCode(const std::string& code, const std::string& file) {
        static const std::regex literalPattern(
            R"rx((GetTranslation\(|SetLocalizationKey\()?((Prefs)?Key\w*\s*[=({]\s*)?"((?:[^"\\\n]|\\.)*)")rx");
        for (std::sregex_iterator found(code.begin(), code.end(), literalPattern), end; found != end; ++found)
            Add((*found)[4], (*found)[1].matched, (*found)[2].matched && !(*found)[3].matched, file);
    }
    void ReadContent(const Json& json, const std::string& file, const std::string& member = {}) {
        if (json.IsText()) {
            bool isKey = member.ends_with("LocalizationKey") || member.starts_with("TranslationKey");
            bool mayBeKey = member.ends_with("Key") && !member.ends_with("PrefsKey");
            if (!json.AsText().empty()) Add(json.AsText(), isKey, mayBeKey, file);
        } else if (json.IsList()) {
            for (const Json& item : json.AsList()) ReadContent(item, file, member);
        } else if (json.IsObject()) {
            for (const auto& [name, value] : json.AsObject()) {
                ReadContent(value, file, member == "LocalizationMap" ? "LocalizationKey" : name);
            }
        }
    }

    // Returns the keys that have no text, such as "map.gate.opne in game/map/Gate.cpp".
    std::vector<std::string> KeysWithoutText() const {
        LocalizationPack::Texts englishTexts = EnglishTexts();
        std::vector<std::string> keys;
        for (const auto& [key, file] : _fileByKey) {
            if (!englishTexts.contains(key)) keys.push_back(key + " in " + file);
        }
        return keys;
    }

private:
    void Add(const std::string& text, bool isKey, bool mayBeKey, const std::string& file) {
        static const std::regex keyPattern(R"(([a-z]+)(\.[a-z0-9_]+)+)");
        std::smatch match;
        if (isKey ||
            (std::regex_match(text, match, keyPattern) && (mayBeKey || _prefixes.contains(match[1]))))
            _fileByKey.emplace(text, file);
    }

    std::set<std::string> _prefixes;
    std::map<std::string, std::string> _fileByKey;
};

std::string ReadFile(const std::filesystem::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator(file), {}};
}

// Returns the numbers of a text's placeholders: "0" and "1" for "{0} d, {1:00} h".
std::set<std::string> PlaceholdersIn(const std::string& text) {
    static const std::regex placeholderPattern(R"(\{(\d+)[^}]*\})");
    std::set<std::string> found;
    for (std::sregex_iterator placeholder(text.begin(), text.end(), placeholderPattern), end;
         placeholder != end; ++placeholder)
        found.insert((*placeholder)[1]);
    return found;
}

}  // namespace

TEST(GameTexts, EveryUsedKeyHasAText) {
    Assets content("assets");
    UsedKeys keys;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("game")) {
        std::string type = entry.path().extension();
        if (type == ".cpp" || type == ".h") keys.ReadCode(ReadFile(entry.path()), entry.path());
    }
    for (const std::string& address : content.List("", ".json")) {
        if (!address.starts_with("texts/")) keys.ReadContent(content.ReadJson(address), address);
    }
    // Dialog lines needn't name their keys: by default, `LineKey` makes them from the dialog's id and the
    // line's number.
    const auto readLineKeys = [&](const auto& dialogs) {
        for (const auto& dialog : dialogs)
            for (const auto& line : dialog->Messages)
                keys.ReadContent(line.TranslationKey, content.AddressOf(dialog.get()), "TranslationKey");
    };
    readLineKeys(Quarro::DialogsDatabase::Instance()->Dialogs);
    readLineKeys(Quarro::MessengerDialogsDatabase::Instance()->Dialogs);
    EXPECT_THAT(keys.KeysWithoutText(), testing::IsEmpty()) << "Add them to assets/texts/English.json.";

    // Test the search itself: it must find these unknown keys, and ignore strings that aren't keys.
    UsedKeys sampleKeys;
    sampleKeys.ReadCode(R"(GetTranslation("odd"); Show("\"", "time.lost", "time.days"); Open("other.key");
                     MaxTranslationKey = "boosts.max"; ReadPrefsKey = "some.setting";)",
                        "A");
    sampleKeys.ReadContent(
        Json::Parse(R"([{"LocalizationKey": "x"}, {"LocalizationMap": {"None": "y"}}, "time.no",
                                     {"TitleKey": "messenger.hello", "SomeKey": "k3Y", "PrefsKey": "a.b"}])"),
        "B");
    EXPECT_THAT(sampleKeys.KeysWithoutText(),
                testing::ElementsAre("boosts.max in A", "messenger.hello in B", "odd in A", "time.lost in A",
                                     "time.no in B", "x in B", "y in B"));
}

TEST(GameTexts, TranslationsFitTheirEnglishTextAndTheirFont) {
    Assets content("assets");
    TranslationManager texts;
    LocalizationPack::Texts english = UsedKeys::EnglishTexts();
    auto family = content.Load<LocalizationFontFamily>("fonts/families/Default");
    for (const std::string& address : content.List("texts", ".json")) {
        for (const auto& [language, translations] :
             content.Load<LocalizationPack>(address)->GetTranslationsDictionary()) {
            const Font& font = *(*family)[language]->FontAsset();
            for (const auto& [key, text] : translations) {
                SCOPED_TRACE(address + ": " + key);
                EXPECT_TRUE(english.contains(key)) << "there is no English text";
                EXPECT_FALSE(text.empty());
                EXPECT_EQ(PlaceholdersIn(text), PlaceholdersIn(english[key]));
                EXPECT_TRUE(font.HasCharacters(text)) << text;
            }
            for (const auto& [key, text] : english)
                EXPECT_TRUE(translations.contains(key)) << address << " lacks " << key;
            EXPECT_EQ(content.ReadJson(address).At("Translations").At(EnumText(language)).AsObject().size(),
                      translations.size())
                << address << " has a key twice";
        }
    }
}
