/*
 * Turns a render queue into OpenGL calls. `Draw` uploads the vertices and indices, works out the
 * viewport and projection for the target, then walks the batches in order. On the way, batches may
 * clear the masks in the stencil buffer, open and close layers that are drawn apart and then put
 * back, or be drawn small and enlarged. `_viewport` and `_openLayerCount` say where drawing goes
 * at the moment, so `BindFramebuffer` must follow a change to them. Blending expects colours
 * already multiplied by their alpha.
 */
#include "engine/graphics/Renderer.h"

#include "engine/graphics/GraphicsContext.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/graphics/Window.h"

#include <algorithm>
#include <array>
#include <cmath>

#include <epoxy/gl.h>

namespace Engine {

namespace {

// A U below -8 marks a vertex without a picture: only its tint is used.
constexpr std::string_view PlainShaderText = R"(
vec4 Shade(vec2 uv, vec4 tint) { return uv.x < -8.0 ? tint : texture(Picture, uv) * tint; }
)";

// U also carries the number of the texture, in steps of 4. With U = 8.25, floor(9.25 / 4) = 2
// chooses `Picture2` and leaves U = 0.25. The level is given explicitly, as GLSL leaves automatic
// derivatives undefined inside such branches.
constexpr std::string_view ManyTexturesShaderText = R"(
uniform sampler2D Picture1, Picture2, Picture3;
vec4 Shade(vec2 uv, vec4 tint) {
    if (uv.x < -8.0) return tint;
    float number = floor((uv.x + 1.0) / 4.0);
    uv.x -= number * 4.0;
    if (number < 0.5) return textureLod(Picture, uv, 0.0) * tint;
    if (number < 1.5) return textureLod(Picture1, uv, 0.0) * tint;
    if (number < 2.5) return textureLod(Picture2, uv, 0.0) * tint;
    return textureLod(Picture3, uv, 0.0) * tint;
}
)";

// Discarded pixels don't raise the stencil, so they stay outside the mask. The tint's alpha sets
// the threshold: at 1 only fully transparent pixels are dropped, at 0.25 those with an alpha up to
// 0.75.
constexpr std::string_view MaskShapeShaderText = R"(
vec4 Shade(vec2 uv, vec4 tint) {
    float solid = uv.x < -8.0 ? 1.0 : texture(Picture, uv).a;
    if (solid <= 1.0 - tint.a) discard;
    return vec4(1.0);
}
)";

// A layer has the same resolution as the target it is drawn on. `Corner` is where it begins in that target.
constexpr std::string_view LayerShaderText = R"(
uniform vec4 Corner;
vec4 Shade(vec2 uv, vec4 tint) { return texelFetch(Picture, ivec2(gl_FragCoord.xy - Corner.xy), 0) * tint; }
)";

// Enlarges what was drawn at a lower resolution. Without the grain, smooth gradients would show banding.
constexpr std::string_view EnlargingShaderText = R"(
uniform vec4 ScaleAndOffset;
vec4 Shade(vec2 uv, vec4 tint) {
    float grain = fract(52.9829 * fract(dot(gl_FragCoord.xy, vec2(0.06711, 0.00584)))) - 0.5;
    return texture(Picture, gl_FragCoord.xy * ScaleAndOffset.xy + ScaleAndOffset.zw) * (1.0 + grain / 128.0);
}
)";

// Added up by `Blend::Add` on black, so the brightness counts the drawings on a pixel: ten give
// (80, 30, 10), and red is full after 32.
constexpr std::string_view OverdrawShaderText = R"(
vec4 Shade(vec2 uv, vec4 tint) { return vec4(8.0, 3.0, 1.0, 255.0) / 255.0; }
)";

struct Layer {
    std::unique_ptr<RenderTarget> Target;
    // Where the layer begins in the target that it is drawn on, in pixels.
    int Left = 0;
    int Bottom = 0;
};

