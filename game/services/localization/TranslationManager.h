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

// All texts of the game in all languages, and the fonts for them. The game makes one at its start, and so
// does a test that shows texts; one at a time exists.
class TranslationManager {
public:
    // Loads what lies in assets/texts and assets/fonts/families.
    TranslationManager();
    ~TranslationManager();
    TranslationManager(const TranslationManager&) = delete;
    TranslationManager& operator=(const TranslationManager&) = delete;
    // Takes the player's language from there, or else the device's. Without it the game speaks English.
    void Construct(Preferences& preferences, const Device& device);

    static TranslationManager& Instance();

    static TranslationLanguage Language() { return Instance()._language; }
    // Keeps it for the next start, and changes what is on the screen.
    static void SetLanguage(TranslationLanguage language);
    static void SetLanguage(std::string_view systemLanguage);

    // In the present language or that one. Where a text is missing, the English one stands in for it, or at
    // last the key itself; both are logged.
    static std::string GetTranslation(const std::string& key);
    static std::string GetTranslation(TranslationLanguage language, const std::string& key);
    // Null if there is none. What it finds stays for the whole run.
    static const std::string* TryGetTranslation(const std::string& key, bool fallback = true,
                                                bool log = false);
    static const std::string* TryGetTranslation(TranslationLanguage language, const std::string& key,
                                                bool fallback = true, bool log = false);
    // In the languages that have it.
    static std::vector<std::pair<TranslationLanguage, std::string>> GetAllTranslations(const std::string& key,
                                                                                       bool fallback = false);

    // Gives a label that was made with this font and size the present language's font of the same family. One
    // whose font belongs to no family stays as it is.
    static void LocalizeFont(UiLabel& label, const std::shared_ptr<const Font>& keyFont, float size);
    // The same, but the first of the family's fonts that has all characters of the text.
    static void LocalizeFontByText(UiLabel& label, const std::shared_ptr<const Font>& keyFont, float size,
                                   std::string_view text);
    // Its look becomes what that style is in the new font.
    static void LocalizeFont(UiLabel& label, const LocalizationFont& to, const LocalizationFont* from,
                             float size = 1);
    static bool CompareFontsByContent(const std::shared_ptr<const Font>& left,
                                      const std::shared_ptr<const Font>& right);

    // Tells components that the language has changed.
    Subject<> LanguageChanged;

private:
    const std::string* Find(TranslationLanguage language, const std::string& key) const;
    void LoadTranslations();
    void LoadFonts();

    std::shared_ptr<const LocalizationSettings> _settings;
    // The first to be asked comes first.
    std::vector<std::shared_ptr<const LocalizationPack>> _localizationPacks;
    std::vector<std::shared_ptr<const LocalizationFontFamily>> _fontFamilies;
    TranslationLanguage _language;
    Preferences* _preferences = nullptr;
};

}  // namespace Corvane::SDK::Localization
