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

class Art;
class RenderTarget;

// Where the game is seen. One at a time exists.
class Window {
public:
    enum class Kind {
        Screen,
        // Draws as on a screen, but only pictures show it.
        Offscreen,
        // Has a size and draws nothing; needs no graphics card.
        None,
    };

    struct Options {
        std::string Title = "Pelko";
        Vector2Int Size{1280, 720};
    };

    // Throws if the system gives no window or no OpenGL ES 3.
    Window(Kind kind, const Options& options);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;
    // Null if there is none.
    static Window* Current();

    Kind GetKind() const { return _kind; }
    // In pixels, not in the system's points.
    const Property<Vector2Int>& Size() const { return _size; }
    const Property<bool>& HasFocus() const { return _focus; }
    // Pixels for each of the system's points: 1 on a common screen, 2 to 4 on phones.
    float PixelDensity() const { return _density; }
    // What no notch, corner or edge of a TV hides, in pixels from the lower left corner.
    Rect SafeArea() const;
    // Pixels hidden at the left, bottom, right and top, as the device tells them.
    void SetHiddenEdges(const Vector4& edges);
    void SetSize(Vector2Int pixels);

    // Takes what the system has to tell, in order; `Events` passes all of it on.
    void PollEvents();
    Subject<const SDL_Event*> Events;
    Subject<> CloseAsked;
    // The system has taken the screen away, and the program ends when all have heard of it.
    Subject<> Lost;
    // Size or safe area are new.
    Subject<> LayoutChanged;

    // Cameras draw here; null is the window itself.
    RenderTarget* Target() const { return _target.get(); }
    void Clear(const Color& color);
    // Shows what was drawn since the last time.
    void Present();
    // What was drawn since then.
    Bitmap Read() const;

private:
    struct System;
    void RefreshSize();

    Kind _kind;
    std::unique_ptr<System> _system;
    std::unique_ptr<RenderTarget> _target;
    std::unique_ptr<Art> _art;
    Property<Vector2Int> _size;
    Property<bool> _focus{true};
    float _density = 1;
    Vector4 _hidden;
};

}  // namespace Engine
