/*
 * Presents the outcome of a level and offers the ways to go on. Construct connects the model, the
 * buttons and the loot view; after that, a result from the model drives everything through
 * ShowResult. A loss shows the buttons at once, while a win first runs the loot view, whose events
 * update the gold bar, the collection and the sounds, and whose completion brings up the buttons.
 * The stored `_result` decides through IsSuccess which views, clips, buttons and input rules
 * apply, so it has to be set before any of them are touched.
 */
#include "game/level/play/result/LevelResultWindow.h"

#include "engine/animation/Figure.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "engine/scene/World.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/UiImage.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/audio/AudioDirector.h"
#include "game/audio/IAudio.h"
#include "game/content/items/CollectableItem.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/content/records/LevelData.h"
#include "game/economy/ui/OptionalPriceTag.h"
#include "game/input/SystemInputEnum.h"
#include "game/input/glyphs/ControlGlyphHint.h"
#include "game/level/play/result/LootUnpackingView.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/level/rewards/CollectionView.h"
#include "game/level/rewards/GoldRewardView.h"
#include "game/player/CharacterAudioEventEnum.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/events/UiEventsModel.h"
#include "game/ui/placement/RadialLayoutGroup.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(LevelResultWindow);

void LevelResultWindow::AnimationSequence::Describe(Description<AnimationSequence>& fields) {
    fields.Add("Entries", &AnimationSequence::Entries);
}

// Two labels differ from their members: "ArtifactPattern" sets `_rays` and "Skeleton" sets
// `_pelko`. MapGlyph, CollectionLayout and ArtifactPattern may be left out, and the code checks
// them for null before using them.
void LevelResultWindow::Describe(Description<LevelResultWindow>& fields) {
    using Window = LevelResultWindow;
    fields.Include<UiCanvas>()
        .Require("MapButton", &Window::_mapButton)
        .Require("RestartButton", &Window::_restartButton)
        .Require("AdsButton", &Window::_adsButton)
        .Require("SkipLootButton", &Window::_skipLootButton)
        .Add("MapGlyph", &Window::_mapGlyph)
        .Require("RestartPrice", &Window::_restartPrice)
        .Add("SuccessViews", &Window::_successViews)
        .Add("FailViews", &Window::_failViews)
        .Add("SuccessTopUiContainer", &Window::_successTopUiContainer)
        .Add("SuccessBottomUiContainer", &Window::_successBottomUiContainer)
        .Add("SuccessTopUiPerWorld", &Window::_successTopUiPerWorld)
        .Add("SuccessBottomUiPerWorld", &Window::_successBottomUiPerWorld)
        .Require("RewardView", &Window::_rewardView)
        .Require("CollectionView", &Window::_collectionView)
        .Add("CollectionLayout", &Window::_collectionLayout)
        .Require("LootView", &Window::_lootView)
        .Add("ArtifactPattern", &Window::_rays)
        .Require("Skeleton", &Window::_pelko)
        .Require("DogAudio", &Window::_dogAudio)
        .Add("DogAnimationDelay", &Window::_dogAnimationDelay)
        .Add("SuccessSequenceOptions", &Window::_successSequenceOptions)
        .Add("FailSequenceOptions", &Window::_failSequenceOptions)
        .Add("StarSounds", &Window::_starSounds)
        .Add("GoldExtractionSounds", &Window::_goldExtractionSounds)
        .Add("ObjectCollectionSound", &Window::_objectCollectionSound);
}

void LevelResultWindow::Construct(LevelUiModel& uiModel, UiEventsModel& eventsModel) {
    // Set before the calls below, since LoadWorldArt and the bind methods read `_model`.
    _model = &uiModel;
    _uiEvents = &eventsModel;
    UntilDestroyed.Run(LoadWorldArt(), "loading a world's result");
    uiModel.ShowResult.Subscribe([this](const Result& result) { ShowResult(result); }).AddTo(UntilDestroyed);
    Subscribe(uiModel.RestartPrice, _restartPrice->Price).AddTo(UntilDestroyed);
    BindButtons();
    BindLootAndSounds();
}

