#include "engine/video/VideoPicture.h"

#include <cstddef>
#include <cstring>

#include <vpx/vpx_image.h>

namespace Engine {

namespace {

// Draws the layout described at `VideoPicture`. "LumaLevels" holds the black level and the scale of the
// brightness, or luma. "ChromaFactors" turn the two colour channels into red, green and blue.
constexpr std::string_view ShaderText = R"(
uniform vec2 LumaLevels;
uniform vec4 ChromaFactors;
vec4 Shade(vec2 uv, vec4 tint) {
    vec2 size = vec2(textureSize(Picture, 0));
    // Brightness takes up two thirds of the rows: the colour channels below it have half its height.
    float lumaRows = floor((size.y * 2.0 + 0.5) / 3.0);
    vec2 pixel = uv * size;
    vec2 chroma = clamp(pixel * 0.5, vec2(0.5), vec2(size.x * 0.5, size.y - lumaRows) - 0.5) +
                  vec2(0.0, lumaRows);
    float luma = texture(Picture, vec2(pixel.x, min(pixel.y, lumaRows - 0.5)) / size).r;
    float u = texture(Picture, chroma / size).r - 0.502;
    float v = texture(Picture, (chroma + vec2(size.x * 0.5, 0.0)) / size).r - 0.502;
    vec3 color = vec3(ChromaFactors.x * v, -ChromaFactors.y * u - ChromaFactors.z * v, ChromaFactors.w * u) +
                 (luma - LumaLevels.x) * LumaLevels.y;
    return vec4(clamp(color, 0.0, 1.0), 1.0) * tint;
}
)";

void CopyPlane(const vpx_image& from, int plane, int width, int height, std::uint8_t* to, int stride) {
    for (int row = 0; row < height; ++row) {
        std::memcpy(to + static_cast<std::ptrdiff_t>(row) * stride,
                    from.planes[plane] + static_cast<std::ptrdiff_t>(row) * from.stride[plane],
                    static_cast<std::size_t>(width));
    }
}

}  // namespace

bool VideoPicture::TryCopyFrom(const vpx_image& image) {
    if (image.fmt != VPX_IMG_FMT_I420) return false;
    _colorSpace = image.range == VPX_CR_FULL_RANGE ? ColorSpace::FullRange
                  : image.cs == VPX_CS_BT_709      ? ColorSpace::HighDefinition
                                                   : ColorSpace::StandardDefinition;
    const int width = static_cast<int>(image.d_w), height = static_cast<int>(image.d_h);
    const int halfWidth = (width + 1) / 2, halfHeight = (height + 1) / 2;
    Width = halfWidth * 2;
    Height = height + halfHeight;
    Bytes.resize(static_cast<std::size_t>(Width) * Height);
    std::uint8_t* chroma = Bytes.data() + static_cast<std::ptrdiff_t>(height) * Width;
    // An odd width is rounded up. The extra pixel in each row comes from the decoder's padding, which
    // continues the picture.
    CopyPlane(image, VPX_PLANE_Y, Width, height, Bytes.data(), Width);
    CopyPlane(image, VPX_PLANE_U, halfWidth, halfHeight, chroma, Width);
    CopyPlane(image, VPX_PLANE_V, halfWidth, halfHeight, chroma + halfWidth, Width);
    return true;
}

std::shared_ptr<Material> VideoPicture::MakeMaterial() const {
    auto material = std::make_shared<Material>("film", ShaderText);
    const bool isFullRange = _colorSpace == ColorSpace::FullRange;
    // The standard YUV coefficients for full-range, BT.709 and BT.601 video.
    material->Set(material->FindOrAddSlot("LumaLevels"),
                  isFullRange ? Vector4{0, 1, 0, 0} : Vector4{16 / 255.0f, 1.164f, 0, 0});
    material->Set(material->FindOrAddSlot("ChromaFactors"),
                  isFullRange                                 ? Vector4{1.402f, 0.344f, 0.714f, 1.772f}
                  : _colorSpace == ColorSpace::HighDefinition ? Vector4{1.793f, 0.213f, 0.533f, 2.112f}
                                                              : Vector4{1.596f, 0.392f, 0.813f, 2.017f});
    return material;
}

}  // namespace Engine
