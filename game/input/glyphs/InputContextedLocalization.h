#pragma once

#include "engine/flow/Property.h"
#include "game/input/InputModel.h"
#include "game/services/localization/FontLocalization.h"

#include <string>
#include <unordered_map>

namespace Quarro::Localization {

// A label with different text for each controller: "Tap", "Press A".
class InputContextedLocalization
    : public ComponentOf<InputContextedLocalization, Corvane::SDK::Localization::FontLocalization> {
public:
    using ControllerDictionary = std::unordered_map<ControllerTypeEnum, std::string>;

    static void Describe(Description<InputContextedLocalization>& fields);
    void Construct(InputModel& inputModel) { _inputModel = &inputModel; }

    const std::string& InputToLocalizationKey(const InputDevicesMapData& devices) const;

    // Translates the label again, but only if the language has changed since the last translation.
    void Translate(const std::string& key);
    void TranslateImmediate(const std::string& key);

    void RefreshTranslation() override { Translate(_localizationKey.Value()); }
    void OnCreated() override;
    void OnEnabled() override;

    // The text key if no controller is connected, or if `LocalizationMap` has no key for the current one.
    std::string DefaultLocalizationKey;
    ControllerDictionary LocalizationMap;

private:
    InputModel* _inputModel = nullptr;
    Property<std::string> _localizationKey;
};

}  // namespace Quarro::Localization
