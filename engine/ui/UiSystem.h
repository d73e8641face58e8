#pragma once

#include "engine/flow/Disposables.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/scene/World.h"

#include <vector>

namespace Engine {

class Camera;
class Canvas;
class UiGraphic;

// Draws all canvases, lowest first, and keeps their layout up to date.
class UiSystem : public WorldSystem {
public:
    explicit UiSystem(World& world);

    void Add(Canvas& canvas);
    void Remove(Canvas& canvas);
    // All active canvases, lowest first.
    const std::vector<Canvas*>& Canvases();

    // Returns the topmost graphic that catches pointers at a point of the screen, in pixels from the lower
    // left corner; null if there is none. Ignores objects whose layer isn't in `layerMask`.
    UiGraphic* GraphicAt(Vector2 screenPoint, std::uint32_t layerMask = ~0u);

    // Call this when an object wants a different size. The layout groups on and around it are arranged again
    // before the next frame is drawn, or at once by `UpdateLayout`.
    void InvalidateLayout(SceneObject& object);
    void UpdateLayout();

private:
    // Draws the canvases that are part of this camera's image; null means those over all cameras.
    void Draw(const Camera* camera);

    Disposables _disposables;
    std::vector<Canvas*> _canvases;
    std::vector<Ref<SceneObject>> _changedObjects;
    std::vector<SceneObject*> _objectsToArrange;
    RenderQueue _queue;
    bool _isLayingOut = false;
};

}  // namespace Engine
