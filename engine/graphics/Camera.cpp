/*
 * Keeps a camera listed in the render system while it is enabled, and builds the view for its
 * coordinate conversions from its fields and its object's position and rotation.
 */
#include "engine/graphics/Camera.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/graphics/Window.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

REGISTER_COMPONENT(Camera);

void Camera::Describe(Description<Camera>& fields) {
    fields.Add("OrthographicSize", &Camera::OrthographicSize)
        .Add("Viewport", &Camera::Viewport)
        .Add("Background", &Camera::Background)
        .Add("Sky", &Camera::Sky)
        .Add("Clears", &Camera::Clears)
        .Add("Depth", &Camera::Depth)
        .Add("LayerMask", &Camera::LayerMask);
}

void Camera::OnEnabled() { GetWorld().System<RenderSystem>().Add(*this); }

void Camera::OnDisabled() { GetWorld().System<RenderSystem>().Remove(*this); }

// The view is a snapshot, computed afresh by each call: a copy that is kept doesn't follow later
// moves of the camera.
CameraView Camera::View() const {
    CameraView view;
    view.Position = Object().Position().XY();
    view.Rotation = Object().Rotation();
    view.OrthographicSize = OrthographicSize;
    view.Viewport = Viewport;
    // A render target takes precedence over the window. With neither, `ScreenSize` keeps its
    // default of 1280 by 720, so that conversions still have a screen to work with.
    if (Target) {
        view.ScreenSize = {static_cast<float>(Target->Width()), static_cast<float>(Target->Height())};
    } else if (Window* window = Window::Current()) {
        view.ScreenSize = Vector2(window->Size().Value());
    }
    return view;
}

}  // namespace Engine
