/*
 * Keeps a label's text in step with the current controller and language. A change of devices
 * selects a new text key, and a new key is translated at once. A refresh takes the other path,
 * through `Translate`, which does nothing while the language is the same. `Construct` must run
 * before `OnCreated`, which reads the input model.
 */
#include "game/input/glyphs/InputContextedLocalization.h"

#include "engine/scene/RegisterComponent.h"
#include "game/services/localization/TranslationManager.h"

namespace Quarro::Localization {

REGISTER_COMPONENT(InputContextedLocalization);

void InputContextedLocalization::Describe(Description<InputContextedLocalization>& fields) {
    fields.Include<FontLocalization>()
        .Add("DefaultLocalizationKey", &InputContextedLocalization::DefaultLocalizationKey)
        .Add("LocalizationMap", &InputContextedLocalization::LocalizationMap);
}

void InputContextedLocalization::OnCreated() {
    _localizationKey.Set(DefaultLocalizationKey);
    UntilDestroyed.Add(_inputModel->DevicesMap.Subscribe([this](const InputDevicesMapData& devices) {
        _localizationKey.Set(InputToLocalizationKey(devices));
    }));
    UntilDestroyed.Add(
        _localizationKey.Subscribe([this](const std::string& key) { TranslateImmediate(key); }));
}

void InputContextedLocalization::OnEnabled() { RefreshTranslation(); }

const std::string& InputContextedLocalization::InputToLocalizationKey(
    const InputDevicesMapData& devices) const {
    // Only the first controller counts: if it has no key in the map, the default is used without
    // trying the next one.
    if (devices.OrderedControllers.empty()) return DefaultLocalizationKey;
    auto key = LocalizationMap.find(devices.OrderedControllers.front()->Controller());
    return key == LocalizationMap.end() ? DefaultLocalizationKey : key->second;
}

void InputContextedLocalization::Translate(const std::string& key) {
    // The key isn't compared, so a new key in the same language must go through
    // `TranslateImmediate`.
    if (CurrentTranslation() != Corvane::SDK::Localization::TranslationManager::Language())
        TranslateImmediate(key);
}

void InputContextedLocalization::TranslateImmediate(const std::string& key) {
    if (Label()) SetText(Corvane::SDK::Localization::TranslationManager::GetTranslation(key));
}

}  // namespace Quarro::Localization
