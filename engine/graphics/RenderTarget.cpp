/*
 * Pairs a texture with a framebuffer and a stencil buffer, so that drawings can go into the
 * texture. Everything depends on the texture's handle: without one the constructor makes no
 * framebuffer, `Handle()` gives 0, and `Read()` and the destructor skip their OpenGL calls.
 */
#include "engine/graphics/RenderTarget.h"

#include "engine/base/Log.h"

#include <epoxy/gl.h>

namespace Engine {

RenderTarget::RenderTarget(int width, int height) : _texture(Texture::Create(width, height)) {
    if (!_texture->Handle()) return;
    glGenFramebuffers(1, &_framebuffer);
    glGenRenderbuffers(1, &_stencil);
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, _stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_STENCIL_INDEX8, width, height);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _texture->Handle(), 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, _stencil);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE) {
        Log::Error("The graphics card can't create a render target of " + std::to_string(width) + " x " +
                   std::to_string(height));
    }
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

RenderTarget::~RenderTarget() {
    // `_texture` is still alive here, as members are destroyed only after this body.
    if (!Handle()) return;
    glDeleteFramebuffers(1, &_framebuffer);
    glDeleteRenderbuffers(1, &_stencil);
}

std::uint32_t RenderTarget::Handle() const { return _texture->Handle() ? _framebuffer : 0; }

Bitmap RenderTarget::Read() const {
    Bitmap bitmap(Width(), Height());
    if (!Handle()) return bitmap;
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    // At four bytes per pixel, rows need no padding under OpenGL's default alignment of four.
    glReadPixels(0, 0, Width(), Height(), GL_RGBA, GL_UNSIGNED_BYTE, bitmap.Pixels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    return bitmap;
}

}  // namespace Engine
