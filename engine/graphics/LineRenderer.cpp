#include "engine/graphics/LineRenderer.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(LineRenderer);

void LineRenderer::Draw(const DrawPass& pass) {
    DrawLine(pass.Queue, LookIn(pass), Points, Style, Object().ToWorld(), Color);
}

}  // namespace Engine
