#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/flow/Task.h"
#include "engine/flow/Workers.h"
#include "engine/graphics/Atlas.h"
#include "engine/graphics/PictureShape.h"
#include "engine/graphics/Recoloring.h"

#include <deque>
#include <memory>
#include <vector>

namespace Engine {

struct ArtFile;
class Sprite;

// Renders sprites' files into textures, at the sizes at which the sprites appear. Sprites that a frame has no
// time to render are left to other threads and appear a frame or two later. These threads also render loaded
// sprites in advance, so that they are ready when first shown. Owned by the window.
class ArtRenderer {
public:
    ArtRenderer();
    ~ArtRenderer();
    ArtRenderer(const ArtRenderer&) = delete;
    ArtRenderer& operator=(const ArtRenderer&) = delete;
    // The current window's art renderer. Null without a window, or if the window draws nothing.
    static ArtRenderer* Current();

    void BeginFrame();
    // Whether any sprites are being rendered or still have to be. Always false in repeatable runs, in which
    // nothing may depend on how long rendering takes.
    bool IsRendering() const {
        return (_jobCount > 0 || !_preloadQueue.empty()) && !Workers::Current().IsRepeatable();
    }
    // Completes when everything is rendered, or after `maxFrames`.
    static Task<> WhenRendered(int maxFrames);
    // Queues a sprite to be rendered ahead of time.
    void Preload(const std::shared_ptr<Sprite>& sprite) { _preloadQueue.push_back(sprite); }
    // Call this when the game is hidden, such as while a scene loads, and again when it is visible. While it
    // is hidden, other threads render everything; afterwards, nearly empty textures are freed.
    void SetGameHidden(bool isHidden);
    // Moves images off nearly empty textures and frees these textures. Takes too long to be called while the
    // game is visible.
    void Compact();
    // Renders each sprite as soon as it is needed, however long that takes: for screenshots and films, in
    // which none may be missing.
    void SetRendersAtOnce(bool rendersAtOnce) { _rendersAtOnce = rendersAtOnce; }

    // Replaces palette colours in all SVG art from now on. Sprites that have already been rendered are
    // rendered again if affected.
    void SetRecoloring(Recoloring recoloring);
    // Returns a copy of an SVG sprite with some palette colours replaced. The sprite itself doesn't change.
    static std::shared_ptr<Sprite> RecoloredCopy(const Sprite& sprite, const Recoloring& recoloring);
    // How a palette colour currently appears.
    static Color Recolored(const Color& color) {
        return Current() ? Current()->_recoloring->Replace(color) : color;
    }

private:
    friend class Sprite;

    struct Job {
        std::weak_ptr<Sprite> Target;
        std::shared_ptr<const ArtFile> File;
        std::shared_ptr<const Engine::Recoloring> Recoloring;
        std::uint32_t Context = 0;
        Vector2Int Size;
        float PixelsPerUnit = 0;
    };

    // Renders an image of the sprite for this scale, unless it already has one of the same size in pixels.
    // Leaves the work to another thread, unless `_rendersAtOnce` is set, or the image is urgent, the game is
    // visible and this frame has time left for it.
    void RequestImage(Sprite& sprite, float pixelsPerUnit, bool isUrgent);
    // Passes waiting jobs to other threads, up to a limit.
    void StartJobs();
    void RenderNow(Sprite& sprite, float pixelsPerUnit);
    void Store(Sprite& sprite, const Bitmap& bitmap, PictureShape shape, float pixelsPerUnit);
    // Whether a file uses any palette colour that is replaced now, or that was replaced in `previous`.
    bool IsAffectedByChange(const ArtFile& file, const Recoloring& previous) const;
    void RenderAhead();
    void DropUnneededImages();

    Atlas _atlas;
    std::shared_ptr<const Recoloring> _recoloring = std::make_shared<Recoloring>();
    std::vector<std::weak_ptr<Sprite>> _renderedSprites;
    // Loaded sprites that still have to be rendered in advance, oldest first.
    std::vector<std::weak_ptr<Sprite>> _preloadQueue;
    std::size_t _queuedInEarlierFrames = 0;
    std::deque<Job> _waitingJobs;
    std::uint32_t _frame = 0;
    int _costThisFrame = 0;
    // The number of jobs that are waiting or under way.
    int _jobCount = 0;
    int _pixelsUnderWay = 0;
    bool _rendersAtOnce = false;
    bool _isGameHidden = false;
};

}  // namespace Engine
