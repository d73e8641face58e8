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

// Tells a finger that is held on an object from one that taps or draws. One for each editor's scene.
class WorldLongPressTimer {
public:
    // Seconds: what is shorter is none, and may become one only where there are objects to pick.
    static constexpr float Min = 0.05f;
    static constexpr float Max = 0.75f;

    void Construct(CWorldTouch& touch, CScreenTouch& screen, EditorModel& editor, ObjectEditorModel& objects);

    // How much of the time is over, up to 1; 0 while nothing is held, and less in its first moment.
    Property<float> Progress;
    // Both with the touch that began it.
    Subject<WorldTouch> Started;
    Subject<WorldTouch> Success;

private:
    void Start(const WorldTouch& touch);
    void Stop();

    Subscription _running;
    Disposables _disposables;
};

}  // namespace Quarro
