#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Command.h"
#include "engine/graphics/Sprite.h"
#include "engine/ui/UiElement.h"
#include "game/meta/achievements/AchievementProgressModel.h"

#include <vector>

namespace Engine {
class UiImage;
}
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class AchievementManager;
class AdvancedButtonWrapper;
class ProgressBar;
class SelectableListEntry;
struct AchievementGroupItem;
struct AchievementItem;

// A group of achievements in the achievements window. Shows the first achievement whose reward hasn't been
// collected, and a medal for the earlier ones. Once the player collects that reward, the entry folds up and
// shows the next achievement, if there is one.
class AchievementUiEntry : public ComponentOf<AchievementUiEntry, UiElement> {
public:
    static constexpr double ScaleInDuration = 0.3;
    static constexpr double ScaleOutDuration = 0.3;
    static constexpr double WaitOnCompletionDuration = 0.1;
    static constexpr float LevelChangeScale = 1.1f;
    static constexpr float LevelChangeRotation = 10;

    static void Describe(Description<AchievementUiEntry>& fields);

    // Shows this group from now on. All arguments must outlive the entry.
    void Configure(const AchievementGroupItem& group, AchievementManager& manager,
                   IAchievementProgress& progress);
    // Returns the index of the first achievement in the group whose reward hasn't been collected. If there is
    // none, returns the index of the last achievement.
    static int GetAchievementLevel(const AchievementGroupItem& group, IAchievementProgress& progress);
    // Updates which achievement is shown, and translates its texts into the current language.
    Command<> Refresh;

    void OnStarted() override;

private:
    using Text = Ref<Corvane::SDK::Localization::FontLocalization>;

    const AchievementItem& ShownAchievement() const;
    void ShowTexts();
    void FollowProgress();
    void SetMedalUi(int level, AchievementStateEnum state);
    void AnimateLevelChange();

    Ref<SceneObject> _animatedContainer;
    Ref<ProgressBar> _progressBar;
    Text _title;
    Text _description;
    Text _counter;
    Text _reward;
    Ref<UiImage> _icon;
    Ref<UiImage> _medal;
    Ref<UiImage> _completeIcon;
    // Collects the reward. Hidden once that is done.
    Ref<AdvancedButtonWrapper> _button;
    // Makes the whole entry selectable by keys, since the button comes and goes.
    Ref<SelectableListEntry> _listEntry;
    // The sprites for one medal, for two, and so on. The last one is for all medals.
    std::vector<std::shared_ptr<Sprite>> _medalSprites;
    // The entry's own canvas, so that it is drawn over its neighbours while it is animated.
    Ref<Canvas> _canvas;

    const AchievementGroupItem* _group = nullptr;
    AchievementManager* _manager = nullptr;
    // The index of the shown achievement in its group, and its state.
    Property<int> _level;
    Property<AchievementStateEnum> _state;
    Property<bool> _isAnimating;
    Property<bool> _canCollect;
    Command<> _collectCommand{_canCollect.AsReadOnly()};
    Tween _levelChangeSequence;
    Subscription _progress;
    Disposables _disposables;
};

}  // namespace Quarro
