#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

#include <string_view>

namespace Corvane::SDK::Localization {

NAMED_ENUM(TranslationLanguage, None = -1, English = 0, Russian = 1, French = 2, Italian = 3, Portuguese = 4,
           German = 5, Indonesian = 6, Chinese = 7, Japanese = 8, Korean = 9, Spanish = 10, Hindi = 11)

namespace TranslationLanguageUtil {

// Returns a two-letter code: "ru" for Russian, "en" for English and Hindi.
std::string_view ToCode(TranslationLanguage language);
// Returns the language for a device's language code, such as "pt-BR" or "zh-Hans". A language that the game
// lacks gives English, except that Belarusian and Ukrainian give Russian. Known gap: Hindi also gives
// English, although the game has Hindi texts.
TranslationLanguage FromSystemLanguage(std::string_view code);

}  // namespace TranslationLanguageUtil

}  // namespace Corvane::SDK::Localization
