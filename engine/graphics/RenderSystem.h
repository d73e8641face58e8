#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Subject.h"
#include "engine/graphics/SortingScope.h"
#include "engine/scene/World.h"

#include <vector>

namespace Engine {

class Camera;

// Makes each camera draw the world, once per frame.
class RenderSystem : public WorldSystem {
public:
    explicit RenderSystem(World& world);

    // Everything that is in no `SortingGroup` or `SortingRoot`.
    SortingScope& UngroupedScope() { return _ungroupedScope; }
    void Add(Camera& camera);
    void Remove(Camera& camera);

    // Whether a rectangle in an object's own coordinates is in the view of any camera, even if something
    // hides it. Also works without a graphics card.
    bool IsInView(const SceneObject& object, const Rect& area) const;

    // Sent after each camera has drawn, before the next one begins: for drawing on top of its view.
    Subject<Camera*> CameraDrawn;

    // The number of draw calls in the last frame, and the number of items drawn, for all cameras together.
    int DrawCallCount() const { return _drawCallCount; }
    int DrawnItemCount() const { return _drawnItemCount; }

private:
    void PrepareCameras();
    void Draw();
    void Draw(Camera& camera);

    Disposables _disposables;
    SortingScope _ungroupedScope;
    std::vector<Camera*> _cameras;
    RenderQueue _queue;
    int _drawCallCount = 0;
    int _drawnItemCount = 0;
};

}  // namespace Engine
