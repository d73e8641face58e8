#pragma once

#include "engine/base/Color.h"
#include "engine/flow/Subject.h"
#include "engine/ui/PointerTarget.h"
#include "game/Namespaces.h"

namespace Engine {
class UiGraphic;
}

namespace Quarro {

class CamerasModel;

// A handle at a place in the world. Drawn, it only asks for another place; whoever has it puts it there.
class PointGizmo : public ComponentOf<PointGizmo, PointerTarget> {
public:
    static void Describe(Description<PointGizmo>& fields);
    PointGizmo() { Takes = TakesPress | TakesDrag; }

    void SetColor(const Color& color) const;
    void MoveToWorldPosition(Vector2 world, const CamerasModel& cameras);
    Vector2 WorldPosition() const { return _worldPosition; }

    Subject<Vector2> GizmoDragged;

    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;

private:
    // What is seen of it; fingers catch more.
    Ref<UiGraphic> _graphics;
    const CamerasModel* _cameras = nullptr;
    Vector2 _worldPosition;
    // From the finger to its place.
    Vector2 _way;
};

}  // namespace Quarro
