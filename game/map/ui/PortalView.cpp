#include "game/map/ui/PortalView.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLabel.h"
#include "game/content/items/StageItem.h"
#include "game/economy/TextExtensions.h"
#include "game/services/localization/TextPalette.h"

namespace Quarro {

REGISTER_COMPONENT(PortalView);

void PortalView::Describe(Description<PortalView>& fields) {
    fields.Add("Icon", &PortalView::_icon)
        .Add("Ring", &PortalView::_ring)
        .Add("Open", &PortalView::_viewThroughRing)
        .Require("Count", &PortalView::_count)
        .Add("Parts", &PortalView::_parts);
}

// Returns the picture of one part of the stage's artifact; null if the stage has no such item.
static std::shared_ptr<Sprite> LoadPartPicture(const StageItem& stage) {
    for (const auto& item : stage.GetCollectablesDatabase().All()) {
        if (item->CurrencyAmount.Currency == stage.ArtifactCurrency) return item->LargeIconRef.TryLoad();
    }
    return nullptr;
}

void PortalView::Refresh(const StageItem& stage, const IWalletToolset& wallet) {
    using Utils::TextFormatting::PaletteTypeEnum;
    CurrencyLimitedAmount parts =
        wallet.GetCurrency(stage.ArtifactCurrency).Value().WithLimit(stage.ArtifactPartsTotal);
    auto palette = Core::Databases::TextPaletteDatabase::GetItem(PaletteTypeEnum::DarkBackground);
    TextExtensions::SetCurrency(*_count, parts, palette.get());
    for (std::size_t i = 0; i < _parts.size(); ++i) _parts[i]->SetActive(static_cast<int>(i) < parts.Amount);
    bool isOpen = parts.Amount >= parts.Limit;
    if (_viewThroughRing) _viewThroughRing->SetActive(isOpen);
    // Shows the finished ring without its moss, as on the map.
    auto finishedPortal = isOpen ? stage.GetPlaceable("portal") : nullptr;
    if (_ring) _ring->SetSprite((finishedPortal ? finishedPortal->Icon : stage.Icon).TryLoad());
    if (!_icon) return;
    std::shared_ptr<Sprite> picture = LoadPartPicture(stage);
    _icon->Object().SetActive(picture != nullptr);
    _icon->SetSprite(picture);
}

void PortalView::AnimateShow() {
    constexpr double Seconds = 0.5;
    Object().SetLocalScale({0.5f, 0.5f});
    _showTween = ScaleTo(Object(), 1, Seconds).Eased(Ease::OutBack);
}

}  // namespace Quarro
