#pragma once

#include "game/economy/CurrencyConverterModel.h"
#include "game/ui/windows/UiCanvas.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class ConversionPopupOptionBlock;

// When the player can't pay a price, this window offers him the missing amounts for crystals. If he lacks
// energy, it offers a fixed amount, for crystals or, if a video is ready, for watching it. Prices in crystals
// don't open the window.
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
