#pragma once

#include "engine/base/Color.h"
#include "engine/base/Rect.h"
#include "engine/base/Vector2Int.h"
#include "engine/base/Vector4.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "engine/graphics/Bitmap.h"

#include <memory>
#include <string>

union SDL_Event;

namespace Engine {

class ArtRenderer;
class RenderTarget;

// The game's window. Only one exists at a time.
class Window {
public:
    enum class Kind {
        Screen,
        // Draws as on a screen, but can only be seen in screenshots.
        Offscreen,
        // Has a size and draws nothing; needs no graphics card.
        None,
    };

    struct Options {
        std::string Title = "Pelko";
        Vector2Int Size{1280, 720};
    };

    // Throws if there is already a window, or if the system provides no window or no OpenGL ES 3.
    Window(Kind kind, const Options& options);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;
    // Null if there is none.
    static Window* Current();

    Kind GetKind() const { return _kind; }
    // In pixels, not in the system's points.
    const Property<Vector2Int>& Size() const { return _size; }
    const Property<bool>& HasFocus() const { return _hasFocus; }
    // Pixels per system point: 1 on a common screen, 2 to 4 on phones.
    float PixelDensity() const { return _pixelDensity; }
    // The area not hidden by notches, corners or the edges of a TV, in pixels from the lower left corner.
    Rect SafeArea() const;
    // Pixels hidden at the left, bottom, right and top, as reported by the device.
    void SetHiddenEdges(const Vector4& edges);
    void SetSize(Vector2Int pixels);

    // Handles the system's events in order; `Events` passes all of them on.
    void PollEvents();
    Subject<const SDL_Event*> Events;
    Subject<> CloseRequested;
    // Sent when the connection to the display is lost. Afterwards, the program ends.
    Subject<> DisplayLost;
    // Sent when the size or the safe area has changed.
    Subject<> LayoutChanged;

    // The target that cameras draw to; null means the window itself.
    RenderTarget* Target() const { return _target.get(); }
    void Clear(const Color& color);
    // Shows everything drawn since the last call.
    void Present();
    // Returns the current picture. Call this before `Present`, which may discard it.
    Bitmap TakeScreenshot() const;

private:
    struct SdlWindow;
    void RefreshSize();

    Kind _kind;
    std::unique_ptr<SdlWindow> _sdlWindow;
    std::unique_ptr<RenderTarget> _target;
    std::unique_ptr<ArtRenderer> _artRenderer;
    Property<Vector2Int> _size;
    Property<bool> _hasFocus{true};
    float _pixelDensity = 1;
    Vector4 _hiddenEdges;
};

}  // namespace Engine
