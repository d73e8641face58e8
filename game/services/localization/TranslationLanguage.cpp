#include "game/services/localization/TranslationLanguage.h"

#include <utility>

namespace Corvane::SDK::Localization::TranslationLanguageUtil {

std::string_view ToCode(TranslationLanguage language) {
    switch (language) {
        case TranslationLanguage::Russian:
            return "ru";
        case TranslationLanguage::French:
            return "fr";
        case TranslationLanguage::Italian:
            return "it";
        case TranslationLanguage::Portuguese:
            return "pt";
        case TranslationLanguage::German:
            return "de";
        case TranslationLanguage::Indonesian:
            return "id";
        case TranslationLanguage::Chinese:
            return "zh";
        case TranslationLanguage::Japanese:
            return "ja";
        case TranslationLanguage::Korean:
            return "ko";
        case TranslationLanguage::Spanish:
            return "es";
        default:
            return "en";
    }
}

TranslationLanguage FromSystemLanguage(std::string_view code) {
    code = code.substr(0, code.find_first_of("-_."));
    // There are no Belarusian or Ukrainian texts; Russian comes closest.
    if (code == "be" || code == "uk") return TranslationLanguage::Russian;
    // Some phones still use "in" for Indonesian.
    if (code == "in") return TranslationLanguage::Indonesian;
    // `None` and Hindi also have the code "en", so don't search for it.
    for (TranslationLanguage language : EnumValues<TranslationLanguage>()) {
        if (ToCode(language) == code && code != "en") return language;
    }
    return TranslationLanguage::English;
}

}  // namespace Corvane::SDK::Localization::TranslationLanguageUtil
