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

// Tells of each new feat for a moment, one after the other. Over levels and the map, but never over a window,
// whose name it would hide.
class AchievementPopup : public ComponentOf<AchievementPopup, UiCanvas> {
public:
    static constexpr double ShowDuration = 3;
    static constexpr double MinInterval = 1;

    static void Describe(Description<AchievementPopup>& fields);
    void Construct(AchievementsUiPromise& model, Scenes::SceneModel& scene, ShutterModel& shutters);

private:
    Task<> Bind(AchievementsUiPromise model);
    Task<> ShowWithDelay(std::string id);
    // When the screen is free. False if something came over it before the player can have read it.
    Task<bool> ShowAsync(std::string id);

    Ref<Corvane::SDK::Localization::FontLocalization> _titleText;
    Ref<UiImage> _icon;
    AchievementsUiModel* _model = nullptr;
    ReadOnlyProperty<bool> _isFree{false};
};

}  // namespace Quarro
