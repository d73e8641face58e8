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
    // Lowest first.
    const std::vector<Canvas*>& Canvases();

    // The topmost graphic at a point of the screen, in pixels from the lower left corner, among those whose
    // objects are on one of these layers.
    UiGraphic* GraphicAt(Vector2 screenPoint, std::uint32_t layerMask = ~0u);

    // Something in or around this object wants another size: the groups above it are arranged anew before
    // the next picture, or by `LayOut`.
    void ChangeLayout(SceneObject& object);
    void LayOut();

private:
    // The canvases that are a part of this camera's picture; null are those over all.
    void Draw(const Camera* camera);

    Disposables _disposables;
    std::vector<Canvas*> _canvases;
    std::vector<Ref<SceneObject>> _changed;
    std::vector<SceneObject*> _arranging;
    RenderQueue _queue;
    bool _isLayingOut = false;
};

}  // namespace Engine
