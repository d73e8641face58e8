/*
 * Runs the window around the toy carousel: it waits for the toolset, wires the scroll view to the
 * scene model and only then opens. The toy selected in the carousel goes into the model, whose
 * selection decides which collection data the window follows. Changes of that data reach
 * ShowCollection, which updates the texts at once or, for a toy finished while on screen, after a
 * delay. Uncovering a piece goes out as the model's Reveal command and comes back as new data.
 */
#include "game/economy/toys/CollectionsUiWindow.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLabel.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/audio/AudioDirector.h"
#include "game/audio/IAudio.h"
#include "game/content/items/CollectableItem.h"
#include "game/economy/toys/CollectionsScene.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TextPalette.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CollectionsUiWindow);

void CollectionsUiWindow::Describe(Description<CollectionsUiWindow>& fields) {
    fields.Include<CarouselWindow>()
        .Add("PieceSounds", &CollectionsUiWindow::_pieceSounds)
        .Add("WholeSound", &CollectionsUiWindow::_wholeSound)
        .Require("ScrollView", &CollectionsUiWindow::_scrollView)
        .Require("RevealedUi", &CollectionsUiWindow::_finishedToyUi)
        .Require("UnrevealedUi", &CollectionsUiWindow::_unfinishedToyUi)
        .Require("Progress", &CollectionsUiWindow::_progress)
        .Require("CollectionTitle", &CollectionsUiWindow::_collectionTitle)
        .Require("CollectionDesc", &CollectionsUiWindow::_collectionDesc);
}

void CollectionsUiWindow::Construct(CollectionsSceneModel& model, ICollectionsToolsetProvider& collections) {
    _model = &model;
    UntilDestroyed.Run(Bind(collections.GetToolsetAsync()), "showing the old toys");
}

Task<> CollectionsUiWindow::Bind(Promise<ICollectionsToolset*> collections) {
    _toolset = co_await collections;
    _scrollView->Configure(*_toolset);
    BindCarousel(*_scrollView);
    BindTo(_model->Exit, *CloseButton).AddTo(UntilDestroyed);
    _scrollView->RequestRevealElement
        .Subscribe([this](const std::string& item) {
            _model->Reveal.Execute(item);
            PlayPieceSound();
        })
        .AddTo(UntilDestroyed);
    (_scrollView->SelectedItem() | WhereNotNull())
        .Subscribe([this](const std::shared_ptr<const CollectionItem>* item) {
            _model->SelectedCollection.Set(*item);
        })
        .AddTo(UntilDestroyed);
    (_model->SelectedCollection | WhereNotNull() |
     Select([this](const std::shared_ptr<const CollectionItem>& collection) {
         // Follows only the selected toy: SwitchLatest ends the subscription to the earlier toy's
         // data, so late changes there can't overwrite the texts.
         return _toolset->ObserveCollectionData(*collection).AsStream();
     }) |
     SwitchLatest())
        .Subscribe(
            [this](const CollectionData& data) { ShowCollection(*_model->SelectedCollection.Value(), data); })
        .AddTo(UntilDestroyed);
    Contract->Open();
}

void CollectionsUiWindow::PlayPieceSound() {
    std::shared_ptr<AudioClip> sound;
    // The counter keeps running across toys, and the remainder wraps it: with three sounds, the
    // indices go 0, 1, 2, 0. If the list is empty, a null clip is passed on.
    if (!_pieceSounds.empty()) sound = _pieceSounds[_nextPieceSound++ % _pieceSounds.size()];
    Audio().PlayUiOneShot(AudioUiEventEnum::ButtonClick, sound);
}