// Waits for the first level data that isn't null, because the world isn't known before then. The
// decorations are therefore placed once, independently of when a result arrives.
Task<> LevelResultWindow::LoadWorldArt() {
    std::shared_ptr<const LevelData> level = co_await First(_model->Data | WhereNotNull());
    int worldIndex = WorldsDatabase::Instance()->IndexOf(level->World()->ResourceId);
    auto show = [this, worldIndex](const std::vector<AssetRef<Template>>& templates,
                                   const Ref<SceneObject>& container) {
        // A world that isn't in the database or has no entry in the list goes without decoration,
        // as does a missing container. The negative index must be ruled out before the cast below.
        if (worldIndex < 0 || worldIndex >= static_cast<int>(templates.size()) || !container) return;
        if (auto artTemplate = templates[static_cast<std::size_t>(worldIndex)].TryLoad())
            artTemplate->Instantiate(*container, Wiring::ContainerOf(Object()));
    };
    show(_successTopUiPerWorld, _successTopUiContainer);
    show(_successBottomUiPerWorld, _successBottomUiContainer);
}

void LevelResultWindow::BindButtons() {
    // The commands take `_isOpen` as their condition. It is true just in the Opened stage, so
    // presses while the window is still opening or already closing have no effect.
    Contract->State.Subscribe([this](CanvasStage stage) { _isOpen.Set(stage == CanvasStage::Opened); })
        .AddTo(UntilDestroyed);
    _mapCommand.Subscribe([this] { _model->Exit.Execute(IsSuccess()); }).AddTo(UntilDestroyed);
    _restartCommand.Subscribe([this] { Restart(); }).AddTo(UntilDestroyed);
    _adsCommand
        .Subscribe([this] {
            // Don't wait for the video to end: the reward is paid even after the level has been left.
            _model->GetExtraReward.Execute();
            _model->Exit.Execute(true);
        })
        .AddTo(UntilDestroyed);
    BindTo(_mapCommand, *_mapButton).AddTo(UntilDestroyed);
    BindTo(_adsCommand, *_adsButton).AddTo(UntilDestroyed);
    BindTo(_restartCommand, *_restartButton).AddTo(UntilDestroyed);
    // Selecting or leaving the ads button changes what Ok does, so the glyph has to follow.
    _adsButton->Button().State().Subscribe([this] { ShowMapGlyph(); }).AddTo(UntilDestroyed);
}

void LevelResultWindow::BindLootAndSounds() {
    constexpr float FastLootSpeed = 1.7f;
    // The number in a clip event is cast straight to the enum, so the numbers used in the
    // animations must match the values of CharacterAudioEventEnum.
    _pelko->Events
        .Subscribe([this](const ClipEvent& event) {
            _dogAudio->Model().Event.Next(ToAudioEvent(static_cast<CharacterAudioEventEnum>(event.Number)));
        })
        .AddTo(UntilDestroyed);
    _rewardView->OnStar().Subscribe([this](int star) { PlayStarSound(star); }).AddTo(UntilDestroyed);
    _lootView->GoldExtracted.Subscribe([this] { PlayGoldSound(); }).AddTo(UntilDestroyed);
    // The loot view sends the new total, not the amount that was added, so it can be set directly.
    _lootView->GoldCollected
        .Subscribe([this](const DropState::GoldData& gold) { _rewardView->SetValue(gold, false); })
        .AddTo(UntilDestroyed);
    // ShowCollection has already filled the collection view by the time the first piece arrives,
    // so the piece merely has to be revealed by its id.
    _lootView->ObjectCollected
        .Subscribe([this](const std::string& objectId) {
            _collectionView->RevealObject(objectId);
            Audio().PlayOneShot(_objectCollectionSound, AudioChannelEnum::Default);
        })
        .AddTo(UntilDestroyed);
    // Speeds up the rest of the unpacking instead of ending it. Pressing again sets the same value
    // and changes nothing; ShowLoot sets the speed back to 1.
    _skipLootButton->OnClick().Subscribe([this] { _lootSpeed.Set(FastLootSpeed); }).AddTo(UntilDestroyed);
}

