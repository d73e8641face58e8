#include "game/economy/ui/ConversionPopup.h"

#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/ui/FocusSystem.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/ui/ConversionPopupOptionBlock.h"
#include "game/input/SystemInputEnum.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TranslationManager.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ConversionPopup);

void ConversionPopup::Describe(Description<ConversionPopup>& fields) {
    fields.Include<UiCanvas>()
        .Require("TitleText", &ConversionPopup::_titleText)
        .Require("BlockTemplate", &ConversionPopup::_blockTemplate);
}

void ConversionPopup::Construct(CurrencyConverterModel& model) {
    _model = &model;
    _blockTemplate->Object().SetActive(false);
    // If a new offer comes while the window is still closing, open it again once it has closed.
    CombineLatest(model.RequestActive, Contract->State)
        .Subscribe([this](bool isRequested, CanvasStage stage) {
            if (isRequested && stage == CanvasStage::Closed) {
                ShowOptions();
                Contract->Open();
            } else if (!isRequested && stage == CanvasStage::Opened) {
                Contract->Close();
            }
        })
        .AddTo(UntilDestroyed);
}

void ConversionPopup::ShowOptions() {
    for (const Ref<SceneObject>& block : std::exchange(_blocks, {})) {
        if (block) block->Destroy();
    }
    SetTitle();
    SceneObject& pattern = _blockTemplate->Object();
    for (const CurrencyConverterModel::OptionPointer& option : _model->ConversionOptions) {
        auto& block = Instantiate(pattern).Need<ConversionPopupOptionBlock>();
        block.Object().SetActive(true);
        block.Setup(option, _model->SelectOption);
        if (_blocks.empty()) GetWorld().System<FocusSystem>().SetFirstSelected(block.SelectButton());
        _blocks.push_back(block.Object());
    }
}

void ConversionPopup::SetTitle() {
    auto isEnergy = [](const CurrencyConverterModel::OptionPointer& option) {
        return option->Reward.size() == 1 && option->Reward.front().Currency == CurrencyEnum::Energy;
    };
    const auto& options = _model->ConversionOptions;
    bool isEnergyOnly = std::all_of(options.begin(), options.end(), isEnergy);
    _titleText->SetText(Corvane::SDK::Localization::TranslationManager::GetTranslation(
        isEnergyOnly ? "windows.conversiondialog.title1" : "windows.conversiondialog.title2"));
}

void ConversionPopup::Cancel() {
    if (State() == CanvasStage::Opened) _model->SelectOption.Execute(nullptr);
}

void ConversionPopup::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) {
        Cancel();
    } else {
        HandleFocusInput(command);
    }
}

}  // namespace Quarro
