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

// Detects when a finger is held on an object, instead of tapping or dragging. One per editor scene.
class WorldLongPressTimer {
public:
    // In seconds: progress starts at `Min`, and the press succeeds at `Max`.
    static constexpr float Min = 0.05f;
    static constexpr float Max = 0.75f;

    void Construct(CWorldTouch& touch, CScreenTouch& screen, EditorModel& editor, ObjectEditorModel& objects);

    // How much of the press is complete, up to 1. Stays 0 while nothing is held; negative until `Min`.
    Property<float> Progress;
    // Both carry the touch that started the press.
    Subject<WorldTouch> Started;
    Subject<WorldTouch> Success;

private:
    void Start(const WorldTouch& touch);
    void Stop();

    Subscription _running;
    Disposables _disposables;
};

}  // namespace Quarro