// Stars beyond the end of the list repeat the last sound: with three sounds, star 5 plays index 2.
// An empty list must return early, since the upper bound of the clamp would be -1.
void LevelResultWindow::PlayStarSound(int star) const {
    if (_starSounds.empty()) return;
    auto lastIndex = static_cast<int>(_starSounds.size()) - 1;
    Audio().PlayUiOneShot(_starSounds[static_cast<std::size_t>(std::clamp(star, 0, lastIndex))]);
}

void LevelResultWindow::PlayGoldSound() {
    if (_goldExtractionSounds.empty()) return;
    // Each step of the progress bar has two sounds, which are played in turn.
    std::size_t lastIndex = _goldExtractionSounds.size() - 1;
    // Stops short of 1 so that a full bar still belongs to the last step. With six sounds there
    // are three steps: 0.5 gives step 1, and 0.999 gives step 2, where 1 would give a step 3 that
    // doesn't exist.
    float progress = std::clamp(_rewardView->Progress(), 0.0f, 0.999f);
    auto step = static_cast<std::size_t>(progress * static_cast<float>(_goldExtractionSounds.size() / 2));
    _useSecondSound = !_useSecondSound;
    // In step 1 the index alternates between 2 and 3. The minimum matters for a list with a single
    // sound, where the second turn would otherwise read index 1.
    Audio().PlayOneShot(_goldExtractionSounds[std::min(step * 2 + _useSecondSound, lastIndex)],
                        AudioChannelEnum::Default);
}

// The result is stored even if it is null or neither a success nor a fail. In those cases
// IsSuccess becomes false, but the window isn't opened or changed.
void LevelResultWindow::ShowResult(const Result& result) {
    _result = result;
    if (!result || (result->Result != LevelResultEnum::Success && result->Result != LevelResultEnum::Fail))
        return;
    // The cast gives both branches a common type; pointers to two different event classes can't be
    // mixed in a conditional expression.
    _uiEvents->Events.Next(IsSuccess() ? static_cast<const IUiEvent*>(&WinEvent::Cached())
                                       : &FailEvent::Cached());
    // The views, the figure and the buttons are prepared before the canvas opens, so that nothing
    // from an earlier result is seen.
    for (const Ref<SceneObject>& view : _successViews) view->SetActive(IsSuccess());
    for (const Ref<SceneObject>& view : _failViews) view->SetActive(!IsSuccess());
    AnimatePelko();
    SetupButtons();
    Contract->Open();
    if (IsSuccess()) {
        ShowLoot(result->DropState);
    } else {
        // There is no loot to wait for after a loss, so the buttons come right away.
        _skipLootButton->Object().SetActive(false);
        SetButtonsVisible(true);
    }
    Audio().PlayUiOneShot(IsSuccess() ? AudioUiEventEnum::LevelSuccess : AudioUiEventEnum::LevelFailed);
}

// Prepares the gold bar and the collection before starting the loot view, whose events change
// both.
void LevelResultWindow::ShowLoot(const DropState& drops) {
    _rewardView->ResetView();
    // The loot view starts counting from the same GetGoldData(false), so its totals continue from
    // what the bar shows here.
    _rewardView->SetValue(drops.GetGoldData(false), false);
    AnimateRays();
    ShowCollection(drops);
    _skipLootButton->Object().SetActive(true);
    // An earlier result may have left the speed raised. It is passed on as a property rather than
    // a number, so that a later press of the skip button reaches the running unpacking.
    _lootSpeed.Set(1);
    _lootView->Configure(drops, _lootSpeed);
    // Subscribes after Configure, which sets the property to false. Otherwise a true left from an
    // earlier result could bring up the buttons too soon.
    _unpackingSubscription = _lootView->IsUnpackingComplete.Subscribe([this](bool isComplete) {
        if (isComplete) _skipLootButton->Object().SetActive(false);
        SetButtonsVisible(isComplete);
    });
}