// One for each level of nesting. All renderers share them: each layer may take as much memory as the screen,
// and renderers never draw at the same time. The vector is never destroyed, as the graphics library may
// already be gone when the program exits.
auto& layers = *new std::vector<Layer>;
int drawsSinceLastLayer = 0;

void SetMasking(std::uint8_t depth, MaskRole role) {
    if (depth == 0) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    glEnable(GL_STENCIL_TEST);
    bool isShape = role == MaskRole::Shape;
    // Drawing a mask raises the stencil by one, from the outer mask's depth to the mask's own. Pixels whose
    // stencil is still one lower are outside the mask.
    glStencilFunc(GL_EQUAL, role == MaskRole::Inside ? depth : depth - 1, 0xff);
    // A pixel that a shape has raised no longer equals `depth - 1`, so overlapping parts of the
    // shape can't raise it twice. At depth 1, a shape turns 0 into 1, and drawings inside then
    // pass where the stencil is 1.
    glStencilOp(GL_KEEP, GL_KEEP, isShape ? GL_INCR : GL_KEEP);
}

void ClearMasks() {
    glClearStencil(0);
    glClear(GL_STENCIL_BUFFER_BIT);
}

void DrawTriangles(std::uint32_t firstIndex, std::uint32_t count) {
    glDrawElements(GL_TRIANGLES, static_cast<int>(count), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(firstIndex * sizeof(std::uint32_t)));
}

void BindTextures(const std::uint32_t (&textures)[4]) {
    // Going down leaves unit 0 active at the end. Units 1 to 3 are skipped when they have no
    // texture, which keeps the material's own textures that `UseShaderFor` bound there. Unit 0 is
    // set even to 0, so that no earlier picture stays bound.
    for (int i = 3; i >= 0; --i) {
        if (i > 0 && !textures[i]) continue;
        glActiveTexture(GL_TEXTURE0 + i);
        glBindTexture(GL_TEXTURE_2D, textures[i]);
    }
}

void SetBlend(Blend blend) {
    switch (blend) {
        case Blend::Normal:
            glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
            break;
        case Blend::Add:
            glBlendFunc(GL_ONE, GL_ONE);
            break;
        case Blend::Multiply:
            glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
            break;
    }
}

}  // namespace

Renderer::Renderer()
    : _plainShader("plain", PlainShaderText),
      _manyTexturesShader("plain", ManyTexturesShaderText),
      _maskShapeShader("mask", MaskShapeShaderText),
      _layerShader("layer", LayerShaderText),
      _enlargingShader("enlarged", EnlargingShaderText),
      _overdrawShader("overdraw", OverdrawShaderText) {
    if (!GraphicsContext::Current()) return;
    // Compile the shaders now, or the first frame would wait for them.
    for (Shader* shader :
         {&_plainShader, &_manyTexturesShader, &_maskShapeShader, &_layerShader, &_enlargingShader})
        shader->TryUse();
}

Renderer::~Renderer() {
    // The names mean something only in the context that made them; in another they could belong to
    // other objects.
    if (!_context || _context != GraphicsContext::Current()) return;
    glDeleteVertexArrays(1, &_vertexArray);
    glDeleteBuffers(2, _buffers);
}

void Renderer::EnsureBuffers() {
    if (_context == GraphicsContext::Current()) return;
    _context = GraphicsContext::Current();
    glGenVertexArrays(1, &_vertexArray);
    glGenBuffers(2, _buffers);
    // The vertex array remembers the index buffer and the attribute layout, but not the
    // GL_ARRAY_BUFFER binding, which `Upload` therefore makes again.
    glBindVertexArray(_vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
    auto at = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, Position)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, Uv)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, Tint)));
    for (int i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
}

void Renderer::Upload(const RenderQueue& queue) {
    // New storage each time, so that nothing waits for the previous frame.
    glBindVertexArray(_vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, queue._vertices.size() * sizeof(Vertex), queue._vertices.data(),
                 GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, queue._indices.size() * sizeof(std::uint32_t),
                 queue._indices.data(), GL_STREAM_DRAW);
}

