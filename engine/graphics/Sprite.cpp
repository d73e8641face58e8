#include "engine/graphics/Sprite.h"

#include "engine/graphics/Art.h"
#include "engine/graphics/ArtFile.h"

#include <algorithm>

namespace Engine {

namespace {

// An image serves for what appears a little larger, or somewhat smaller.
constexpr float MostEnlarged = 1.04f;
constexpr float MostReduced = 0.8f;
// Things that grow or shrink pass many sizes; only one that stays gets an image of its own.
constexpr int DrawsBeforeSmaller = 60;

}  // namespace

Sprite::Sprite(std::shared_ptr<Texture> texture, Vector2 pivot, float pixelsPerUnit, const Vector4& border)
    : _size(Vector2{static_cast<float>(texture->Width()), static_cast<float>(texture->Height())} /
            pixelsPerUnit),
      _pivot(pivot),
      _border(border) {
    _images.push_back({std::move(texture), {0, 0, 1, 1}, pixelsPerUnit, {}, 0});
}

Sprite::Sprite(Art& art, std::shared_ptr<const ArtFile> file)
    : _size(file->Size / PixelsPerUnit), _pivot(file->Pivot), _file(std::move(file)), _art(&art) {
    const Vector4& border = _file->Border;
    _border = {border.X / PixelsPerUnit, border.Y / PixelsPerUnit, border.Z / PixelsPerUnit,
               border.W / PixelsPerUnit};
}

Sprite::~Sprite() {
    for (Image& image : _images) Atlas::Remove(image.Place);
}

const Sprite::Image* Sprite::For(float pixelsPerUnit, float usual) {
    if (!_art) return _images.empty() ? nullptr : &_images.front();
    // The smallest that is large enough; failing that, the largest.
    Image* best = nullptr;
    for (Image& image : _images) {
        bool isEnough = image.PixelsPerUnit * MostEnlarged >= pixelsPerUnit;
        bool bestIsEnough = best && best->PixelsPerUnit * MostEnlarged >= pixelsPerUnit;
        if (!best || (isEnough ? !bestIsEnough || image.PixelsPerUnit < best->PixelsPerUnit
                               : !bestIsEnough && image.PixelsPerUnit > best->PixelsPerUnit)) {
            best = &image;
        }
    }
    if (!best) {
        if (!_isBeingDrawn) _art->Draw(*this, std::max(pixelsPerUnit, usual), true);
        if (_images.empty()) return nullptr;
        best = &_images.front();
        if (!_art) return best;
    }
    best->LastDrawn = _art->_frame;
    if (!_isBeingDrawn && _file->IsDrawn) {
        if (best->PixelsPerUnit * MostEnlarged < pixelsPerUnit) {
            _art->Draw(*this, pixelsPerUnit, false);
        } else if (best->PixelsPerUnit * MostReduced > pixelsPerUnit &&
                   ++_timesTooLarge > DrawsBeforeSmaller) {
            _timesTooLarge = 0;
            _art->Draw(*this, pixelsPerUnit, false);
        }
    }
    return best;
}

}  // namespace Engine
