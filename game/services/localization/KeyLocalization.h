#pragma once

#include "game/services/localization/FontLocalization.h"

namespace Corvane::SDK::Localization {

// A label that shows the text of a key, in the current language.
class KeyLocalization : public ComponentOf<KeyLocalization, FontLocalization> {
public:
    static void Describe(Description<KeyLocalization>& fields);

    const std::string& LocalizationKey() const { return _localizationKey; }
    void SetLocalizationKey(std::string key);

    // Translates the label if the language has changed since the last translation. `TranslateImmediate`
    // always does.
    void Translate();
    void TranslateImmediate();

    void RefreshTranslation() override { Translate(); }
    void OnEnabled() override;

private:
    static constexpr std::size_t MinKeyLength = 3;

    std::string _localizationKey;
    // The label's original text, which is the key if `_localizationKey` is missing.
    std::string _labelKey;
    std::string _lastTranslation;
};

}  // namespace Corvane::SDK::Localization
