#pragma once

#include "engine/data/Description.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

class SortingScope;

// Passed to each `Sortable` when it is drawn.
struct DrawPass {
    RenderQueue& Queue;
    // One bit for each layer that the camera sees.
    std::uint32_t LayerMask = ~0u;
    // A number from `RenderQueue::AddMask`: all sprite masks that affect the drawing, combined into one.
    int Mask = 0;
    // A mask that clips everything, even drawings that ignore sprite masks; 0 is none.
    int ClipMask = 0;
};

// Base of everything that is drawn in the world: sprites, meshes, texts, particles and masks. Graphics on
// canvases derive from `UiGraphic` instead. Each `Sortable` is listed in a `SortingScope`, so that drawing
// needn't search the scene.
class Sortable : public ComponentOf<Sortable> {
public:
    static void Describe(Description<Sortable>& fields);

    // Higher orders cover lower ones; within one order, a smaller z covers a greater one.
    int SortingOrder = 0;

    virtual void Draw(const DrawPass& pass) = 0;

    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;
    // Moves this to the `SortingScope` that its object is in now.
    void UpdateScope();

protected:
    // Only call this in the constructor, as a `SortingScope` lists masks separately.
    void MarkAsMask() { _isMask = true; }

private:
    friend class SortingScope;

    SortingScope* _scope = nullptr;
    std::size_t _index = 0;
    bool _isMask = false;
};

}  // namespace Engine
