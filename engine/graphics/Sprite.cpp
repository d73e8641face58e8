#include "engine/graphics/Sprite.h"

#include "engine/data/AssetType.h"
#include "engine/graphics/ArtFile.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/GraphicsContext.h"

#include <algorithm>
#include <cmath>

namespace Engine {

REGISTER_ASSET(Sprite, "");
// Sprites can be PNG files, too.
static const AssetRegistration<Sprite> registeredPng("", ".png");

namespace {

// An image can be enlarged by this factor without looking blurred.
constexpr float MaxSharpScale = 1.04f;
// Sprites that grow or shrink pass through many sizes, and only a few of these get images. A larger image is
// rendered once the size has stayed the same for a few frames, or when the old image would have to be
// enlarged by more than `MaxBlurredScale`. A smaller image is rendered once the sprite has been shown many
// times at a much smaller size.
constexpr int FramesBeforeLargerImage = 3;
constexpr int DrawsBeforeSmallerImage = 60;
constexpr float MaxBlurredScale = 1.5f;

// Returns the smallest image that is large enough; failing that, the largest.
Sprite::Image* BestImage(std::vector<Sprite::Image>& images, float pixelsPerUnit) {
    Sprite::Image* best = nullptr;
    bool isBestLargeEnough = false;
    for (Sprite::Image& image : images) {
        bool isLargeEnough = image.PixelsPerUnit * MaxSharpScale >= pixelsPerUnit;
        bool isSmaller = best && image.PixelsPerUnit < best->PixelsPerUnit;
        if (!best || (isLargeEnough ? !isBestLargeEnough || isSmaller : !isBestLargeEnough && !isSmaller)) {
            best = &image;
            isBestLargeEnough = isLargeEnough;
        }
    }
    return best;
}

}  // namespace

Sprite::Sprite(std::shared_ptr<Texture> texture, Vector2 pivot, float pixelsPerUnit, const Vector4& border)
    : _size(Vector2{static_cast<float>(texture->Width()), static_cast<float>(texture->Height())} /
            pixelsPerUnit),
      _pivot(pivot),
      _border(border) {
    _images.push_back({std::move(texture), {0, 0, 1, 1}, {}, pixelsPerUnit, {}, 0});
}

Sprite::Sprite(std::shared_ptr<const ArtFile> file) : _file(std::move(file)), _isFromFile(true) {
    if (!_file) return;
    _size = _file->Size / DefaultPixelsPerUnit;
    _pivot = _file->Pivot;
    const Vector4& border = _file->Border;
    _border = {border.X / DefaultPixelsPerUnit, border.Y / DefaultPixelsPerUnit,
               border.Z / DefaultPixelsPerUnit, border.W / DefaultPixelsPerUnit};
}

Sprite::~Sprite() {
    for (Image& image : _images) Atlas::Remove(image.Place);
}

const Sprite::Image* Sprite::FindOrRequestImage(float pixelsPerUnit, float minPixelsPerUnit) {
    if (!_isFromFile) return &_images.front();
    ArtRenderer* artRenderer = ArtRenderer::Current();
    if (!artRenderer) return nullptr;
    if (_context != GraphicsContext::Current()) {
        _context = GraphicsContext::Current();
        _images.clear();
        _isBeingRendered = false;
    }
    if (_images.empty() && (!_isBeingRendered || artRenderer->_rendersAtOnce))
        artRenderer->RequestImage(*this, std::max(pixelsPerUnit, minPixelsPerUnit), true);
    Image* best = BestImage(_images, pixelsPerUnit);
    if (!best) return nullptr;
    best->LastUsedFrame = artRenderer->_frame;
    if (_isBeingRendered || !_file || !_file->IsSvg) return best;
    if (best->PixelsPerUnit * MaxSharpScale < pixelsPerUnit) {
        UpdateGrowth(pixelsPerUnit, artRenderer->_frame);
        if (HasStoppedGrowing(pixelsPerUnit) || best->PixelsPerUnit * MaxBlurredScale < pixelsPerUnit)
            artRenderer->RequestImage(*this, pixelsPerUnit, false);
    } else if (best->PixelsPerUnit * MinImageScale > pixelsPerUnit &&
               ++_drawsWithOversizedImage > DrawsBeforeSmallerImage) {
        _drawsWithOversizedImage = 0;
        artRenderer->RequestImage(*this, pixelsPerUnit, false);
    }
    // `RequestImage` may have added a new image at once.
    return BestImage(_images, pixelsPerUnit);
}

// If the sprite appears at several sizes in a frame, only the largest counts.
void Sprite::UpdateGrowth(float pixelsPerUnit, std::uint32_t frame) {
    if (frame != _growth.LatestFrame) {
        bool isSteady = std::abs(_growth.LatestScale - _growth.PreviousScale) < _growth.LatestScale * 0.005f;
        _growth = {0, _growth.LatestScale, frame,
                   isSteady && frame == _growth.LatestFrame + 1 ? _growth.SteadyFrames + 1 : 0};
    }
    _growth.LatestScale = std::max(_growth.LatestScale, pixelsPerUnit);
}

bool Sprite::HasStoppedGrowing(float pixelsPerUnit) const {
    return _growth.SteadyFrames >= FramesBeforeLargerImage && pixelsPerUnit >= _growth.PreviousScale * 0.99f;
}

std::shared_ptr<Sprite> AssetLoader<Sprite>::Load(Assets& assets, const std::string& address) {
    auto sprite = std::make_shared<Sprite>(ArtFile::Read(assets, address));
    if (ArtRenderer* artRenderer = ArtRenderer::Current()) artRenderer->Preload(sprite);
    return sprite;
}

}  // namespace Engine