// Projects the corners and returns the box of whole pixels around them, so rotated quads work too.
// In a view 800 pixels wide that begins at 0, coordinates from -0.5 to 0.25 become pixels 200 to
// 500, a width of 300.
Renderer::PixelBox Renderer::PixelBoxAround(std::span<const Vertex, 4> corners,
                                            const Vector2 (&axesAndOrigin)[3]) const {
    const auto& [left, bottom, width, height] = _viewport;
    // Converts a coordinate from -1 to 1 into pixels, clamped to the view.
    auto toPixel = [](float coordinate, int begin, int length) {
        const float pixel = static_cast<float>(begin) + (coordinate + 1) / 2 * static_cast<float>(length);
        // Inside a layer the view can begin at a negative pixel. Nothing below 0 can be drawn, and
        // from 0 up the cast to int rounds down.
        return std::clamp(pixel, static_cast<float>(std::max(begin, 0)), static_cast<float>(begin + length));
    };
    std::array<float, 4> xs, ys;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vector2 position = corners[i].Position;
        const Vector2 viewPosition =
            axesAndOrigin[0] * position.X + axesAndOrigin[1] * position.Y + axesAndOrigin[2];
        xs[i] = toPixel(viewPosition.X, left, width);
        ys[i] = toPixel(viewPosition.Y, bottom, height);
    }
    const auto [minX, maxX] = std::ranges::minmax(xs);
    const auto [minY, maxY] = std::ranges::minmax(ys);
    const int x = static_cast<int>(minX), y = static_cast<int>(minY);
    return {x, y, static_cast<int>(std::ceil(maxX)) - x, static_cast<int>(std::ceil(maxY)) - y};
}

// Sends the following drawings to a transparent target of their own until the matching `EndLayer`.
// The box is worked out first, while `_viewport` still describes the outer target.
void Renderer::BeginLayer(std::span<const Vertex, 4> corners, const Vector2 (&axesAndOrigin)[3]) {
    const PixelBox box = PixelBoxAround(corners, axesAndOrigin);
    auto& [left, bottom, width, height] = _viewport;
    auto rounded = [](int needed, int whole) {
        // Rounded up, so that a layer that moves or grows rarely needs a new target.
        constexpr int Step = 128;
        // 300 becomes 384 and 0 becomes 128, but never more than the view.
        return std::min((std::max(needed, 1) + Step - 1) / Step * Step, whole);
    };
    int neededWidth = rounded(box.Width, width), neededHeight = rounded(box.Height, height);

    if (layers.size() == _openLayerCount) layers.emplace_back();
    Layer& layer = layers[_openLayerCount++];
    layer.Left = box.Left;
    layer.Bottom = box.Bottom;
    if (layer.Target && layer.Target->Handle()) {
        // A replacement is at least as large as the old target both ways, so a wide and a tall
        // layer taking turns soon fit the same one.
        neededWidth = std::max(neededWidth, layer.Target->Width());
        neededHeight = std::max(neededHeight, layer.Target->Height());
    }
    if (!layer.Target || !layer.Target->Handle() || layer.Target->Width() < neededWidth ||
        layer.Target->Height() < neededHeight)
        layer.Target = std::make_unique<RenderTarget>(neededWidth, neededHeight);
    drawsSinceLastLayer = 0;
    // Shifts the view so that the box begins at pixel 0 of the layer: with a box at 200, what was
    // at pixel 500 lands at 300.
    left -= box.Left;
    bottom -= box.Bottom;
    BindFramebuffer();
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
}

// Closes the innermost layer, goes back to the outer target and returns the layer's texture for
// the caller to draw. Adding the corner undoes the shift made by `BeginLayer`, so the two must
// come in pairs.
std::uint32_t Renderer::EndLayer() {
    const Layer& layer = layers[--_openLayerCount];
    _viewport.Left += layer.Left;
    _viewport.Bottom += layer.Bottom;
    BindFramebuffer();
    const Vector4 corner{static_cast<float>(layer.Left), static_cast<float>(layer.Bottom), 0, 0};
    if (_layerShader.TryUse()) _layerShader.Set(0, "Corner", {&corner, 1});
    return layer.Target->GetTexture()->Handle();
}

