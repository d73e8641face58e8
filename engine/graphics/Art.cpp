/*
 * Keeps one sprite per address and draws its file into an atlas at the sizes asked for. `Get`
 * reads a file on first request, and `Draw` renders it either on this thread or on a worker. Both
 * ways end in `Take`, which adds the image to the sprite's list. `EndFrame` renews the pixel
 * budget that `Draw` spends and regularly sweeps out old images.
 */
#include "engine/graphics/Art.h"

#include "engine/base/Log.h"
#include "engine/graphics/ArtFile.h"
#include "engine/scene/Loop.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

namespace {

// About three milliseconds of drawing.
constexpr int MostPixelsAFrame = 400 * 400;
constexpr int MostPixelsASide = 4096;
constexpr std::uint32_t FramesBetweenSweeps = 300;

Bitmap Checkered() {
    Bitmap bitmap(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            // Squares are 16 pixels wide: at (20, 5), 1 + 0 is odd, so the pixel is dark.
            bool isBright = (x / 16 + y / 16) % 2 == 0;
            std::uint8_t* pixel = bitmap.At(x, y);
            pixel[0] = pixel[2] = isBright ? 255 : 40;
            pixel[1] = isBright ? 0 : 40;
            pixel[3] = 255;
        }
    }
    return bitmap;
}

}  // namespace

Art::Art(World& world) {
    _disposables.Add(world.GetLoop().EndOfFrame.Subscribe([this] { EndFrame(); }));
}

Art::~Art() {
    // Sprites held elsewhere outlive this object. The null pointer makes a drawing that finishes
    // later skip `Take`.
    for (auto& [address, sprite] : _sprites) sprite->_art = nullptr;
}

std::shared_ptr<Sprite> Art::Get(const std::string& address) {
    auto found = _sprites.find(address);
    if (found != _sprites.end()) return found->second;
    std::shared_ptr<const ArtFile> file = ArtFile::Read(address);
    std::shared_ptr<Sprite> sprite;
    if (file) {
        sprite = std::make_shared<Sprite>(*this, std::move(file));
    } else {
        Bitmap bitmap = Checkered();
        sprite = std::make_shared<Sprite>(Texture::Create(64, 64, bitmap.Pixels.data()), Vector2{0.5f, 0.5f},
                                          64.0f);
    }
    // The checkered substitute is stored too, so a failed file isn't read again while its entry
    // remains.
    return _sprites[address] = sprite;
}

void Art::Prepare(std::span<const std::string> addresses, float pixelsPerUnit) {
    for (const std::string& address : addresses) {
        // Reset for each address, so that an urgent `Draw` is within budget whatever the size.
        _pixelsThisFrame = std::numeric_limits<int>::min();
        Get(address)->For(pixelsPerUnit, pixelsPerUnit);
    }
    _pixelsThisFrame = 0;
}

void Art::ReleaseUnused() {
    // A count of 1 means only the map holds the sprite. A drawing under way holds another
    // reference.
    std::erase_if(_sprites, [](const auto& entry) { return entry.second.use_count() == 1; });
}

void Art::Draw(Sprite& sprite, float pixelsPerUnit, bool isUrgent) {
    const std::shared_ptr<const ArtFile>& file = sprite._file;
    // One scale for both sides keeps the proportions: 8192 by 2048 is limited to 4096 by 1024.
    float scale = std::min(pixelsPerUnit / Sprite::PixelsPerUnit,
                           MostPixelsASide / std::max(file->Size.X, file->Size.Y));
    int width = std::max(1, static_cast<int>(std::lround(file->Size.X * scale)));
    int height = std::max(1, static_cast<int>(std::lround(file->Size.Y * scale)));
    // After one image of 300 by 300, a second would make 180000 pixels, above 160000, so it goes
    // to a worker.
    if (isUrgent && _pixelsThisFrame + width * height <= MostPixelsAFrame) {
        _pixelsThisFrame += width * height;
        Take(sprite, file->Draw(width, height), pixelsPerUnit);
        return;
    }
    sprite._isBeingDrawn = true;
    auto bitmap = std::make_shared<Bitmap>();
    auto held = _sprites.at(file->Address);
    Workers::Current().Start([file, bitmap, width, height] { *bitmap = file->Draw(width, height); },
                             [held, bitmap, pixelsPerUnit] {
                                 held->_isBeingDrawn = false;
                                 if (held->_art) held->_art->Take(*held, *bitmap, pixelsPerUnit);
                             });
}

void Art::Take(Sprite& sprite, const Bitmap& bitmap, float pixelsPerUnit) {
    if (bitmap.Width == 0) {
        Log::Error("Art " + sprite._file->Address + " is damaged");
        // No other size would look better.
        sprite._art = nullptr;
    }
    Atlas::Place place = _atlas.Add(bitmap.Width ? bitmap : Checkered());
    sprite._images.push_back({place.On->Texture, place.Uv, pixelsPerUnit, place, _frame});
}

void Art::EndFrame() {
    _pixelsThisFrame = 0;
    if (++_frame % FramesBetweenSweeps == 0) DropUndrawn();
}

// After a change of size the old images would fill the atlas. Each sprite keeps its newest.
void Art::DropUndrawn() {
    for (auto& [address, sprite] : _sprites) {
        auto& images = sprite->_images;
        // `Take` appends, so stopping before the last entry spares the newest image. After an
        // erase, `i` already points to the next one.
        for (std::size_t i = 0; i + 1 < images.size();) {
            if (_frame - images[i].LastDrawn < FramesBetweenSweeps) {
                ++i;
                continue;
            }
            Atlas::Remove(images[i].Place);
            images.erase(images.begin() + static_cast<std::ptrdiff_t>(i));
        }
    }
}

}  // namespace Engine
