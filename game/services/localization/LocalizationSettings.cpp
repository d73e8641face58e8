#include "game/services/localization/LocalizationSettings.h"

namespace Corvane::SDK::Localization {

void LocalizationSettings::Describe(Description<LocalizationSettings>& fields) {
    fields.Add("DefaultTranslation", &LocalizationSettings::DefaultTranslation)
        .Add("LanguagePrefsKey", &LocalizationSettings::LanguagePrefsKey)
        .Add("LocalizeAppName", &LocalizationSettings::LocalizeAppName)
        .Add("AppNameTranslationKey", &LocalizationSettings::AppNameTranslationKey)
        .Add("iOSPlistGroup", &LocalizationSettings::iOSPlistGroup)
        .Add("iOSFolderName", &LocalizationSettings::iOSFolderName);
}

}  // namespace Corvane::SDK::Localization
