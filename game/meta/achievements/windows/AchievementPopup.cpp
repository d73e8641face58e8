#include "game/meta/achievements/windows/AchievementPopup.h"

#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/flow/TaskCombinators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiImage.h"
#include "game/app/SceneModel.h"
#include "game/meta/achievements/AchievementGroupDatabase.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro {

REGISTER_COMPONENT(AchievementPopup);

void AchievementPopup::Describe(Description<AchievementPopup>& fields) {
    fields.Include<UiCanvas>()
        .Require("TitleText", &AchievementPopup::_titleText)
        .Require("Icon", &AchievementPopup::_icon);
}

void AchievementPopup::Construct(AchievementsUiPromise& model, Scenes::SceneModel& scene,
                                 ShutterModel& shutters) {
    _isScreenFree = CombineLatest(scene.IsCovered, shutters.State()) |
                    Select([](bool isCovered, ShutterStateEnum shutter) {
                        return !isCovered && shutter == ShutterStateEnum::Hidden;
                    }) |
                    ToProperty(false);
    UntilDestroyed.Run(Bind(model), "waiting for achievements");
}

Task<> AchievementPopup::Bind(AchievementsUiPromise model) {
    _model = co_await model;
    _model->AchievementToShow()
        .Subscribe([this](const std::string& id) {
            if (!id.empty()) UntilDestroyed.Run(ShowWithDelay(id), "showing an achievement");
        })
        .AddTo(UntilDestroyed);
}

Task<> AchievementPopup::ShowWithDelay(std::string id) {
    // Repeats until the popup has stayed uncovered for its full time.
    for (bool isSeen = false; !isSeen;) isSeen = co_await ShowAsync(id);
    co_await Delay(MinInterval, TimeKind::Real);
    _model->OnAchievementShown.Execute(id);
}

Task<bool> AchievementPopup::ShowAsync(std::string id) {
    // A dialog may be about to start, so wait for a quiet moment.
    constexpr double QuietSeconds = 1;
    auto achievements = AchievementGroupDatabase::Instance();
    auto group = achievements->GetGroupOf(id);
    if (!group) co_return true;
    Stream<bool> whenQuiet =
        _isScreenFree | Debounce(QuietSeconds, TimeKind::Real) | Where([](bool isFree) { return isFree; });
    co_await First(whenQuiet);
    // The player may have collected the achievement's reward in the meantime.
    if (_model->AchievementToShow().Value() != id) co_return true;

    using Corvane::SDK::Localization::TranslationManager;
    _icon->SetSprite(group->Icon.TryLoad());
    _titleText->SetText(TranslationManager::GetTranslation(achievements->GetLevelItem(id)->TranslationKey));
    Contract->Open();
    Stream<bool> whenCovered = _isScreenFree | Where([](bool isFree) { return !isFree; });
    const std::optional<bool> wasCovered = co_await WithTimeLimit(First(whenCovered), ShowDuration);
    // Hide the popup at once, or it would cover the title of the window that has opened.
    if (wasCovered) Object().Need<Canvas>().SetEnabled(false);
    // The popup can't be closed before its opening animation has ended.
    co_await First(Contract->OnOpened);
    Contract->CloseCommand.Execute(wasCovered.has_value());
    co_return !wasCovered;
}

}  // namespace Quarro
