#pragma once

#include "game/economy/CurrencyConverterModel.h"
#include "game/ui/windows/UiCanvas.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class ConversionPopupOptionBlock;

// Shown when the player can't pay a price, unless it is in crystals. Offers him the missing currency for
// crystals. Missing energy is also offered for watching a video, if one is ready.
class ConversionPopup : public ComponentOf<ConversionPopup, UiCanvas> {
public:
    static void Describe(Description<ConversionPopup>& fields);
    void Construct(CurrencyConverterModel& model);

    void ProcessSystemInput(SystemInputEnum command) override;
    void Cancel();

private:
    void ShowOptions();
    void SetTitle();

    Ref<Corvane::SDK::Localization::FontLocalization> _titleText;
    Ref<ConversionPopupOptionBlock> _blockTemplate;

    CurrencyConverterModel* _model = nullptr;
    std::vector<Ref<SceneObject>> _blocks;
};

}  // namespace Quarro
