#include "engine/graphics/Renderer.h"

#include "engine/graphics/GraphicsContext.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/graphics/Window.h"

#include <cmath>

#include <epoxy/gl.h>

namespace Engine {

namespace {

constexpr std::string_view PlainText = R"(
vec4 Shade(vec2 uv, vec4 tint) { return uv.x < -8.0 ? tint : texture(Picture, uv) * tint; }
)";

constexpr std::string_view PlainManyText = R"(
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

constexpr std::string_view ShapeText = R"(
vec4 Shade(vec2 uv, vec4 tint) {
    float solid = uv.x < -8.0 ? 1.0 : texture(Picture, uv).a;
    if (solid <= 1.0 - tint.a) discard;
    return vec4(1.0);
}
)";

// The pixels of a layer lie where they are to be seen.
constexpr std::string_view LayerText = R"(
vec4 Shade(vec2 uv, vec4 tint) { return texelFetch(Picture, ivec2(gl_FragCoord.xy), 0) * tint; }
)";

void SetMasking(std::uint8_t depth, MaskSide side) {
    if (depth == 0) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    glEnable(GL_STENCIL_TEST);
    bool isShape = side == MaskSide::Shape;
    // Each mask counts up from the one around it, so the number below is what lies outside.
    glStencilFunc(GL_EQUAL, side == MaskSide::Inside ? depth : depth - 1, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, isShape ? GL_INCR : GL_KEEP);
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
    : _plain("plain", PlainText),
      _plainMany("plain", PlainManyText),
      _shape("mask", ShapeText),
      _layer("layer", LayerText) {
    if (!GraphicsContext::Current()) return;
    // The first frame would wait for them.
    for (Shader* shader : {&_plain, &_plainMany, &_shape, &_layer}) shader->Use();
}

Renderer::~Renderer() {
    if (!_context || _context != GraphicsContext::Current()) return;
    glDeleteVertexArrays(1, &_layout);
    glDeleteBuffers(2, _buffers);
}

void Renderer::Prepare() {
    if (_context == GraphicsContext::Current()) return;
    _context = GraphicsContext::Current();
    glGenVertexArrays(1, &_layout);
    glGenBuffers(2, _buffers);
    glBindVertexArray(_layout);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
    auto at = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, Position)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, Uv)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, Tint)));
    for (int i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
}

void Renderer::Upload(const RenderQueue& queue) {
    // New storage each time, so that nobody waits for the picture before.
    glBindVertexArray(_layout);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, queue._vertices.size() * sizeof(Vertex), queue._vertices.data(),
                 GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, queue._indices.size() * sizeof(std::uint32_t),
                 queue._indices.data(), GL_STREAM_DRAW);
}

void Renderer::BeginLayer(Vector2 screen) {
    int width = static_cast<int>(screen.X), height = static_cast<int>(screen.Y);
    if (_layers.size() == _openLayers) _layers.emplace_back();
    std::unique_ptr<RenderTarget>& layer = _layers[_openLayers++];
    if (!layer || !layer->Handle() || layer->Width() < width || layer->Height() < height)
        layer = std::make_unique<RenderTarget>(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, layer->Handle());
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
}

std::uint32_t Renderer::EndLayer(std::uint32_t frame) {
    const RenderTarget& layer = *_layers[--_openLayers];
    glBindFramebuffer(GL_FRAMEBUFFER, _openLayers ? _layers[_openLayers - 1]->Handle() : frame);
    return layer.GetTexture()->Handle();
}

Shader* Renderer::Use(const Material* material, bool isShape, bool hasManyTextures) {
    Shader* plain = isShape ? &_shape : hasManyTextures ? &_plainMany : &_plain;
    // What has a faulty shader is at least seen.
    if (!material || !material->HasShader() || !material->_shader->Use())
        return plain->Use() ? plain : nullptr;
    Shader& shader = *material->_shader;
    int unit = 0;
    for (std::size_t i = 0; i < material->_values.size(); ++i) {
        const Material::Value& value = material->_values[i];
        if (value.Picture) {
            glActiveTexture(GL_TEXTURE0 + ++unit);
            glBindTexture(GL_TEXTURE_2D, value.Picture->Handle());
            shader.SetUnit(i, value.Name, unit);
        } else {
            shader.Set(i, value.Name, value.Numbers);
        }
    }
    return &shader;
}

int Renderer::Draw(const RenderQueue& queue, RenderTarget* target) {
    if (!GraphicsContext::Current() || (queue._batches.empty() && !queue._clears)) return 0;
    Prepare();
    Upload(queue);

    if (!target && Window::Current()) target = Window::Current()->Target();
    std::uint32_t frame = target ? target->Handle() : 0;
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    Rect pixels = queue._view.PixelRect();
    // Targets keep their first row on top, the window's own picture begins at the bottom.
    float flip = target ? -1.0f : 1.0f;
    int left = static_cast<int>(std::lround(pixels.X));
    int bottom = static_cast<int>(std::lround(target ? target->Height() - pixels.Max().Y : pixels.Y));
    int width = static_cast<int>(std::lround(pixels.Width));
    int height = static_cast<int>(std::lround(pixels.Height));
    glViewport(left, bottom, width, height);
    if (queue._clears) {
        const Color& color = queue._background;
        glEnable(GL_SCISSOR_TEST);
        glScissor(left, bottom, width, height);
        glClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        glClear(GL_COLOR_BUFFER_BIT);
        glDisable(GL_SCISSOR_TEST);
    }
    Matrix view = queue._view.Projection();
    Vector2 axes[3] = {{view.A, view.B * flip}, {view.C, view.D * flip}, {view.X, view.Y * flip}};

    glEnable(GL_BLEND);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    int calls = 0;
    for (const RenderQueue::Batch& batch : queue._batches) {
        if (batch.Kind == RenderQueue::Step::ClearMasks) {
            glClearStencil(0);
            glClear(GL_STENCIL_BUFFER_BIT);
            continue;
        }
        if (batch.Kind == RenderQueue::Step::BeginLayer) {
            BeginLayer(queue._view.ScreenSize);
            continue;
        }
        bool isShape = batch.Side == MaskSide::Shape;
        bool isLayer = batch.Kind == RenderQueue::Step::EndLayer;
        std::uint32_t picture = isLayer ? EndLayer(frame) : batch.Textures[0];
        Shader* shader = isLayer ? &_layer : Use(batch.Material, isShape, batch.Textures[1] != 0);
        if (isLayer && !_layer.Use()) continue;
        if (!shader) continue;
        shader->SetView(axes);
        SetMasking(batch.MaskDepth, batch.Side);
        SetBlend(batch.Material ? batch.Material->GetBlend() : Blend::Normal);
        GLboolean colors = isShape ? GL_FALSE : GL_TRUE;
        glColorMask(colors, colors, colors, colors);
        for (int i = RenderQueue::Batch::MostTextures - 1; i >= 0; --i) {
            if (i > 0 && !batch.Textures[i]) continue;
            glActiveTexture(GL_TEXTURE0 + i);
            glBindTexture(GL_TEXTURE_2D, i > 0 ? batch.Textures[i] : picture);
        }
        glDrawElements(GL_TRIANGLES, batch.Count, GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(batch.First * sizeof(std::uint32_t)));
        ++calls;
    }
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glDisable(GL_STENCIL_TEST);
    return calls;
}

}  // namespace Engine
