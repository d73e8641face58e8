#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/input/touch/ScreenTouch.h"

namespace Quarro {

class CScreenTouch;
class CWorldTouch;
class EditorModel;
class ObjectEditorModel;

// Detects a long press: a finger held on an object without dragging. Each editor scene has one timer.
class WorldLongPressTimer {
public:
    // In seconds after the finger goes down: progress starts at `Min`, and the press succeeds at `Max`.
    static constexpr float Min = 0.05f;
    static constexpr float Max = 0.75f;

    void Construct(CWorldTouch& touch, CScreenTouch& screen, EditorModel& editor, ObjectEditorModel& objects);

    // Rises from 0 at `Min` to 1 at `Max`, and may end slightly above 1. Negative before `Min`; 0 while no
    // object is held.
    Property<float> Progress;
    // Both carry the touch that started the press.
    Subject<WorldTouch> Started;
    Subject<WorldTouch> Success;

private:
    void Start(const WorldTouch& touch);
    void Stop();

    Subscription _frameSubscription;
    Disposables _disposables;
};

}  // namespace Quarro
