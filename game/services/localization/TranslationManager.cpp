/*
 * Finds texts and fonts for a language in the packs and font families that the constructor loads.
 * Static lookups reach the one manager through `Instance`, which throws before construction has
 * finished and after destruction. Text lookups go through `TryGetTranslation`, which searches the
 * packs by priority and can repeat the search in the default language. For fonts, the label's key
 * font selects a family, the language or the text selects a font in it, and a shared method then
 * changes the label's style. Language changes are saved only after `Construct` has supplied the
 * preferences.
 */
#include "game/services/localization/TranslationManager.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/ui/UiLabel.h"
#include "game/services/localization/TranslationLanguage.h"

#include <algorithm>
#include <stdexcept>

namespace Corvane::SDK::Localization {

namespace {

TranslationManager* currentTranslationManager = nullptr;

}  // namespace

TranslationManager::TranslationManager()
    : _settings(LocalizationSettings::Instance()), _language(_settings->DefaultTranslation) {
    // If this throws, the destructor doesn't run, so the pointer to the first manager stays
    // intact.
    if (currentTranslationManager) throw std::logic_error("a second translation manager");
    LoadTranslations();
    LoadFonts();
    // Set last, so that a failed load leaves no pointer to an unfinished manager. The two load
    // methods therefore can't use `Instance`.
    currentTranslationManager = this;
}

TranslationManager::~TranslationManager() { currentTranslationManager = nullptr; }

TranslationManager& TranslationManager::Instance() {
    if (!currentTranslationManager) throw std::logic_error("there is no translation manager");
    return *currentTranslationManager;
}

void TranslationManager::Construct(Preferences& preferences, const Device& device) {
    _preferences = &preferences;
    TranslationLanguage deviceLanguage = TranslationLanguageUtil::FromSystemLanguage(device.Language());
    // The device's language isn't saved here, so it is read afresh at each start until
    // `SetLanguage` stores a choice. `LanguageChanged` isn't sent either.
    _language = static_cast<TranslationLanguage>(
        preferences.GetInt(_settings->LanguagePrefsKey, static_cast<int>(deviceLanguage)));
}

void TranslationManager::LoadTranslations() {
    Assets& assets = Assets::Current();
    for (const std::string& address : assets.List("texts", ".json")) {
        if (auto pack = assets.TryLoad<LocalizationPack>(address)) _localizationPacks.push_back(pack);
    }
    // Puts the highest priority first, because `Find` takes the first match. Packs with equal
    // priority keep the order in which they were listed.
    std::ranges::stable_sort(_localizationPacks, std::greater(), &LocalizationPack::Priority);
}

void TranslationManager::LoadFonts() {
    Assets& assets = Assets::Current();
    for (const std::string& address : assets.List("fonts/families", ".json")) {
        auto family = assets.TryLoad<LocalizationFontFamily>(address);
        // The font methods use `KeyFont()` without checking it for null, so families without one
        // must stay out of the list.
        if (!family || !family->KeyFont()) continue;
        family->KeyFont()->Load();
        for (const LanguageFontPair& pair : family->Table()) {
            if (pair.Font) pair.Font->Load();
        }
        _fontFamilies.push_back(family);
    }
}

void TranslationManager::SetLanguage(TranslationLanguage language) {
    TranslationManager& manager = Instance();
    manager._language = language;
    if (manager._preferences) {
        manager._preferences->SetInt(manager._settings->LanguagePrefsKey, static_cast<int>(language));
    }
    // Must come after the new language is set, because subscribers that look up their texts again
    // get the language from the manager.
    manager.LanguageChanged.Next();
}

void TranslationManager::SetLanguage(std::string_view systemLanguage) {
    SetLanguage(TranslationLanguageUtil::FromSystemLanguage(systemLanguage));
}

const std::string* TranslationManager::Find(TranslationLanguage language, const std::string& key) const {
    for (const auto& pack : _localizationPacks) {
        // A pack without this text doesn't end the search, so a pack with a high priority can
        // replace just a few texts.
        if (const std::string* text = pack->Translate(language, key)) return text;
    }
    return nullptr;
}

std::string TranslationManager::GetTranslation(const std::string& key) {
    return GetTranslation(Language(), key);
}

std::string TranslationManager::GetTranslation(TranslationLanguage language, const std::string& key) {
    const std::string* text = TryGetTranslation(language, key, true, true);
    return text ? *text : key;
}

const std::string* TranslationManager::TryGetTranslation(const std::string& key, bool fallback, bool log) {
    return TryGetTranslation(Language(), key, fallback, log);
}

const std::string* TranslationManager::TryGetTranslation(TranslationLanguage language, const std::string& key,
                                                         bool fallback, bool log) {
    const TranslationManager& manager = Instance();
    if (const std::string* text = manager.Find(language, key)) return text;
    TranslationLanguage fallbackLanguage = manager._settings->DefaultTranslation;
    if (language == fallbackLanguage) {
        if (log) Log::Error(Format("Error, value: {0} not found in fallback lang: {1}", key, language));
        return nullptr;
    }
    if (log) Log::Warning(Format("Error, value: {0} not found in lang: {1}", key, language));
    // Calls itself at most once: the second call has the default language and so returns above.
    // With English as the default, a text missing in German gives a warning, and if it is missing
    // in English too, an error follows.
    return fallback ? TryGetTranslation(fallbackLanguage, key, true, log) : nullptr;
}

std::vector<std::pair<TranslationLanguage, std::string>> TranslationManager::GetAllTranslations(
    const std::string& key, bool fallback) {
    std::vector<std::pair<TranslationLanguage, std::string>> translations;
    for (TranslationLanguage language : EnumValues<TranslationLanguage>()) {
        if (language == TranslationLanguage::None) continue;
        const std::string* text = TryGetTranslation(language, key, fallback);
        // An empty text counts as found, so the fallback doesn't replace it, and that language is
        // left out.
        if (text && !text->empty()) translations.emplace_back(language, *text);
    }
    return translations;
}

void TranslationManager::LocalizeFont(UiLabel& label, const std::shared_ptr<const Font>& keyFont,
                                      float size) {
    TranslationManager& manager = Instance();
    for (const auto& family : manager._fontFamilies) {
        if (!CompareFontsByContent(family->KeyFont()->FontAsset(), keyFont)) continue;
        const auto& font = (*family)[manager._language];
        // The old font is taken from the label's present style, since an earlier call may already
        // have replaced the key font.
        if (font) LocalizeFont(label, *font, &family->FindByFont(label.Style().Font), size);
        // Ends the search even if the family has no font for this language; the label then keeps
        // its style.
        return;
    }
}

void TranslationManager::LocalizeFontByText(UiLabel& label, const std::shared_ptr<const Font>& keyFont,
                                            float size, std::string_view text) {
    for (const auto& family : Instance()._fontFamilies) {
        if (!CompareFontsByContent(family->KeyFont()->FontAsset(), keyFont)) continue;
        for (const LanguageFontPair& pair : family->Table()) {
            // If no font in this family fits, the search goes on to further families with the same
            // key font. If none fits there either, the label stays unchanged.
            if (!pair.Font || !pair.Font->FontAsset() || !pair.Font->FontAsset()->HasCharacters(text))
                continue;
            LocalizeFont(label, *pair.Font, &family->FindByFont(label.Style().Font), size);
            return;
        }
    }
}

void TranslationManager::LocalizeFont(UiLabel& label, const LocalizationFont& newFont,
                                      const LocalizationFont* oldFont, float size) {
    if (!newFont.FontAsset()) return;
    TextStyle style = label.Style();
    // Without an old font or a similar material, the label keeps its present look.
    LocalizationFont::Material look = oldFont ? newFont.GetSimilarMaterial(style.Look, *oldFont) : nullptr;
    if (look) style.Look = look;
    style.Font = newFont.FontAsset();
    // Based on the original size, not on `style.Size`, so that repeated calls don't add up: with
    // scale 1.5 and size 20, each call gives 30, not 45 the second time.
    style.Size = newFont.Scale() * size;
    label.SetStyle(style);
}

bool TranslationManager::CompareFontsByContent(const std::shared_ptr<const Font>& left,
                                               const std::shared_ptr<const Font>& right) {
    // Two null pointers count as equal, but a null pointer and a font don't.
    return left && right ? left->Name() == right->Name() : left == right;
}

}  // namespace Corvane::SDK::Localization
