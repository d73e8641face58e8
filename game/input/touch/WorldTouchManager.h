#pragma once

#include "engine/scene/ComponentType.h"
#include "game/input/touch/CWorldTouch.h"

namespace Quarro {

class CScreenTouch;
class CamerasModel;

// Converts touches to world coordinates while there is a world camera.
class WorldTouchManager : public ComponentOf<WorldTouchManager> {
public:
    void Construct(CScreenTouch& screen, CamerasModel& cameras);

    // Returns this object's `CWorldTouch`, created on the first call.
    CWorldTouch& Model();

private:
    bool HasCamera() const;
    WorldTouch ToWorld(const ScreenTouch& touch) const;
    void Drag(const DragEvent& drag);
    void StopLongPress(const ScreenTouch& touch);

    CamerasModel* _cameras = nullptr;
    bool _isDraggingNow = false;
    bool _pointerDown = false;
    Held<CWorldTouch> _model;
};

}  // namespace Quarro