void LevelResultWindow::AnimateRays() {
    constexpr double TurnSeconds = 20, SwellSeconds = 5;
    constexpr float SwollenScale = 1.2f;
    if (!_rays) return;
    SceneObject& rays = _rays->Object();
    // The swelling starts from the current scale, so a scale left from an earlier run would change
    // its range. It takes 5 seconds to reach 1.2 and 5 more to return.
    rays.SetLocalScale({1, 1});
    _raysTurnTween = RotateBy(rays, 360, TurnSeconds).Eased(Ease::Linear).Endless(LoopKind::Incremental);
    _raysSwellTween =
        ScaleTo(rays, SwollenScale, SwellSeconds).Eased(Ease::InOutSine).Endless(LoopKind::Yoyo);
}

// Takes the drops that have an item and aren't gold. Unlike the loot view it doesn't ask for
// BecameCollected, so it can contain pieces that don't fly out of the bag.
void LevelResultWindow::ShowCollection(const DropState& drops) {
    std::vector<DropState::Data> pieces;
    for (const auto& entry : drops.Objects) {
        if (entry.Value.Item && !entry.Value.Item->IsGoldContainer()) pieces.push_back(entry.Value);
    }
    _collectionView->Object().SetActive(!pieces.empty());
    // Called for an empty list too, so that the view doesn't keep the pieces of an earlier result.
    _collectionView->Configure(pieces);
    // The check for pieces also protects the division by the count in RotatePiecesIntoPlace.
    if (_collectionLayout && !pieces.empty()) RotatePiecesIntoPlace(pieces.size());
}

// Moves the pieces along their arc until they are side by side at its top. The top is at 360 degrees, since
// the template rotates the arc by 90.
void LevelResultWindow::RotatePiecesIntoPlace(std::size_t pieceCount) {
    constexpr float DegreesApart = 6, Top = 360;
    constexpr double Seconds = 1.5, DelaySeconds = 0.2;
    auto count = static_cast<float>(pieceCount);
    // `fullSpan` is the angle from the first to the last piece if they are spread evenly around a
    // circle. For three pieces, `width` is 12 and `fullSpan` is 240.
    float width = DegreesApart * (count - 1), fullSpan = 360 - 360 / count;
    RadialLayoutGroup::Settings arcSettings = _collectionLayout->Values();
    // Spreads the pieces over `width` degrees, with the start angle in the middle.
    arcSettings.MinAngle = width / 2;
    // Continuing with three pieces, MinAngle is 6 and MaxAngle is 360 - (240 - 18) = 138.
    arcSettings.MaxAngle = 360 - (fullSpan - 1.5f * width);
    // A single piece has no neighbors to line up with, so it is placed at the top without an
    // animation.
    if (pieceCount == 1) arcSettings.StartAngle = Top;
    _collectionLayout->SetValues(arcSettings);
    // Must come before the early return, or a tween from an earlier result could turn a single
    // piece away from the top.
    _piecesTween.Kill();
    if (pieceCount == 1) return;
    _piecesTween = AnimateFrom(arcSettings.StartAngle, Top, Seconds,
                               [this](float angle) { _collectionLayout->SetStartAngle(angle); })
                       .BoundTo(*this)
                       .Delayed(DelaySeconds)
                       .Eased(Ease::OutExpo);
}

