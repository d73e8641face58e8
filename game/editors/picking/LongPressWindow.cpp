/*
 * Shows the progress of `WorldLongPressTimer` as a filling image at the touched point. `Started`
 * places the image once for each press, and `Progress` then fills it.
 */
#include "game/editors/picking/LongPressWindow.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/app/CamerasModel.h"
#include "game/editors/picking/WorldLongPressTimer.h"

namespace Quarro {

REGISTER_COMPONENT(LongPressWindow);

void LongPressWindow::Describe(Description<LongPressWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("TimerObject", &LongPressWindow::_timerObject)
        .Require("TimerImage", &LongPressWindow::_timerImage);
}

void LongPressWindow::Construct(WorldLongPressTimer& timer, CamerasModel& cameras) {
    timer.Progress
        .Subscribe([this](float progress) {
            // Hides the ring before `Min`, when progress is negative, and after `Stop`, which sets
            // it to exactly 0.
            _timerObject->SetActive(progress > 0 && progress < 1);
            _timerImage->FillAmount = progress;
        })
        .AddTo(UntilDestroyed);
    timer.Started
        .Subscribe([this, &cameras](const WorldTouch& touch) {
            _timerObject->SetPosition(Vector3(cameras.ScreenToUi(touch.Screen)));
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
