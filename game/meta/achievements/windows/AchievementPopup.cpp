#include "game/meta/achievements/windows/AchievementPopup.h"

#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/app/SceneModel.h"
#include "game/meta/achievements/AchievementGroupDatabase.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TranslationManager.h"

namespace Quarro {

REGISTER_COMPONENT(AchievementPopup);

void AchievementPopup::Describe(Description<AchievementPopup>& fields) {
    fields.Include<UiCanvas>()
        .Require("TitleText", &AchievementPopup::_titleText)
        .Require("Icon", &AchievementPopup::_icon);
}

void AchievementPopup::Construct(AchievementsUiPromise& model, Scenes::SceneModel& scene) {
    _scene = &scene;
    UntilDestroyed.Run(Bind(model), "waiting for feats");
}

Task<> AchievementPopup::Bind(AchievementsUiPromise model) {
    _model = co_await model;
    _model->AchievementToShow()
        .Subscribe([this](const std::string& id) {
            if (!id.empty()) UntilDestroyed.Run(ShowWithDelay(id), "showing a feat");
        })
        .AddTo(UntilDestroyed);
}

Stream<Unit> AchievementPopup::WhenCovered(bool isCovered) {
    return _scene->IsCovered | Where([isCovered](bool isNow) { return isNow == isCovered; }) |
           Select([](bool) { return Unit{}; });
}

Task<> AchievementPopup::ShowWithDelay(std::string id) {
    Stream<Unit> isFree = WhenCovered(false);
    co_await First(isFree);
    co_await ShowAsync(id);
    co_await Delay(MinInterval, TimeKind::Real);
    _model->OnAchievementShown.Execute(id);
}

Task<> AchievementPopup::ShowAsync(std::string id) {
    auto achievements = AchievementGroupDatabase::Instance();
    auto group = achievements->GetGroupOf(id);
    if (!group) co_return;
    using Corvane::SDK::Localization::TranslationManager;
    _icon->SetSprite(group->Icon.Load());
    _titleText->SetText(TranslationManager::GetTranslation(achievements->GetLevelItem(id)->TranslationKey));
    Contract->Open();
    Stream<Unit> isOver = Merge(Timer(ShowDuration, TimeKind::Real), WhenCovered(true));
    co_await First(isOver);
    Contract->Close();
}

}  // namespace Quarro
