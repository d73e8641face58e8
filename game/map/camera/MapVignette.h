#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/VirtualCamera.h"
#include "game/Namespaces.h"

namespace Quarro {

// Darkens the edges of the view. The bright middle is on the object that the camera follows, which may be off
// the view's centre (see `VirtualCamera::Offset`).
class MapVignette : public ComponentOf<MapVignette> {
public:
    static void Describe(Description<MapVignette>& fields);

    Ref<Engine::Camera> Camera;
    Ref<VirtualCamera> View;

    void OnStarted() override;

private:
    void FitToView();
};

}  // namespace Quarro
