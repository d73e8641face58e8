#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/flow/Task.h"
#include "engine/flow/Workers.h"
#include "engine/graphics/Atlas.h"
#include "engine/graphics/PictureShape.h"
#include "engine/graphics/Recolouring.h"

#include <deque>
#include <memory>
#include <vector>

namespace Engine {

struct ArtFile;
class Sprite;

// Draws sprites from their files into textures, at the sizes at which they appear. Sprites that a frame has
// no time to draw are left to other threads and appear a frame or two later. These threads also draw loaded
// sprites in advance, so that they are ready when first shown. Owned by the window.
class Art {
public:
    Art();
    ~Art();
    Art(const Art&) = delete;
    Art& operator=(const Art&) = delete;
    // The art of the current window. Null without a window, or if the window draws nothing.
    static Art* Current();

    void BeginFrame();
    // Whether any sprites are being drawn or still have to be. Always false in repeatable runs, in which
    // nothing may depend on how long drawing takes.
    bool IsDrawing() const {
        return (_drawingCount > 0 || !_preloadQueue.empty()) && !Workers::Current().IsRepeatable();
    }
    // Completes when everything is drawn, or after `maxFrames`.
    static Task<> WhenDrawn(int maxFrames);
    // Queues a sprite to be drawn ahead of time.
    void Preload(const std::shared_ptr<Sprite>& sprite) { _preloadQueue.push_back(sprite); }
    // Call this when the game is hidden, such as while a scene loads, and again when it is visible. While it
    // is hidden, other threads draw everything; afterwards, nearly empty textures are freed.
    void SetGameHidden(bool isHidden);
    // Moves images off nearly empty textures and frees these textures. Takes too long to be called while the
    // game is visible.
    void Compact();
    // Draws each sprite as soon as it is needed, however long that takes: for screenshots and films, in which
    // none may be missing.
    void SetDrawsAtOnce(bool isAtOnce) { _drawsAtOnce = isAtOnce; }

    // Replaces palette colours in all SVG art from now on. Sprites already drawn are redrawn if affected.
    void SetColors(Recolouring colors);
    // Returns a copy of an SVG sprite with some palette colours replaced. The sprite itself doesn't change.
    static std::shared_ptr<Sprite> RecolouredCopy(const Sprite& sprite, const Recolouring& colors);
    // How a palette colour currently appears.
    static Color Recoloured(const Color& color) {
        return Current() ? Current()->_colors->Replace(color) : color;
    }

private:
    friend class Sprite;

    struct Drawing {
        std::weak_ptr<Sprite> Target;
        std::shared_ptr<const ArtFile> File;
        std::shared_ptr<const Recolouring> Colors;
        std::uint32_t Context = 0;
        Vector2Int Size;
        float PixelsPerUnit = 0;
    };

    // Draws an image of the sprite for this scale, unless it already has one of the same size in pixels. An
    // urgent one is drawn on this thread if the game is visible and the frame still has time for it. All
    // others are drawn on another thread, unless `_drawsAtOnce` is set.
    void Draw(Sprite& sprite, float pixelsPerUnit, bool isUrgent);
    // Passes waiting drawings to other threads, up to a limit.
    void StartDrawings();
    void DrawNow(Sprite& sprite, float pixelsPerUnit);
    void Store(Sprite& sprite, const Bitmap& bitmap, PictureShape shape, float pixelsPerUnit);
    // Whether a file uses any palette colour that is replaced now, or that was replaced in `before`.
    bool IsRecoloured(const ArtFile& file, const Recolouring& before) const;
    void DrawAhead();
    void DropUnneededImages();

    Atlas _atlas;
    std::shared_ptr<const Recolouring> _colors = std::make_shared<Recolouring>();
    std::vector<std::weak_ptr<Sprite>> _sprites;
    // Loaded sprites that still have to be drawn in advance, oldest first.
    std::vector<std::weak_ptr<Sprite>> _preloadQueue;
    std::size_t _queuedInEarlierFrames = 0;
    std::deque<Drawing> _waiting;
    std::uint32_t _frame = 0;
    int _costThisFrame = 0;
    // The number of drawings that are waiting or under way.
    int _drawingCount = 0;
    int _pixelsUnderWay = 0;
    bool _drawsAtOnce = false;
    bool _isGameHidden = false;
};

}  // namespace Engine
