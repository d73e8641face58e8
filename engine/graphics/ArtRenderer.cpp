#include "engine/graphics/ArtRenderer.h"

#include "engine/base/Log.h"
#include "engine/base/Vector2Int.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/ArtFile.h"
#include "engine/graphics/GraphicsContext.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Window.h"

#include <algorithm>
#include <cmath>

#include <malloc.h>

namespace Engine {

namespace {

ArtRenderer* currentArtRenderer = nullptr;

// Parsing one byte of a file takes about as long as rendering this many pixels.
constexpr int PixelsPerByte = 3;
// In pixels. This many take about three milliseconds to render.
constexpr int MaxCostPerFrame = 250 * 250;
// Enough to keep the worker threads busy. A higher limit would cost memory, as finished images are kept
// until the next frame.
constexpr int MaxPixelsUnderWay = 1200 * 1200;
constexpr int MaxPixelsPerSide = 4096;
// Canvases are at least this large on every screen, in canvas units.
constexpr Vector2 MinCanvasSize{1280, 720};
constexpr std::uint32_t FramesBetweenSweeps = 300;

Vector2Int SizeInPixels(const ArtFile& file, float pixelsPerUnit) {
    // Pictures much larger than the screen are distant backgrounds: twice the screen's pixels are enough.
    Vector2 screen(Window::Current()->Size().Value());
    float maxPixels = 2 * std::max(screen.X * screen.Y, MinCanvasSize.X * MinCanvasSize.Y);
    float scale = std::min({pixelsPerUnit / Sprite::DefaultPixelsPerUnit,
                            MaxPixelsPerSide / std::max(file.Size.X, file.Size.Y),
                            std::sqrt(maxPixels / (file.Size.X * file.Size.Y))});
    if (file.IsSoft) scale = std::min(scale, 1.0f);
    scale *= file.Detail;
    return {std::max(1, static_cast<int>(std::lround(file.Size.X * scale))),
            std::max(1, static_cast<int>(std::lround(file.Size.Y * scale)))};
}

struct RenderedPicture {
    RenderedPicture() = default;
    RenderedPicture(const ArtFile& file, Vector2Int size, const Recoloring& recoloring)
        : Picture(file.Render(size.X, size.Y, recoloring)), Shape(PictureShape::FromBitmap(Picture)) {}

