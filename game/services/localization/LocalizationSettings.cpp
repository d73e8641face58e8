/*
 * Registers the localization settings as an asset and ties each of their fields to the name it has
 * in the data.
 */
#include "game/services/localization/LocalizationSettings.h"

#include "engine/data/AssetType.h"
#include "game/services/localization/TranslationLanguage.h"

namespace Corvane::SDK::Localization {

// The path comes from the `ScriptableSettingsCore` base, so it isn't repeated here as a literal.
REGISTER_ASSET(LocalizationSettings, LocalizationSettings::GetResourcePath());

void LocalizationSettings::Describe(Description<LocalizationSettings>& fields) {
    fields.Add("DefaultTranslation", &LocalizationSettings::DefaultTranslation)
        .Add("LanguagePrefsKey", &LocalizationSettings::LanguagePrefsKey)
        .Add("LocalizeAppName", &LocalizationSettings::LocalizeAppName)
        .Add("AppNameTranslationKey", &LocalizationSettings::AppNameTranslationKey)
        .Add("iOSPlistGroup", &LocalizationSettings::iOSPlistGroup)
        .Add("iOSFolderName", &LocalizationSettings::iOSFolderName);
}

}  // namespace Corvane::SDK::Localization
