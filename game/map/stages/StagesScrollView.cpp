#include "game/map/stages/StagesScrollView.h"

#include "engine/base/SmoothStep.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "engine/ui/UiGraphic.h"
#include "game/app/StreamOperators.h"
#include "game/content/items/StagesDatabase.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(StagesScrollView);

void StagesScrollView::Describe(Description<StagesScrollView>& fields) {
    fields.Include<CarouselCircle>()
        .Require("ToBeContinuedView", &StagesScrollView::_toBeContinuedView)
        .Require("Planet", &StagesScrollView::_planet);
}

void StagesScrollView::Configure(std::shared_ptr<const StageItem> initialStage,
                                 const ReadOnlyProperty<bool>& isInteractable) {
    _initialStage = std::move(initialStage);
    Quarro::Subscribe(isInteractable, CanScroll).AddTo(UntilDestroyed);
    InitScrollView();
    // The selected view may still be loading when the carousel comes to rest. So update the colour again once
    // the view has loaded.
    CombineLatest(RawPosition(), SelectedView())
        .Subscribe([this](float position, const Ref<StageView>&) { UpdatePlanetColor(position); })
        .AddTo(UntilDestroyed);
}

std::vector<StageOption> StagesScrollView::GetItems() {
    std::vector<StageOption> options;
    for (const auto& stage : StagesDatabase::Instance()->All()) options.push_back({stage});
    options.push_back({});
    return options;
}

int StagesScrollView::CalculateInitialIndexInternal() {
    const auto& stages = StagesDatabase::Instance()->All();
    auto found = std::ranges::find(stages, _initialStage);
    return found == stages.end() ? 0 : static_cast<int>(found - stages.begin());
}

Task<Ref<StageView>> StagesScrollView::LoadAndBindView(int index) {
    SceneObject& parent = GetViewParent(index);
    std::shared_ptr<const StageItem> stage = AsyncEntries[static_cast<std::size_t>(index)].Item.Stage;
    Container& container = Wiring::ContainerOf(Object());
    SceneObject* viewObject = stage ? co_await stage->InstantiateSelectionView(parent, container)
                                    : &_toBeContinuedView->Instantiate(parent, container);
    if (!viewObject) co_return Ref<StageView>();
    Ref<StageView> view = viewObject->Need<StageView>();
    // Between these two distances from the middle, a view stays as it is, shown or hidden. With a single
    // limit, a view close to it could flicker.
    constexpr float MaxShownDistance = 0.8f, MinHiddenDistance = 0.95f;
    RawPosition()
        .Subscribe([this, view, index](float position) {
            float distance =
                std::abs(GetSignedDistance(NormalizePosition(position), static_cast<float>(index)));
            if (distance < MaxShownDistance) view->IsVisible.Set(true);
            if (distance >= MinHiddenDistance) view->IsVisible.Set(false);
        })
        .AddTo(UntilDestroyed);
    co_return view;
}

void StagesScrollView::UpdatePlanetColor(float position) {
    int lastIndex = Count() - 1;
    float clampedPosition = std::clamp(NormalizePosition(position), 0.0f, static_cast<float>(lastIndex));
    int lowerIndex = static_cast<int>(clampedPosition);
    auto viewAt = [&](int index) {
        return AsyncEntries[static_cast<std::size_t>(std::min(index, lastIndex))].View;
    };
    Ref<StageView> from = viewAt(lowerIndex), to = viewAt(lowerIndex + 1);
    if (!from) return;
    if (!to) to = from;
    // The colour changes quickly, half-way between two stages.
    constexpr float Begin = 0.4f, End = 0.6f;
    float fraction =
        std::clamp((clampedPosition - static_cast<float>(lowerIndex) - Begin) / (End - Begin), 0.0f, 1.0f);
    _planet->Color = Lerp(from->Color, to->Color, SmoothStep(fraction));
}

}  // namespace Quarro
