#pragma once

#include "game/services/localization/FontLocalization.h"

namespace Corvane::SDK::Localization {

// Makes a label show the text of a key, in the current language.
class KeyLocalization : public ComponentOf<KeyLocalization, FontLocalization> {
public:
    static void Describe(Description<KeyLocalization>& fields);

    const std::string& LocalizationKey() const { return _localizationKey; }
    void SetLocalizationKey(std::string key);

    // `Translate` does nothing if the language hasn't changed since the last translation.
    // `TranslateImmediate` always translates the label.
    void Translate();
    void TranslateImmediate();

    void RefreshTranslation() override { Translate(); }
    void OnEnabled() override;

private:
    static constexpr std::size_t MinKeyLength = 3;

    std::string _localizationKey;
    // The label's untranslated text. Serves as the key if `_localizationKey` is shorter than `MinKeyLength`.
    std::string _textAsKey;
    std::string _lastTranslation;
};

}  // namespace Corvane::SDK::Localization
