#pragma once

#include "engine/data/Preferences.h"
#include "engine/flow/Subject.h"
#include "game/services/localization/LocalizationFontFamily.h"
#include "game/services/localization/LocalizationPack.h"
#include "game/services/localization/LocalizationSettings.h"

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {
class Device;
class UiLabel;
}  // namespace Engine

namespace Corvane::SDK::Localization {

// All texts of the game in all languages, and the fonts for them. The game creates one at startup; tests that
// show texts create their own. Creating a second one while the first exists throws.
class TranslationManager {
public:
    // Loads everything in assets/texts and assets/fonts/families.
    TranslationManager();
    ~TranslationManager();
    TranslationManager(const TranslationManager&) = delete;
    TranslationManager& operator=(const TranslationManager&) = delete;
    // Uses the language in `preferences`, or else the device's. Before this call, texts are in English.
    void Construct(Preferences& preferences, const Device& device);

    static TranslationManager& Instance();

    static TranslationLanguage Language() { return Instance()._language; }
    // Changes the language, saves it for the next start and sends `LanguageChanged`. Labels with a
    // translation key then update themselves. `systemLanguage` is a device's language code, such as "pt-BR".
    static void SetLanguage(TranslationLanguage language);
    static void SetLanguage(std::string_view systemLanguage);

    // Returns a text in the current language, or in the given one. If it is missing, returns the English
    // text, or the key if there is no English text either. Missing texts are logged.
    static std::string GetTranslation(const std::string& key);
    static std::string GetTranslation(TranslationLanguage language, const std::string& key);
    // Null if the text is missing; with `fallback`, only if there is no English text either. The pointer is
    // valid as long as the manager exists.
    static const std::string* TryGetTranslation(const std::string& key, bool fallback = true,
                                                bool log = false);
    static const std::string* TryGetTranslation(TranslationLanguage language, const std::string& key,
                                                bool fallback = true, bool log = false);
    // Returns the text in every language that has it. With `fallback`, all other languages get the English
    // text.
    static std::vector<std::pair<TranslationLanguage, std::string>> GetAllTranslations(const std::string& key,
                                                                                       bool fallback = false);

    // Switches a label to the font for the current language. `keyFont` and `size` are the label's original
    // font and size: the new font is taken from the family with this key font. Without such a family, nothing
    // changes.
    static void LocalizeFont(UiLabel& label, const std::shared_ptr<const Font>& keyFont, float size);
    // Like `LocalizeFont`, but uses the family's first font that has all the characters of the text.
    static void LocalizeFontByText(UiLabel& label, const std::shared_ptr<const Font>& keyFont, float size,
                                   std::string_view text);
    // Gives a label the font `newFont`. `size` is the label's original font size, which is multiplied by the
    // font's scale. If the label has a material of `oldFont`, the material that `newFont` has for the same
    // text style replaces it.
    static void LocalizeFont(UiLabel& label, const LocalizationFont& newFont, const LocalizationFont* oldFont,
                             float size = 1);
    // Whether both fonts have the same name.
    static bool CompareFontsByContent(const std::shared_ptr<const Font>& left,
                                      const std::shared_ptr<const Font>& right);

    Subject<> LanguageChanged;

private:
    const std::string* Find(TranslationLanguage language, const std::string& key) const;
    void LoadTranslations();
    void LoadFonts();

    std::shared_ptr<const LocalizationSettings> _settings;
    // Highest priority first.
    std::vector<std::shared_ptr<const LocalizationPack>> _localizationPacks;
    std::vector<std::shared_ptr<const LocalizationFontFamily>> _fontFamilies;
    TranslationLanguage _language;
    Preferences* _preferences = nullptr;
};

}  // namespace Corvane::SDK::Localization
