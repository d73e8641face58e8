#pragma once

#include "engine/animation/Tween.h"
#include "engine/data/AssetField.h"
#include "game/level/rewards/LevelResult.h"
#include "game/ui/windows/UiCanvas.h"

#include <vector>

namespace Engine {
class Figure;
class Template;
class UiImage;
}  // namespace Engine

namespace Quarro {

class AdvancedButtonWrapper;
class AudioDirector;
class CollectionView;
class ControlGlyphHint;
class GoldRewardView;
class LevelUiModel;
class LootUnpackingView;
class OptionalPriceTag;
class RadialLayoutGroup;
class UiEventsModel;

// Shows how a level ended. After a win, Pelko cheers, his loot flies out of its bag, and stars light up. Then
// the player can return to the map. After a loss, the player can return to the map or restart the level.
//
// The window doesn't open for losses while `FeatureSetUtils::IsAutoRestart` is true, since the level then
// restarts by itself.
class LevelResultWindow : public ComponentOf<LevelResultWindow, UiCanvas> {
public:
    // Clips that the figure plays one after another; the last one loops.
    struct AnimationSequence {
        static void Describe(Description<AnimationSequence>& fields);
        std::vector<std::string> Entries;
    };
    static void Describe(Description<LevelResultWindow>& fields);
    void Construct(LevelUiModel& uiModel, UiEventsModel& eventsModel);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    using Result = std::shared_ptr<const LevelResult>;

    bool IsSuccess() const { return _result && _result->Result == LevelResultEnum::Success; }
    Task<> LoadWorldArt();
    void BindButtons();
    void BindLootAndSounds();
    void ShowResult(const Result& result);
    void ShowLoot(const DropState& drops);
    void AnimateRays();
    void ShowCollection(const DropState& drops);
    void RotatePiecesIntoPlace(std::size_t pieceCount);
    void AnimatePelko();
    void SetupButtons();
    void SetButtonsVisible(bool isVisible);
    void SetButtonVisible(const Ref<SceneObject>& button, bool isVisible);
    void PlayStarSound(int star) const;
    void PlayGoldSound();
    void Restart();
    // Whether `_adsButton`, which offers more gold for watching a video, is selected. If so, Ok presses it.
    bool IsAdsButtonSelected() const;
    void ShowMapGlyph();

    Ref<AdvancedButtonWrapper> _mapButton;
    Ref<AdvancedButtonWrapper> _restartButton;
    Ref<AdvancedButtonWrapper> _adsButton;
    Ref<AdvancedButtonWrapper> _skipLootButton;
    // Shows the button or key that leads to the map. Optional.
    Ref<ControlGlyphHint> _mapGlyph;
    Ref<OptionalPriceTag> _restartPrice;
    std::vector<Ref<SceneObject>> _successViews;
    std::vector<Ref<SceneObject>> _failViews;
    // Decorations that depend on the level's world. Each list has one template per world, in the order of
    // `WorldsDatabase`. The matching one is placed in the list's container.
    Ref<SceneObject> _successTopUiContainer;
    Ref<SceneObject> _successBottomUiContainer;
    std::vector<AssetRef<Template>> _successTopUiPerWorld;
    std::vector<AssetRef<Template>> _successBottomUiPerWorld;
    Ref<GoldRewardView> _rewardView;
    Ref<CollectionView> _collectionView;
    // Arranges the pieces on an arc. Optional.
    Ref<RadialLayoutGroup> _collectionLayout;
    Ref<LootUnpackingView> _lootView;
    // Rays that turn slowly behind Pelko and the panel. Optional.
    Ref<UiImage> _rays;
    Ref<Figure> _pelko;
    Ref<AudioDirector> _dogAudio;
    float _dogAnimationDelay = 0;
    std::vector<AnimationSequence> _successSequenceOptions;
    std::vector<AnimationSequence> _failSequenceOptions;
    std::vector<std::shared_ptr<AudioClip>> _starSounds;
    // Two sounds for each step of the progress bar, with rising pitch.
    std::vector<std::shared_ptr<AudioClip>> _goldExtractionSounds;
    std::shared_ptr<AudioClip> _objectCollectionSound;

    LevelUiModel* _model = nullptr;
    UiEventsModel* _uiEvents = nullptr;
    Result _result;
    Property<bool> _isOpen;
    bool _useSecondSound = false;
    Command<> _mapCommand{_isOpen.AsReadOnly()};
    Command<> _adsCommand{_isOpen.AsReadOnly()};
    Command<> _restartCommand{_isOpen.AsReadOnly()};
    Property<float> _lootSpeed{1};
    Tween _raysTurnTween;
    Tween _raysSwellTween;
    Tween _piecesTween;
    Subscription _unpackingSubscription;
};

}  // namespace Quarro
