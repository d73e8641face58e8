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

// Draws sprites from their files, in the sizes in which they appear, and keeps them on the graphics card.
// Much at once is drawn on other threads and comes a frame or two later. What was loaded but not yet shown is
// drawn there ahead, so that it is ready with the scene, clip or skin that it came with. Belongs to the
// window.
class Art {
public:
    Art();
    ~Art();
    Art(const Art&) = delete;
    Art& operator=(const Art&) = delete;
    // Null if nothing can be drawn.
    static Art* Current();

    void BeginFrame();
    // Something is still being drawn elsewhere, or waits for it. A play that repeats must not wait for that.
    bool IsDrawing() const {
        return (_drawings > 0 || !_loaded.empty()) && !Workers::Current().IsRepeatable();
    }
    // Goes on when all is drawn, or after so many frames.
    static Task<> WhenDrawn(int longestFrames);
    // Has it drawn ahead.
    void Expect(const std::shared_ptr<Sprite>& sprite) { _loaded.push_back(sprite); }
    // While nobody sees the screen, other threads can draw all of it, and textures on which little is left
    // are given back.
    void SetCovered(bool isCovered);
    // Moves what lies on nearly empty textures to others, and gives those back. No frame that is seen has
    // time for it.
    void Gather();
    // For pictures that must be whole the first time.
    void SetAtOnce(bool isAtOnce) { _isAtOnce = isAtOnce; }

    // From now on all pictures have these colours; those that are there with others are drawn anew.
    void SetColors(Recolouring colors);
    // The same picture with other colours of the palette, whatever is drawn with it.
    static std::shared_ptr<Sprite> Painted(const Sprite& sprite, const Recolouring& colors);
    // What a colour of the palette is seen as now.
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

    // On this thread if it must be there at once and this frame still has time for it.
    void Draw(Sprite& sprite, float pixelsPerUnit, bool isUrgent);
    // Hands over to other threads what there is room for.
    void StartWaiting();
    void DrawNow(Sprite& sprite, float pixelsPerUnit);
    void Take(Sprite& sprite, const Bitmap& bitmap, PictureShape shape, float pixelsPerUnit);
    // Whether it looks different since there were these.
    bool IsRecoloured(const ArtFile& file, const Recolouring& before) const;
    void DrawAhead();
    void DropUndrawn();

    Atlas _atlas;
    std::shared_ptr<const Recolouring> _colors = std::make_shared<Recolouring>();
    std::vector<std::weak_ptr<Sprite>> _sprites;
    // Not yet shown when the last frame was drawn, and those that came since.
    std::vector<std::weak_ptr<Sprite>> _loaded;
    std::size_t _loadedBefore = 0;
    std::deque<Drawing> _waiting;
    std::uint32_t _frame = 0;
    int _costThisFrame = 0;
    // Those that wait too.
    int _drawings = 0;
    int _pixelsUnderWay = 0;
    bool _isAtOnce = false;
    bool _isCovered = false;
};

}  // namespace Engine
