/*
 * Shows one group of achievements, driven by two properties: `_level`, the index of the shown
 * achievement, and `_state`, the state of that achievement. `Configure` connects them: a new level
 * updates the texts and the progress and then the state, while changes in the progress map set the
 * state directly. A click runs `_collectCommand`, which has the manager collect the reward. When
 * the state then becomes Collected, `AnimateLevelChange` plays and runs `Refresh` on the way,
 * which moves `_level` on. `Configure` has to come before any call that reads `_group` or
 * `_manager`.
 */
#include "game/meta/achievements/windows/AchievementUiEntry.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiImage.h"
#include "game/app/UiBindings.h"
#include "game/economy/CurrencyExtensions.h"
#include "game/meta/achievements/AchievementManager.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/lists/SelectableListEntry.h"
#include "game/ui/rewards/ProgressBar.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

REGISTER_COMPONENT(AchievementUiEntry);

using Corvane::SDK::Localization::TranslationManager;
using enum AchievementStateEnum;

void AchievementUiEntry::Describe(Description<AchievementUiEntry>& fields) {
    fields.Require("AnimatedContainer", &AchievementUiEntry::_animatedContainer)
        .Require("ProgressBar", &AchievementUiEntry::_progressBar)
        .Require("Title", &AchievementUiEntry::_title)
        .Require("Description", &AchievementUiEntry::_description)
        .Require("Counter", &AchievementUiEntry::_counter)
        .Require("Reward", &AchievementUiEntry::_reward)
        .Require("Icon", &AchievementUiEntry::_icon)
        .Require("Medal", &AchievementUiEntry::_medal)
        .Require("CompleteIcon", &AchievementUiEntry::_completeIcon)
        .Require("Button", &AchievementUiEntry::_button)
        .Require("ListEntry", &AchievementUiEntry::_listEntry)
        .Require("MedalSprites", &AchievementUiEntry::_medalSprites)
        .Require("Canvas", &AchievementUiEntry::_canvas);
}

void AchievementUiEntry::OnStarted() {
    // Icons are tilted by up to this many degrees, as if hung up by hand.
    constexpr float MaxSlantDegrees = 5;
    _icon->Object().SetLocalRotation(Random::Visual().Range(-MaxSlantDegrees, MaxSlantDegrees));
    // The entry must already be placed below a window here, since its drawing order is derived
    // from the window's. With layer 100 and order 5, an entry at rest gets 106 and an animated one
    // 107, which puts it above its neighbours.
    const CanvasModel& window = *Object().GetAbove<UiCanvas>()->GetModel();
    CombineLatest(window.SortingLayerId, window.Order, _isAnimating)
        .Subscribe([this](int layer, int order, bool isAbove) {
            _canvas->SortingOrder = layer + order + (isAbove ? 2 : 1);
        })
        .AddTo(UntilDestroyed);
}

int AchievementUiEntry::GetAchievementLevel(const AchievementGroupItem& group,
                                            IAchievementProgress& progress) {
    // The search stops at the last index even if that reward has been collected too. Collected,
    // Collected, RewardReady gives 2, and so does Collected three times. A group needs at least
    // one achievement, as the 0 returned for an empty one would point at nothing.
    int last = static_cast<int>(group.Levels().size()) - 1;
    int level = 0;
    while (level < last && progress.StateOf(group.Levels()[static_cast<std::size_t>(level)]) == Collected)
        ++level;
    return level;
}

void AchievementUiEntry::Configure(const AchievementGroupItem& group, AchievementManager& manager,
                                   IAchievementProgress& progress) {
    // Drops the handlers of the group shown before, which would otherwise react to the changes
    // below.
    _disposables.Clear();
    _group = &group;
    _manager = &manager;
    _icon->SetSprite(group.Icon.TryLoad());
    auto currentLevel = [this, &progress] { return GetAchievementLevel(*_group, progress); };
    auto currentState = [this, &progress] { return progress.StateOf(ShownAchievement()); };
    // Set before anything subscribes, so that the first run of the handlers already sees the right
    // achievement.
    _level.Set(currentLevel());
    Refresh
        .Subscribe([this, currentLevel] {
            // The texts are set even if the level stays the same, because the language may have
            // changed.
            _level.Set(currentLevel());
            ShowTexts();
        })
        .AddTo(_disposables);
    _level
        .Subscribe([this, currentState] {
            ShowTexts();
            FollowProgress();
            // Comes after the level has changed, because `currentState` looks up the achievement
            // at the new level.
            _state.Set(currentState());
        })
        .AddTo(_disposables);
    progress.Progress()
        .Replaced()
        .Subscribe([this](const MapReplacement<std::string, AchievementLifecycleData>& change) {
            // The map covers other achievements as well, so changes to those are ignored.
            if (change.Key == ShownAchievement().ResourceId) _state.Set(change.New.State);
        })
        .AddTo(_disposables);

    // A subscriber gets the current state at once. The animation below skips that first value, or
    // an entry whose last reward was collected long ago would animate as soon as it is configured.
    _state
        .Subscribe([this](AchievementStateEnum state) {
            // Depends on the order of the enum: the button shows only in states declared before
            // Collected.
            _button->Object().SetActive(state < Collected);
            _completeIcon->SetEnabled(state == Collected);
        })
        .AddTo(_disposables);
    (_state | Skip(1) | Where([](AchievementStateEnum state) { return state == Collected; }))
        .Subscribe([this] { AnimateLevelChange(); })
        .AddTo(_disposables);
    CombineLatest(_level, _state)
        .Subscribe([this](int level, AchievementStateEnum state) { SetMedalUi(level, state); })
        .AddTo(_disposables);

    // Collecting is blocked during the animation, even if the next reward is ready. Otherwise a
    // second sequence could start while the first is still running.
    CombineLatest(_state, _isAnimating)
        .Subscribe([this](AchievementStateEnum state, bool isAnimating) {
            _canCollect.Set(state == RewardReady && !isAnimating);
        })
        .AddTo(_disposables);
    BindTo(_collectCommand, *_button).AddTo(_disposables);
    _listEntry->OnClick().Subscribe([this] { _button->Click(); }).AddTo(_disposables);
    _collectCommand.Subscribe([this] { _manager->CollectReward.Execute(&ShownAchievement()); })
        .AddTo(_disposables);
}

