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

// Draws sprites from their files, at the sizes in which they appear, and keeps them on the graphics card.
// Sprites that a frame has no time to draw are left to other threads and appear a frame or two later. These
// threads also draw loaded sprites ahead of time, so that they are ready when their scene, clip or skin is
// first shown. Owned by the window.
class Art {
public:
    Art();
    ~Art();
    Art(const Art&) = delete;
    Art& operator=(const Art&) = delete;
    // Null if nothing can be drawn.
    static Art* Current();

    void BeginFrame();
    // Whether drawings are under way or waiting. Always false in repeatable runs, which must not wait.
    bool IsDrawing() const {
        return (_drawings > 0 || !_loaded.empty()) && !Workers::Current().IsRepeatable();
    }
    // Completes when everything is drawn, or after `longestFrames`.
    static Task<> WhenDrawn(int longestFrames);
    // Queues it to be drawn ahead of time.
    void Preload(const std::shared_ptr<Sprite>& sprite) { _loaded.push_back(sprite); }
    // Whether the game is hidden, as while a scene loads. Meanwhile other threads draw everything;
    // afterwards, nearly empty textures are freed.
    void SetCovered(bool isCovered);
    // Moves pictures off nearly empty textures and frees those. Too slow for a frame that is seen.
    void Compact();
    // Draws each sprite as soon as it is needed, however long that takes: for screenshots and films, in which
    // none may be missing.
    void SetDrawsAtOnce(bool isAtOnce) { _drawsAtOnce = isAtOnce; }

    // Changes the colours of all pictures from now on; existing ones are redrawn if they are affected.
    void SetColors(Recolouring colors);
    // Returns the same picture with other palette colours; other pictures aren't affected.
    static std::shared_ptr<Sprite> Painted(const Sprite& sprite, const Recolouring& colors);
    // How a palette colour currently appears.
    static Color Recoloured(const Color& color) { return Current() ? Current()->_colors->Of(color) : color; }

private:
    friend class Sprite;

    struct Drawing {
        std::weak_ptr<Sprite> For;
        std::shared_ptr<const ArtFile> File;
        std::shared_ptr<const Recolouring> Colors;
        std::uint32_t Context = 0;
        Vector2Int Size;
        float PixelsPerUnit = 0;
    };

    // Draws on this thread if it is urgent and this frame still has time for it, else on another.
    void Draw(Sprite& sprite, float pixelsPerUnit, bool isUrgent);
    // Passes waiting drawings to other threads, as far as there is room.
    void StartWaiting();
    void DrawNow(Sprite& sprite, float pixelsPerUnit);
    void Store(Sprite& sprite, const Bitmap& bitmap, PictureShape shape, float pixelsPerUnit);
    // Whether switching from `before` to the current colours changes its look.
    bool IsRecoloured(const ArtFile& file, const Recolouring& before) const;
    void DrawAhead();
    void DropUndrawn();

    Atlas _atlas;
    std::shared_ptr<const Recolouring> _colors = std::make_shared<Recolouring>();
    std::vector<std::weak_ptr<Sprite>> _sprites;
    // Loaded sprites that may not have been shown yet; the first `_loadedBefore` are from earlier frames.
    std::vector<std::weak_ptr<Sprite>> _loaded;
    std::size_t _loadedBefore = 0;
    std::deque<Drawing> _waiting;
    std::uint32_t _frame = 0;
    int _costThisFrame = 0;
    // Includes those that wait.
    int _drawings = 0;
    int _pixelsUnderWay = 0;
    bool _drawsAtOnce = false;
    bool _isCovered = false;
};

}  // namespace Engine