void CollectionsUiWindow::ShowCollection(const CollectionItem& collection, const CollectionData& data) {
    bool isAnotherToy = std::exchange(_shownCollectionId, collection.ResourceId) != collection.ResourceId;
    // New data or another selection cancels a celebration that is still waiting, so it can't show
    // its name over a different toy.
    _celebration.Clear();
    // A toy that is already whole when it is selected shows its name at once, without a
    // celebration.
    if (isAnotherToy || !data.IsFullyRevealed()) return UpdateCollectionInfo(collection, data, false);
    // If whole data arrives again during the wait, the flag is still false and the celebration
    // starts over. Once the name is shown, it doesn't repeat.
    if (!_isFinishedToyUiShown)
        _celebration.Run(Celebrate(_model->SelectedCollection.Value(), data),
                         "showing the name of a finished toy");
}

Task<> CollectionsUiWindow::Celebrate(std::shared_ptr<const CollectionItem> collection, CollectionData data) {
    // The sound comes after 1.2 s and the name after 1.5 s. These times are fixed, while the
    // pauses in CollectionAssemblyView::AnimateAssembling depend on the number of slots: four
    // slots take 0.2 + 4 * 0.2 + 0.2 = 1.2 s before the pulse.
    constexpr double SecondsUntilWhole = 1.2, SecondsUntilName = 0.3;
    co_await Delay(SecondsUntilWhole, TimeKind::Real);
    Sounds->Model().Event.Next(AudioEventEnum::Collect);
    Audio().PlayOneShot(_wholeSound, AudioChannelEnum::UI);
    co_await Delay(SecondsUntilName, TimeKind::Real);
    UpdateCollectionInfo(*collection, data, true);
}

// Scales a view up to full size, or down to nothing. With `isJustFinished`, the view first grows far beyond
// full size.
static void AnimateView(SceneObject& view, bool isVisible, bool isJustFinished) {
    constexpr double GrowSeconds = 0.15, FinishedGrowSeconds = 0.5, ShrinkSeconds = 0.1;
    constexpr float FinishedOvershoot = 4;
    KillTweens(view);
    view.SetActive(true);
    // Hiding only shrinks the view to zero; its object stays active.
    if (!isVisible) return ScaleTo(view, 0, ShrinkSeconds).Detach();
    view.SetLocalScale({0, 0});
    Tween growTween = ScaleTo(view, 1, isJustFinished ? FinishedGrowSeconds : GrowSeconds);
    if (isJustFinished) growTween.Eased(Ease::OutBack, FinishedOvershoot);
    std::move(growTween).Detach();
}

void CollectionsUiWindow::UpdateCollectionInfo(const CollectionItem& collection, const CollectionData& data,
                                               bool isJustFinished) {
    using Corvane::SDK::Localization::TranslationManager;
    using Utils::TextFormatting::PaletteTypeEnum;
    const bool isWhole = data.IsFullyRevealed();
    // Animates only when the state flips. Moving between two unfinished toys changes just the
    // progress text.
    if (std::exchange(_isFinishedToyUiShown, isWhole) != isWhole) {
        AnimateView(*_finishedToyUi, isWhole, isJustFinished);
        AnimateView(*_unfinishedToyUi, !isWhole, false);
    }
    if (isWhole) {
        _collectionTitle->SetText(TranslationManager::GetTranslation(collection.TranslationKey));
        _collectionDesc->SetText(TranslationManager::GetTranslation(collection.TranslationKeyDesc));
        return;
    }
    // Counts found pieces, covered or not: with five pieces, three found and one uncovered, the
    // numbers are 3 and 5.
    auto foundCount = std::ranges::count_if(
        collection.Elements, [this](const auto& element) { return _toolset->IsItemCollected(*element); });
    auto palette = Core::Databases::TextPaletteDatabase::GetItem(PaletteTypeEnum::DarkBackground);
    _progress->SetText(palette->Format("{0:Collected}/{1}", static_cast<int>(foundCount),
                                       static_cast<int>(collection.Elements.size())));
}

void CollectionsUiWindow::UseSelected() {
    // Does nothing while there is no selected view. Otherwise the request returns through
    // RequestRevealElement, so it plays a piece sound just as a tap does.
    if (const Ref<CollectionAssemblyView>& view = _scrollView->SelectedView().Value())
        view->RevealNextSlot.Execute();
}

}  // namespace Quarro
