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

// Draws what it sees into the window or a render target.
class Camera : public ComponentOf<Camera> {
public:
    static void Describe(Description<Camera>& fields);

    // Half the height of the view, in units.
    float OrthographicSize = 5;
    // The part of the screen it fills, from 0 to 1.
    Rect Viewport{0, 0, 1, 1};
    // The colour behind everything; used only if `Clears` is true.
    Color Background = Color::Black();
    // Fills the view behind everything. Its shader gets coordinates from (0, 0) upper left to (1, 1) lower
    // right.
    std::shared_ptr<const Material> Sky;
    // If false, it draws over what is already there.
    bool Clears = true;
    // Cameras of a higher depth draw later.
    float Depth = 0;
    // One bit for each object layer that it sees.
    Engine::LayerMask LayerMask = ~0u;
    // Null means the window.
    std::shared_ptr<RenderTarget> Target;

    // What it sees now, and the conversions between world, viewport and screen.
    CameraView View() const;

    // Sent right before drawing: the last chance to move it, or anything it sees.
    Subject<> AboutToRender;

    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace Engine
