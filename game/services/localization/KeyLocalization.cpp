#include "game/services/localization/KeyLocalization.h"

#include "engine/scene/RegisterComponent.h"
#include "game/services/localization/TranslationManager.h"

namespace Corvane::SDK::Localization {

REGISTER_COMPONENT(KeyLocalization);

void KeyLocalization::Describe(Description<KeyLocalization>& fields) {
    fields.Include<FontLocalization>().Add("LocalizationKey", &KeyLocalization::_localizationKey);
}

void KeyLocalization::OnEnabled() { Translate(); }

void KeyLocalization::SetLocalizationKey(std::string key) {
    if (key == _localizationKey) return;
    _localizationKey = std::move(key);
    TranslateImmediate();
}

void KeyLocalization::Translate() {
    if (CurrentTranslation() != TranslationManager::Language()) TranslateImmediate();
}

void KeyLocalization::TranslateImmediate() {
    Setup();
    if (!Label()) return;
    bool hasKey = _localizationKey.size() >= MinKeyLength;
    // Without a key, the label's text serves as the key. If that text is the last translation, keep the key
    // that it came from.
    if (!hasKey && (_textAsKey.empty() || Text() != _lastTranslation)) _textAsKey = Text();
    const std::string& key = hasKey ? _localizationKey : _textAsKey;
    if (key.empty()) return;
    SetText(TranslationManager::GetTranslation(key));
    _lastTranslation = Text();
}

}  // namespace Corvane::SDK::Localization
