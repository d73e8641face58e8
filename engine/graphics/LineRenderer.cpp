/*
 * Passes its points and style to `DrawLine`, with the object's matrix to place them in the world
 * and its colour as the tint.
 */
#include "engine/graphics/LineRenderer.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(LineRenderer);

void LineRenderer::Describe(Description<LineRenderer>& fields) {
    fields.Include<Drawable>().Add("Points", &LineRenderer::Points).Add("Style", &LineRenderer::Style);
}

void LineRenderer::Draw(const DrawPass& pass) {
    DrawLine(pass.Queue, LookIn(pass), Points, Style, Object().ToWorld(), Color);
}

}  // namespace Engine
