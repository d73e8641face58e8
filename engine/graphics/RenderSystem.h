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
    SortingScope& Ungrouped() { return _ungrouped; }
    void Add(Camera& camera);
    void Remove(Camera& camera);

    // Whether a rectangle in an object's own coordinates is in the view of any camera, even if something
    // hides it. Also works without a graphics card.
    bool IsInView(const SceneObject& object, const Rect& area) const;

    // Sent after each camera has drawn, before the next one begins: for drawing on top of its view.
    Subject<Camera*> CameraDrawn;

    // The number of draw calls in the last frame, and of items drawn, for all cameras together.
    int DrawCalls() const { return _drawCalls; }
    int DrawnItems() const { return _drawnItems; }

private:
    void PrepareCameras();
    void Draw();
    void Draw(Camera& camera);

    Disposables _disposables;
    SortingScope _ungrouped;
    std::vector<Camera*> _cameras;
    RenderQueue _queue;
    int _drawCalls = 0;
    int _drawnItems = 0;
};

}  // namespace Engine
