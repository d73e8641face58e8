#pragma once

#include "game/app/ScriptableSettings.h"

#include <string>

namespace Corvane::SDK::Localization {

enum class TranslationLanguage : int;

class LocalizationSettings : public Core::ScriptableSettingsCore<LocalizationSettings> {
public:
    static void Describe(Description<LocalizationSettings>& fields);

    // The language that is used where a text is missing.
    TranslationLanguage DefaultTranslation{};
    // The preference that stores the player's language.
    std::string LanguagePrefsKey = "corvane.localization.language";

    // For build tools that translate the app's name on the device's home screen. The game doesn't use these.
    bool LocalizeAppName = false;
    std::string AppNameTranslationKey = "app.name";
    std::string iOSPlistGroup = "Localization";
    std::string iOSFolderName = "Localization";
};

}  // namespace Corvane::SDK::Localization