void Renderer::DropUnusedLayers() {
    // Layers are kept only briefly: a fade is often followed by many new sprites, which need the memory.
    constexpr int DrawsToWait = 30;
    // `Draw` calls this before it handles any batch, so the queue's own layers aren't open yet.
    // The 31st call since the last layer frees them all.
    if (++drawsSinceLastLayer > DrawsToWait) layers.clear();
}

// Draws the batches into a small transparent target, then prepares the enlarging shader and
// returns the texture for the caller to stretch over the view. The projection stays the same, as
// only the viewport is smaller. A detail of 0.5 turns 801 pixels into 401.
std::uint32_t Renderer::DrawAtLowResolution(std::span<const RenderQueue::Batch> batches,
                                            const Vector2 (&axesAndOrigin)[3]) {
    const auto [left, bottom, fullWidth, fullHeight] = _viewport;
    const float detail = batches.front().Material->Detail();
    auto reduced = [&](int pixels) {
        return static_cast<int>(std::ceil(static_cast<float>(pixels) * detail));
    };
    const int width = reduced(fullWidth), height = reduced(fullHeight);
    if (!_lowResolutionTarget || !_lowResolutionTarget->Handle() || _lowResolutionTarget->Width() < width ||
        _lowResolutionTarget->Height() < height)
        _lowResolutionTarget = std::make_unique<RenderTarget>(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, _lowResolutionTarget->Handle());
    glViewport(0, 0, width, height);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    // Masks and the batch's own blend are applied later, when `DrawBatches` draws the enlarged
    // result.
    SetMasking(0, MaskRole::Inside);
    SetBlend(Blend::Normal);
    for (const RenderQueue::Batch& batch : batches) {
        Shader* shader = UseShaderFor(batch.Material, false, batch.Textures[1] != 0);
        if (!shader) continue;
        shader->SetView(axesAndOrigin);
        BindTextures(batch.Textures);
        DrawTriangles(batch.First, batch.Count);
    }
    BindFramebuffer();
    // The target may be larger than the part in use. With a view 800 wide, 400 drawn and a target
    // of 512, one pixel is 400 / (800 * 512), so pixel 800 reads at 400 / 512. The offset takes
    // away the view's own corner.
    const Vector2 pixel(
        static_cast<float>(width) / static_cast<float>(fullWidth * _lowResolutionTarget->Width()),
        static_cast<float>(height) / static_cast<float>(fullHeight * _lowResolutionTarget->Height()));
    const Vector4 scaleAndOffset{pixel.X, pixel.Y, static_cast<float>(-left) * pixel.X,
                                 static_cast<float>(-bottom) * pixel.Y};
    if (_enlargingShader.TryUse()) _enlargingShader.Set(0, "ScaleAndOffset", {&scaleAndOffset, 1});
    return _lowResolutionTarget->GetTexture()->Handle();
}

void Renderer::BindFramebuffer() const {
    glBindFramebuffer(GL_FRAMEBUFFER,
                      _openLayerCount ? layers[_openLayerCount - 1].Target->Handle() : _framebuffer);
    glViewport(_viewport.Left, _viewport.Bottom, _viewport.Width, _viewport.Height);
}

// Activates the shader for a batch and sets the material's values; null means that not even the
// built-in one works. A working material shader wins over the built-in ones, also for mask shapes.
// Its textures begin at unit 1, as unit 0 is for the batch's picture.
Shader* Renderer::UseShaderFor(const Material* material, bool isShape, bool hasManyTextures) {
    Shader* plain = isShape ? &_maskShapeShader : hasManyTextures ? &_manyTexturesShader : &_plainShader;
    // If the material's shader is faulty, the plain one at least keeps the drawing visible.
    if (!material || !material->HasShader() || !material->_shader->TryUse())
        return plain->TryUse() ? plain : nullptr;
    Shader& shader = *material->_shader;
    int unit = 0;
    for (std::size_t i = 0; i < material->_values.size(); ++i) {
        const Material::Value& value = material->_values[i];
        if (value.Texture) {
            glActiveTexture(GL_TEXTURE0 + ++unit);
            glBindTexture(GL_TEXTURE_2D, value.Texture->Handle());
            shader.SetTextureUnit(i, value.Name, unit);
        } else {
            shader.Set(i, value.Name, value.Vectors);
        }
    }
    return &shader;
}

