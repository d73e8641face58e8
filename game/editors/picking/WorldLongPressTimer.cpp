/*
 * Times a finger that is held on an object. A press starts a count that runs every frame and ends
 * in `Success`, unless `Stop` is called first because the press ended or a second finger came
 * down.
 */
#include "game/editors/picking/WorldLongPressTimer.h"

#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "game/editors/EditorModel.h"
#include "game/editors/objects/ObjectEditorModel.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/input/touch/CWorldTouch.h"

namespace Quarro {

void WorldLongPressTimer::Construct(CWorldTouch& touch, CScreenTouch& screen, EditorModel& editor,
                                    ObjectEditorModel& objects) {
    touch.OnStartLongPress
        .Subscribe([this, &editor, &objects](const WorldTouch& press) {
            bool isOnObject = !objects.GetObjectsInCell(objects.GetCell(press.World)).empty();
            if (editor.CanPick.Value() && isOnObject) Start(press);
        })
        .AddTo(_disposables);
    touch.OnStopLongPress.Subscribe([this] { Stop(); }).AddTo(_disposables);
    // Two fingers move the camera instead.
    screen.StartMultitouch.Subscribe([this] { Stop(); }).AddTo(_disposables);
}

void WorldLongPressTimer::Start(const WorldTouch& touch) {
    // Sent before the first progress, so that listeners know the place of the press by then.
    Started.Next(touch);
    _frameSubscription = EveryFrame().Subscribe([this, touch, seconds = 0.0f]() mutable {
        seconds += Clocks::Current().Delta();
        // For example, 0.4 seconds give (0.4 - 0.05) / (0.75 - 0.05) = 0.5.
        float progress = (seconds - Min) / (Max - Min);
        Progress.Set(progress);
        if (progress < 1) return;
        // `Stop` disposes the subscription that holds this lambda, so the captured touch is copied
        // first.
        WorldTouch heldTouch = touch;
        Stop();
        Success.Next(heldTouch);
    });
}

void WorldLongPressTimer::Stop() {
    _frameSubscription.Dispose();
    Progress.Set(0);
}

}  // namespace Quarro