    Bitmap Picture;
    PictureShape Shape;
};

// Returns whether a new image would have the same size in pixels as this one, which happens once a size limit
// is reached. If so, marks this image as large enough for `pixelsPerUnit`.
bool TryReuse(Sprite::Image& image, Vector2Int size, float pixelsPerUnit) {
    if (!image.Texture ||
        std::lround(image.Uv.Width * static_cast<float>(image.Texture->Width())) != size.X ||
        std::lround(image.Uv.Height * static_cast<float>(image.Texture->Height())) != size.Y)
        return false;
    image.PixelsPerUnit = std::max(image.PixelsPerUnit, pixelsPerUnit);
    return true;
}

}  // namespace

ArtRenderer::ArtRenderer() { currentArtRenderer = this; }
ArtRenderer::~ArtRenderer() { currentArtRenderer = nullptr; }
ArtRenderer* ArtRenderer::Current() { return currentArtRenderer; }

Task<> ArtRenderer::WhenRendered(int maxFrames) {
    for (int i = 0; i < maxFrames && currentArtRenderer && currentArtRenderer->IsRendering(); ++i)
        co_await Yield();
}

void ArtRenderer::RequestImage(Sprite& sprite, float pixelsPerUnit, bool isUrgent) {
    std::shared_ptr<const ArtFile> file = sprite._file;
    Vector2Int size = file ? SizeInPixels(*file, pixelsPerUnit) : Vector2Int{};
    if (std::ranges::any_of(sprite._images,
                            [&](auto& image) { return TryReuse(image, size, pixelsPerUnit); }))
        return;
    int cost = size.X * size.Y + (file ? static_cast<int>(file->Data.size()) * PixelsPerByte : 0);
    bool canRenderNow = isUrgent && !_isGameHidden && _costThisFrame + cost <= MaxCostPerFrame;
    // Without a file there is nothing to render on another thread, only the chequered square to show.
    if (canRenderNow || _rendersAtOnce || !file) {
        _costThisFrame += cost;
        RenderNow(sprite, pixelsPerUnit);
        return;
    }
    sprite._isBeingRendered = true;
    ++_jobCount;
    _waitingJobs.push_back(
        {sprite.weak_from_this(), std::move(file), _recoloring, sprite._context, size, pixelsPerUnit});
    StartJobs();
}

void ArtRenderer::StartJobs() {
    while (!_waitingJobs.empty() && _pixelsUnderWay < MaxPixelsUnderWay) {
        Job job = std::move(_waitingJobs.front());
        _waitingJobs.pop_front();
        if (job.Target.expired()) {
            --_jobCount;
            continue;
        }
        _pixelsUnderWay += job.Size.X * job.Size.Y;
        auto rendered = std::make_shared<RenderedPicture>();
        auto render = [file = job.File, recoloring = job.Recoloring, size = job.Size, rendered] {
            *rendered = RenderedPicture(*file, size, *recoloring);
        };
        Workers::Current().Start(std::move(render), [this, job, rendered] {
            if (currentArtRenderer != this) return;
            --_jobCount;
            _pixelsUnderWay -= job.Size.X * job.Size.Y;
            std::shared_ptr<Sprite> sprite = job.Target.lock();
            if (!sprite || job.Context != GraphicsContext::Current()) return;
            sprite->_isBeingRendered = false;
            // If the sprite's colours have changed in the meantime, drop the result. The sprite is rendered
            // again when it is next needed.
            if (job.Recoloring != _recoloring && IsAffectedByChange(*job.File, *job.Recoloring)) return;
            Store(*sprite, rendered->Picture, std::move(rendered->Shape), job.PixelsPerUnit);
        });
    }
}

void ArtRenderer::RenderNow(Sprite& sprite, float pixelsPerUnit) {
    if (!sprite._file) return Store(sprite, Bitmap::Checkerboard(), {}, pixelsPerUnit);
    RenderedPicture rendered(*sprite._file, SizeInPixels(*sprite._file, pixelsPerUnit), *_recoloring);
    Store(sprite, rendered.Picture, std::move(rendered.Shape), pixelsPerUnit);
}

void ArtRenderer::Store(Sprite& sprite, const Bitmap& bitmap, PictureShape shape, float pixelsPerUnit) {
    bool isDamaged = bitmap.Width == 0;
    if (isDamaged) {
        Log::Error("Art " + sprite._file->Path + " is damaged");
        sprite._file = nullptr;
    }
    Atlas::Place place = isDamaged ? _atlas.Add(Bitmap::Checkerboard()) : _atlas.Add(bitmap);
    if (sprite._images.empty()) _renderedSprites.push_back(sprite.weak_from_this());
    sprite._images.push_back({place.Page->Texture, place.Uv, std::move(shape), pixelsPerUnit, place, _frame});
}

// Renders loaded sprites in advance: only a few at a time while the game is visible, so that sprites on the
// screen don't have to wait. Sprites loaded since the last call are left until the next call, as the coming
// frame may render them anyway.
void ArtRenderer::RenderAhead() {
    const int maxJobs = _isGameHidden ? 24 : 2;
    // Canvases show sprites at this scale, and cameras show most of them at about the same.
    Vector2 screen(Window::Current()->Size().Value());
    float pixelsPerUnit =
        Sprite::DefaultPixelsPerUnit * std::min(screen.X / MinCanvasSize.X, screen.Y / MinCanvasSize.Y);
    std::size_t next = 0;
    for (; next < _queuedInEarlierFrames && _jobCount < maxJobs; ++next) {
        std::shared_ptr<Sprite> sprite = _preloadQueue[next].lock();
        if (!sprite || !sprite->_file || sprite->_context == GraphicsContext::Current()) continue;
        sprite->_context = GraphicsContext::Current();
        RequestImage(*sprite, pixelsPerUnit, false);
    }
    _preloadQueue.erase(_preloadQueue.begin(), _preloadQueue.begin() + static_cast<std::ptrdiff_t>(next));
    _queuedInEarlierFrames = _preloadQueue.size();
}

bool ArtRenderer::IsAffectedByChange(const ArtFile& file, const Recoloring& previous) const {
    return file.IsSvg && (previous.Affects(file.Data) || _recoloring->Affects(file.Data));
}

std::shared_ptr<Sprite> ArtRenderer::RecoloredCopy(const Sprite& sprite, const Recoloring& recoloring) {
    std::shared_ptr<ArtFile> file;
    if (sprite._file) {
        file = std::make_shared<ArtFile>(*sprite._file);
        if (file->IsSvg) recoloring.Apply(file->Data);
    }
    auto recolored = std::make_shared<Sprite>(std::move(file));
    if (Current()) Current()->Preload(recolored);
    return recolored;
}

void ArtRenderer::SetRecoloring(Recoloring recoloring) {
    if (recoloring == *_recoloring) return;
    const std::shared_ptr<const Recoloring> previous =
        std::exchange(_recoloring, std::make_shared<const Recoloring>(std::move(recoloring)));
    std::erase_if(_renderedSprites, [&](const std::weak_ptr<Sprite>& weak) {
        std::shared_ptr<Sprite> sprite = weak.lock();
        if (!sprite) return true;
        if (!sprite->_file || !IsAffectedByChange(*sprite->_file, *previous)) return false;
        for (Sprite::Image& image : sprite->_images) Atlas::Remove(image.Place);
        sprite->_images.clear();
        // Render it again in advance, unless recolouring has just ended. That mostly happens as a scene ends,
        // when few of these sprites are still needed.
        if (!_recoloring->IsEmpty()) {
            sprite->_context = 0;
            Preload(sprite);
        }
        return true;
    });
}

void ArtRenderer::BeginFrame() {
    StartJobs();
    if (!_rendersAtOnce) RenderAhead();
    _costThisFrame = 0;
    if (++_frame % FramesBetweenSweeps == 0) DropUnneededImages();
}

// Removes images that would otherwise fill the atlas. Each sprite keeps its newest image. An older image is
// removed if it hasn't been shown for a while, or if the newest can replace it, being at least as large but
// not much larger.
void ArtRenderer::DropUnneededImages() {
    std::erase_if(_renderedSprites, [](const std::weak_ptr<Sprite>& weak) { return weak.expired(); });
    for (const std::weak_ptr<Sprite>& weak : _renderedSprites) {
        std::vector<Sprite::Image>& images = weak.lock()->_images;
        for (std::size_t i = 0; i + 1 < images.size();) {
            const float scale = images[i].PixelsPerUnit / images.back().PixelsPerUnit;
            const bool isReplaceable = scale <= 1 && scale > Sprite::MinImageScale;
            if (!isReplaceable && _frame - images[i].LastUsedFrame < FramesBetweenSweeps) {
                ++i;
                continue;
            }
            Atlas::Remove(images[i].Place);
            images.erase(images.begin() + static_cast<std::ptrdiff_t>(i));
        }
    }
    _atlas.DropEmptyPages();
}

void ArtRenderer::SetGameHidden(bool isHidden) {
    // The new scene's images have filled some of the gaps that the old scene left. Free the textures that are
    // still nearly empty.
    if (_isGameHidden && !isHidden) {
        Compact();
        malloc_trim(0);
    }
    _isGameHidden = isHidden;
}

void ArtRenderer::Compact() {
    DropUnneededImages();
    while (std::shared_ptr<Atlas::Page> page = _atlas.FindPageToEmpty()) {
        for (const std::weak_ptr<Sprite>& weak : _renderedSprites) {
            for (Sprite::Image& image : weak.lock()->_images) {
                if (image.Place.Page != page) continue;
                if (!_atlas.TryMoveToAnotherPage(image.Place)) return;
                image.Texture = image.Place.Page->Texture;
                image.Uv = image.Place.Uv;
            }
        }
        if (page->PictureCount > 0) return;
        _atlas.DropEmptyPages();
    }
}

}  // namespace Engine