// Accepts only a single quad whose indices begin lower left, upper left, upper right. The exact
// comparison of the upper left corner rules out rotated ones.
bool Renderer::FillsView(const RenderQueue& queue, const RenderQueue::Batch& batch) {
    if (batch.Count != 6) return false;
    auto corner = [&](std::uint32_t i) { return queue._vertices[queue._indices[batch.First + i]].Position; };
    const Vector2 min = corner(0), upperLeft = corner(1), max = corner(2);
    const Rect& view = queue._visibleRect;
    return upperLeft == Vector2(min.X, max.Y) && min.X <= view.X && min.Y <= view.Y &&
           max.X >= view.Max().X && max.Y >= view.Max().Y;
}

// Whether a low-resolution batch, which must have a material, can share one enlargement with the
// next. Only the last batch's triangles put the result on the target, so the next one must fill
// the view, or earlier drawings would be cut off. Masks and other blends would have to act on each
// batch separately.
bool Renderer::IsEnlargedWithNext(const RenderQueue& queue, std::size_t index) {
    if (index + 1 == queue._batches.size()) return false;
    const RenderQueue::Batch& batch = queue._batches[index];
    const RenderQueue::Batch& next = queue._batches[index + 1];
    const bool isAlike =
        next.Kind == batch.Kind && next.Material && next.Material->Detail() == batch.Material->Detail() &&
        next.Material->GetBlend() == Blend::Normal && batch.Material->GetBlend() == Blend::Normal;
    return isAlike && batch.MaskDepth == 0 && next.MaskDepth == 0 && FillsView(queue, next);
}

int Renderer::Draw(const RenderQueue& queue, RenderTarget* target) {
    if (!GraphicsContext::Current() || (queue._batches.empty() && !queue._clears)) return 0;
    EnsureBuffers();
    Upload(queue);

    if (!target && Window::Current()) target = Window::Current()->Target();
    _framebuffer = target ? target->Handle() : 0;
    DropUnusedLayers();
    Rect pixels = queue._view.PixelRect();
    // Render targets have their first row at the top; the window has it at the bottom.
    float flipY = target ? -1.0f : 1.0f;
    auto& [left, bottom, width, height] = _viewport;
    left = static_cast<int>(std::lround(pixels.X));
    // A target's rows count from the top: at a height of 600, a view from 100 to 300 begins at row
    // 300.
    bottom = static_cast<int>(std::lround(target ? target->Height() - pixels.Max().Y : pixels.Y));
    width = static_cast<int>(std::lround(pixels.Width));
    height = static_cast<int>(std::lround(pixels.Height));
    BindFramebuffer();
    if (queue._clears) {
        const Color color = ShowsOverdraw ? Color::Black() : queue._background;
        // glClear ignores the viewport, so the scissor keeps the clearing within this view.
        glEnable(GL_SCISSOR_TEST);
        glScissor(left, bottom, width, height);
        glClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        glClear(GL_COLOR_BUFFER_BIT);
        glDisable(GL_SCISSOR_TEST);
    }
    Matrix view = queue._view.Projection();
    Vector2 axesAndOrigin[3] = {{view.A, view.B * flipY}, {view.C, view.D * flipY}, {view.X, view.Y * flipY}};

    glEnable(GL_BLEND);
    glDisable(GL_DEPTH_TEST);
    // Flipping Y reverses the winding of the triangles, so with culling on, either the window or
    // the render targets would lose them.
    glDisable(GL_CULL_FACE);
    const int drawCallCount =
        ShowsOverdraw ? DrawOverdraw(queue, axesAndOrigin) : DrawBatches(queue, axesAndOrigin);
    // A mask shape at the end leaves colour writes off, which would also stop the next clear.
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glDisable(GL_STENCIL_TEST);
    return drawCallCount;
}

