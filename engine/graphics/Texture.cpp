/*
 * Creates, fills and deletes OpenGL textures. Both public creators go through `CreateInFormat`,
 * which records the current graphics context beside the texture's name. Later OpenGL work asks
 * `Handle` first, and does nothing if that context is no longer the current one.
 */
#include "engine/graphics/Texture.h"

#include "engine/graphics/ArtFile.h"
#include "engine/graphics/GraphicsContext.h"

#include <algorithm>
#include <vector>

#include <epoxy/gl.h>

namespace Engine {

// Clears a texture strip by strip. Clearing it at once would take an empty bitmap as large as the texture.
static void ClearInStrips(Texture& texture) {
    constexpr int Rows = 32;
    int width = texture.Width(), height = texture.Height();
    // Four bytes per pixel are enough for either format. A texture 100 high is cleared in strips
    // at 0, 32, 64 and 96, the last with only 4 rows.
    std::vector<std::uint8_t> transparentPixels(static_cast<std::size_t>(width) * Rows * 4);
    for (int y = 0; y < height; y += Rows)
        texture.Update(0, y, width, std::min(Rows, height - y), transparentPixels.data());
}

std::shared_ptr<Texture> Texture::Create(int width, int height, const std::uint8_t* rgba,
                                         TextureFilter filter) {
    return CreateInFormat(width, height, false, rgba, filter);
}

std::shared_ptr<Texture> Texture::CreateSingleChannel(int width, int height) {
    return CreateInFormat(width, height, true, nullptr, TextureFilter::Smooth);
}

std::shared_ptr<Texture> Texture::CreateInFormat(int width, int height, bool isSingleChannel,
                                                 const std::uint8_t* pixels, TextureFilter filter) {
    std::shared_ptr<Texture> texture(new Texture(width, height, isSingleChannel));
    texture->_context = GraphicsContext::Current();
    // The handle stays 0 here, so `Update`, `Copy` and the destructor do nothing.
    if (!texture->_context) return texture;

    glGenTextures(1, &texture->_handle);
    glBindTexture(GL_TEXTURE_2D, texture->_handle);
    GLint mode = filter == TextureFilter::Nearest ? GL_NEAREST : GL_LINEAR;
    // OpenGL's default for shrinking reads mipmaps, which aren't made here; without this line the
    // texture would be incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mode);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, mode);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (isSingleChannel) {
        for (GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
    }
    glTexImage2D(GL_TEXTURE_2D, 0, isSingleChannel ? GL_R8 : GL_RGBA8, width, height, 0,
                 isSingleChannel ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    // Given null, `glTexImage2D` reserves memory with undefined contents.
    if (!pixels) ClearInStrips(*texture);
    return texture;
}

Texture::~Texture() {
    // In another context the same number may name a different texture, so `Handle` decides whether
    // to delete.
    if (Handle()) glDeleteTextures(1, &_handle);
}

std::shared_ptr<Texture> AssetLoader<Texture>::Load(Assets& assets, const std::string& address) {
    std::shared_ptr<const ArtFile> file = ArtFile::Read(assets, address);
    Bitmap bitmap;
    if (file) bitmap = file->Render(static_cast<int>(file->Size.X), static_cast<int>(file->Size.Y));
    // A null file and a picture rendered with no width both end as the checkerboard.
    if (!bitmap.Width) bitmap = Bitmap::Checkerboard();
    return Texture::Create(bitmap.Width, bitmap.Height, bitmap.Pixels.data());
}

std::uint32_t Texture::Handle() const { return _context == GraphicsContext::Current() ? _handle : 0; }

void Texture::Copy(int x, int y, const Texture& from, int fromX, int fromY, int width, int height) {
    if (!Handle() || !from.Handle()) return;
    // OpenGL copies from the framebuffer bound for reading, so the source is attached to a
    // temporary one. Deleting it while bound returns the binding to framebuffer 0: a caller that
    // draws into another must bind it again.
    std::uint32_t framebuffer = 0;
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, from._handle, 0);
    glBindTexture(GL_TEXTURE_2D, _handle);
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, x, y, fromX, fromY, width, height);
    glDeleteFramebuffers(1, &framebuffer);
}

void Texture::Update(int x, int y, int width, int height, const std::uint8_t* pixels) {
    if (!Handle() || width <= 0 || height <= 0) return;
    glBindTexture(GL_TEXTURE_2D, _handle);
    // Rows are packed without gaps.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, _isSingleChannel ? GL_RED : GL_RGBA,
                    GL_UNSIGNED_BYTE, pixels);
}

}  // namespace Engine
