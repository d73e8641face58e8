#pragma once

#include "engine/base/Color.h"
#include "engine/data/Description.h"
#include "engine/flow/Subject.h"
#include "engine/graphics/CameraView.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/LayerMask.h"

#include <memory>

namespace Engine {

class Material;
class RenderTarget;

// Draws its view of the world into the window or a render target.
class Camera : public ComponentOf<Camera> {
public:
    static void Describe(Description<Camera>& fields);

    // Half the height of the view, in units.
    float OrthographicSize = 5;
    // The part of the screen that the view fills, from (0, 0) lower left to (1, 1) upper right.
    Rect Viewport{0, 0, 1, 1};
    // The colour behind everything; used only if `Clears` is true.
    Color Background = Color::Black();
    // Fills the view behind everything else. The shader's `uv` goes from (0, 0) upper left to (1, 1) lower
    // right.
    std::shared_ptr<const Material> Sky;
    // If false, the camera draws over what is already there.
    bool Clears = true;
    // Cameras of a higher depth draw later.
    float Depth = 0;
    // One bit for each object layer that the camera sees.
    Engine::LayerMask LayerMask = ~0u;
    // Null means the window.
    std::shared_ptr<RenderTarget> Target;

    // Returns the current view, which converts between world, viewport and screen.
    CameraView View() const;

    // Sent right before drawing: the last chance to move the camera, or anything it sees.
    Subject<> AboutToRender;

    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace Engine