int Renderer::DrawBatches(const RenderQueue& queue, const Vector2 (&axesAndOrigin)[3]) {
    int drawCallCount = 0;
    // The number of batches right before the current one that are drawn together with it.
    std::size_t joinedCount = 0;
    for (std::size_t index = 0; index < queue._batches.size(); ++index) {
        const RenderQueue::Batch& batch = queue._batches[index];
        if (batch.Kind == RenderQueue::BatchKind::ClearMasks) {
            ClearMasks();
            continue;
        }
        if (batch.Kind == RenderQueue::BatchKind::BeginLayer) {
            // For this kind `First` counts vertices, the corners of the layer; for batches with
            // triangles it counts indices.
            BeginLayer(std::span(queue._vertices).subspan(batch.First).first<4>(), axesAndOrigin);
            continue;
        }
        const bool isShape = batch.MaskRole == MaskRole::Shape;
        const bool isLayer = batch.Kind == RenderQueue::BatchKind::EndLayer;
        const bool isLowResolution = batch.Material && batch.Material->Detail() < 1;
        // Waits for the last batch of the run: if 4 to 6 belong together, 4 and 5 are only counted
        // and 6 draws all three. The next batch has the same kind and detail, so a run can't end
        // without reaching the code below.
        if (isLowResolution && IsEnlargedWithNext(queue, index)) {
            ++joinedCount;
            continue;
        }
        const std::span joinedBatches =
            std::span(queue._batches).subspan(index - joinedCount, joinedCount + 1);
        joinedCount = 0;
        // This comes before the state below is set, as these calls change the framebuffer, shader
        // or blending themselves. It also closes a layer whose shader then fails.
        const std::uint32_t texture = isLayer           ? EndLayer()
                                      : isLowResolution ? DrawAtLowResolution(joinedBatches, axesAndOrigin)
                                                        : batch.Textures[0];
        Shader* shader = isLayer           ? &_layerShader
                         : isLowResolution ? &_enlargingShader
                                           : UseShaderFor(batch.Material, isShape, batch.Textures[1] != 0);
        if (!shader || !shader->TryUse()) continue;
        shader->SetView(axesAndOrigin);
        SetMasking(batch.MaskDepth, batch.MaskRole);
        SetBlend(batch.Material ? batch.Material->GetBlend() : Blend::Normal);
        const GLboolean drawsColor = isShape ? GL_FALSE : GL_TRUE;
        glColorMask(drawsColor, drawsColor, drawsColor, drawsColor);
        BindTextures({texture, batch.Textures[1], batch.Textures[2], batch.Textures[3]});
        DrawTriangles(batch.First, batch.Count);
        ++drawCallCount;
    }
    return drawCallCount;
}

// Draws the batches' triangles straight to the target with one shader, without layers, materials
// or reduced resolution. Mask shapes add colour too, and as this shader discards nothing, they
// mask with their full triangles.
int Renderer::DrawOverdraw(const RenderQueue& queue, const Vector2 (&axesAndOrigin)[3]) {
    if (!_overdrawShader.TryUse()) return 0;
    _overdrawShader.SetView(axesAndOrigin);
    SetBlend(Blend::Add);
    int drawCallCount = 0;
    for (const RenderQueue::Batch& batch : queue._batches) {
        if (batch.Kind == RenderQueue::BatchKind::ClearMasks) ClearMasks();
        if (batch.Count == 0) continue;
        SetMasking(batch.MaskDepth, batch.MaskRole);
        DrawTriangles(batch.First, batch.Count);
        ++drawCallCount;
    }
    return drawCallCount;
}

}  // namespace Engine
