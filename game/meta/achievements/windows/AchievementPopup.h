#pragma once

#include "engine/flow/Task.h"
#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/ui/windows/UiCanvas.h"

namespace Engine {
class UiImage;
}
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class ShutterModel;

namespace Scenes {
class SceneModel;
}

// Announces new achievements one after another, for a moment each. Shown in levels, on the map and on the
// home screen, but never over another window, whose title it would cover.
class AchievementPopup : public ComponentOf<AchievementPopup, UiCanvas> {
public:
    // How long each announcement stays on the screen, and the pause after it, in seconds.
    static constexpr double ShowDuration = 3;
    static constexpr double MinInterval = 1;

    static void Describe(Description<AchievementPopup>& fields);
    void Construct(AchievementsUiPromise& model, Scenes::SceneModel& scene, ShutterModel& shutters);

private:
    Task<> Bind(AchievementsUiPromise model);
    // Shows the popup until the player has had time to read it, then waits for `MinInterval`.
    Task<> ShowWithDelay(std::string id);
    // Shows the popup as soon as nothing else covers the screen. Returns false if something covered the popup
    // before the player could read it.
    Task<bool> ShowAsync(std::string id);

    Ref<Corvane::SDK::Localization::FontLocalization> _titleText;
    Ref<UiImage> _icon;
    AchievementsUiModel* _model = nullptr;
    ReadOnlyProperty<bool> _isScreenFree{false};
};

}  // namespace Quarro