// Picks one of the sequences for this outcome at random. If there are none, the figure goes on
// with what it is playing.
void LevelResultWindow::AnimatePelko() {
    const auto& options = IsSuccess() ? _successSequenceOptions : _failSequenceOptions;
    if (options.empty()) return;
    int chosenIndex = Random::Visual().Range(0, static_cast<int>(options.size()));
    const std::vector<std::string>& clips = options[static_cast<std::size_t>(chosenIndex)].Entries;
    // Removes what an earlier result queued, since its looping last clip belongs to another
    // sequence.
    _pelko->Clear(0);
    // Only the last clip loops, and only the first waits for `_dogAnimationDelay`. A sequence with
    // one clip does both.
    for (std::size_t i = 0; i < clips.size(); ++i)
        _pelko->Queue(0, clips[i], i + 1 == clips.size(), i == 0 ? _dogAnimationDelay : 0);
}

void LevelResultWindow::SetupButtons() {
    // SetButtonVisible animates a button just when it turns from inactive to active, so hiding
    // them here lets them grow again for the new result.
    for (const Ref<AdvancedButtonWrapper>& button : {_mapButton, _restartButton, _adsButton})
        button->Object().SetActive(false);
    ShowMapGlyph();
    using enum ExtraRewardEnum;
    ExtraRewardEnum position = _model->ExtraRewardState.Value();
    SceneObject& adsButton = _adsButton->Object();
    // The first or last place among the siblings puts the button at that end of the row. Other
    // states leave its place unchanged.
    if (position == Left || position == AB_Left) adsButton.SetSiblingIndex(0);
    if (position == Right || position == AB_Right)
        adsButton.SetSiblingIndex(adsButton.Parent()->ChildCount() - 1);
}

// The map button is offered after both outcomes, the restart button just after a loss, and the ads
// button as long as its state isn't a disabled one.
void LevelResultWindow::SetButtonsVisible(bool isVisible) {
    SetButtonVisible(_restartButton->Object(), isVisible && !IsSuccess());
    SetButtonVisible(_adsButton->Object(), isVisible && !IsDisabled(_model->ExtraRewardState.Value()));
    SetButtonVisible(_mapButton->Object(), isVisible);
}

void LevelResultWindow::SetButtonVisible(const Ref<SceneObject>& button, bool isVisible) {
    constexpr double Seconds = 0.1;
    // Without this check, a repeated call would make a visible button shrink to nothing and grow
    // again.
    if (isVisible == button->IsActiveSelf()) return;
    button->SetActive(isVisible);
    if (!isVisible) return;
    // A tween that is still running would overwrite the scale of zero set next.
    KillTweens(*button);
    button->SetLocalScale({0, 0});
    ScaleTo(*button, 1, Seconds).Detach();
}

// The window closes only once the model reports that the restart was paid for. Otherwise it stays
// open and the player can still choose the map.
void LevelResultWindow::Restart() {
    _model->Restart.Execute()
        .Subscribe([this](bool isPaid) {
            if (isPaid) Contract->Close();
        })
        .AddTo(UntilDestroyed);
}

bool LevelResultWindow::IsAdsButtonSelected() const {
    return GetWorld().System<FocusSystem>().Selected() == &_adsButton->Button();
}

// Mirrors ProcessSystemInput and must change together with it. After a loss Ok restarts, so Cancel
// leads to the map. After a win it is Ok, unless the ads button is selected and takes Ok for
// itself.
void LevelResultWindow::ShowMapGlyph() {
    using enum ExtendedSystemInputEnum;
    if (_mapGlyph) _mapGlyph->SetAction(!IsSuccess() ? Cancel : IsAdsButtonSelected() ? None : Ok);
}

// The order of the checks matters. After a loss Ok restarts whichever button is selected; after a
// win it presses the ads button if that is selected and otherwise leads to the map. Going back
// leads to the map in both cases, and the remaining commands move the focus.
void LevelResultWindow::ProcessSystemInput(SystemInputEnum command) {
    bool isOk = command == SystemInputEnum::Ok;
    if (isOk && !IsSuccess())
        _restartCommand.Execute();
    else if (isOk && IsAdsButtonSelected())
        HandleFocusInput(command);
    else if (isOk || IsBack(command))
        _mapCommand.Execute();
    else
        HandleFocusInput(command);
}

}  // namespace Quarro