const AchievementItem& AchievementUiEntry::ShownAchievement() const {
    return _group->Levels()[static_cast<std::size_t>(_level.Value())];
}

void AchievementUiEntry::ShowTexts() {
    _description->SetText(TranslationManager::GetTranslation(_group->TranslationKeyDesc));
    _title->SetText(TranslationManager::GetTranslation(ShownAchievement().TranslationKey));
    _reward->SetText(CurrencyExtensions::ToText(ShownAchievement().Reward()));
}

// `_progress` holds a single subscription, for the achievement shown now. It is kept apart from
// `_disposables` because it is replaced at each change of level.
void AchievementUiEntry::FollowProgress() {
    _progress = _manager->GetDetailedProgress(ShownAchievement())
                    .Subscribe([this](const AchievementProgressData& data) {
                        _progressBar->SetProgress(data.Progress, false);
                        // The count is capped at the total, so 12 out of 10 reads "10/10".
                        _counter->SetText(Format("{0}/{1}", std::min(data.Current, data.Total), data.Total));
                    });
}

void AchievementUiEntry::SetMedalUi(int level, AchievementStateEnum state) {
    _medal->SetEnabled(level > 0);
    if (level == 0) return;
    // The last sprite is for players who have all medals.
    int lastIndex = static_cast<int>(_medalSprites.size()) - 1;
    // `level` equals the number of medals from earlier achievements. With four sprites, levels 1
    // and 2 use sprites 0 and 1. Level 3 uses sprite 2, and sprite 3 once its own reward has been
    // collected. There must be at least two sprites: with just one, an uncollected level gives
    // index -1 and `at` throws.
    int spriteIndex = level < lastIndex ? level - 1 : state == Collected ? lastIndex : lastIndex - 1;
    _medal->SetSprite(_medalSprites.at(static_cast<std::size_t>(spriteIndex)));
}

void AchievementUiEntry::AnimateLevelChange() {
    constexpr double FoldingFraction = 0.25;
    // With three achievements, index 1 has a successor, but index 2 doesn't.
    bool hasMore = _level.Value() + 1 < static_cast<int>(_group->Levels().size());
    float rotationSign = Random::Visual().Range(0.0f, 1.0f) < 0.5f ? -1.0f : 1.0f;
    SceneObject& view = *_animatedContainer;
    _isAnimating.Set(true);

    // The entry grows and tilts for 0.3 seconds. If there is a next achievement, it folds for
    // 0.075 seconds and unfolds for 0.225. Otherwise it waits 0.1 seconds and shrinks back in 0.3.
    // Either way it turns upright during the last 0.3 seconds.
    Sequence change;
    change.Append(ScaleTo(view, LevelChangeScale, ScaleInDuration).Eased(Ease::OutQuart))
        .Join(RotateTo(view, rotationSign * LevelChangeRotation, ScaleInDuration))
        .Wait(hasMore ? 0 : WaitOnCompletionDuration);
    if (hasMore) {
        Sequence fold;
        // The width goes a quarter of the way back to normal, from 1.1 to 1.075, while the height
        // goes to 0. `Refresh` runs at that point, so the change to the next achievement isn't
        // seen.
        fold.Append(ScaleTo(view, {LevelChangeScale * 0.75f + 0.25f, 0}, ScaleOutDuration * FoldingFraction))
            .Call([this] { Refresh.Execute(); })
            .Append(ScaleTo(view, 1, ScaleOutDuration * (1 - FoldingFraction)));
        change.Append(std::move(fold));
    } else {
        change.Append(ScaleTo(view, 1, ScaleOutDuration));
    }
    change.Join(RotateTo(view, 0, ScaleOutDuration));
    // Ending the animation allows collecting again and puts the canvas back level with its
    // neighbours.
    _levelChangeSequence = std::move(change).OnEnd([this] { _isAnimating.Set(false); });
}

}  // namespace Quarro
