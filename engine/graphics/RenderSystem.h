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

    // Everything that is in no sorting group.
    SortingScope& Outside() { return _outside; }
    void Add(Camera& camera);
    void Remove(Camera& camera);

    // Whether this part of an object is within a camera's view, even if it is behind others. Works even if
    // nothing is drawn.
    bool IsInView(const SceneObject& object, const Rect& place) const;

    // Sent after each camera has drawn, before the next one begins: for drawing over its picture.
    Subject<Camera*> CameraDrawn;

    // In the last frame.
    int DrawCalls() const { return _drawCalls; }
    int Drawings() const { return _drawings; }

private:
    void PrepareCameras();
    void Draw();
    void Draw(Camera& camera);

    Disposables _disposables;
    SortingScope _outside;
    std::vector<Camera*> _cameras;
    RenderQueue _queue;
    int _drawCalls = 0;
    int _drawings = 0;
};

}  // namespace Engine
