/*
 * Runs the cameras from two signals of the world's loop. Before drawing, they are sorted by depth
 * and told that they are about to render. During drawing, each in turn fills the one shared queue
 * from the ungrouped scope, and the queue draws to that camera's target. Cameras are held as plain
 * pointers, so one must be removed before it is destroyed.
 */
#include "engine/graphics/RenderSystem.h"

#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/GlyphAtlas.h"
#include "engine/graphics/GraphicsContext.h"
#include "engine/graphics/SpriteDrawing.h"
#include "engine/scene/Loop.h"

#include <algorithm>
#include <limits>

namespace Engine {

RenderSystem::RenderSystem(World& world) {
    world.GetLoop().BeforeDraw.Subscribe([this] { PrepareCameras(); }).AddTo(_disposables);
    world.GetLoop().Draw.Subscribe([this] { Draw(); }).AddTo(_disposables);
}

void RenderSystem::Add(Camera& camera) { _cameras.push_back(&camera); }

void RenderSystem::Remove(Camera& camera) { std::erase(_cameras, &camera); }

static void DrawSky(const Camera& camera, RenderQueue& queue) {
    DrawOptions skyOptions;
    skyOptions.Material = camera.Sky.get();
    skyOptions.Order = std::numeric_limits<int>::min();
    std::span<Vertex> corners = queue.AddQuads(skyOptions, 1);
    constexpr Vector2 ViewportCorners[4] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    for (int i = 0; i < 4; ++i) {
        corners[i].Position = queue.View().ViewportToWorld(ViewportCorners[i]);
        // V is turned over: the lower left corner (0, 0) gets (0, 1), so V grows downwards.
        corners[i].Uv = {ViewportCorners[i].X, 1 - ViewportCorners[i].Y};
    }
}

bool RenderSystem::IsInView(const SceneObject& object, const Rect& area) const {
    return std::ranges::any_of(_cameras, [&](const Camera* camera) {
        return camera->LayerMask.Has(object.Layer()) &&
               IsVisible(camera->View().WorldRect(), area, object.LocalToWorld());
    });
}

void RenderSystem::PrepareCameras() {
    // An insertion sort, as there are few cameras, nearly always in order already.
    for (std::size_t i = 1; i < _cameras.size(); ++i) {
        // The strict comparison keeps cameras of equal depth in the order they already had.
        for (std::size_t j = i; j > 0 && _cameras[j]->Depth < _cameras[j - 1]->Depth; --j) {
            std::swap(_cameras[j], _cameras[j - 1]);
        }
    }
    for (std::size_t i = 0; i < _cameras.size(); ++i) _cameras[i]->AboutToRender.Next();
}

void RenderSystem::Draw() {
    _drawCallCount = _drawnItemCount = 0;
    GlyphAtlas::Shared().ClearIfFull();
    if (ArtRenderer* artRenderer = ArtRenderer::Current()) artRenderer->BeginFrame();
    // An index stays usable if a `CameraDrawn` handler adds a camera, whereas `push_back` could
    // invalidate an iterator.
    for (std::size_t i = 0; i < _cameras.size(); ++i) Draw(*_cameras[i]);
}

void RenderSystem::Draw(Camera& camera) {
    // Without a graphics context nothing is queued, the counts stay 0 and `CameraDrawn` isn't
    // sent.
    if (!GraphicsContext::Current()) return;
    _queue.Begin(camera.View());
    // Start with an empty mask, so that drawings that are only visible inside a mask stay hidden if the world
    // has no masks.
    _ungroupedScope.Draw({_queue, camera.LayerMask.Bits, _queue.AddMask()});
    if (camera.Sky) DrawSky(camera, _queue);
    if (camera.Clears) _queue.SetBackground(camera.Background);
    _queue.Draw(camera.Target.get());
    _drawCallCount += _queue.DrawCallCount();
    _drawnItemCount += _queue.DrawnItemCount();
    CameraDrawn.Next(&camera);
}

}  // namespace Engine
