#include "engine/graphics/Window.h"

#include "engine/base/Log.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/GraphicsContext.h"
#include "engine/graphics/RenderTarget.h"

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <stdexcept>
#include <string_view>

#include <SDL.h>
#include <dlfcn.h>
#include <epoxy/gl.h>
#include <malloc.h>

namespace Engine {

static Window* currentWindow = nullptr;

// Blocks of memory of at least this size go back to the system as soon as they are freed: most are pictures,
// which are no longer needed once they are in a texture. Software rendering needs many blocks of 64 KB in
// each frame, so those are kept.
static constexpr int LargeBlockBytes = 72 * 1024;
// How much free memory is kept for smaller blocks.
static constexpr int KeptFreeBytes = 4 * 1024 * 1024;

struct Window::SdlWindow {
    SDL_Window* Handle = nullptr;
    SDL_GLContext Context = nullptr;

    ~SdlWindow() {
        if (Context) SDL_GL_DeleteContext(Context);
        if (Handle) SDL_DestroyWindow(Handle);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
};

static void Require(bool worked, const char* error) {
    if (!worked) throw std::runtime_error(std::string(error) + ": " + SDL_GetError());
}

// Makes the game close as usual when the player logs out or closes the terminal that it was started from.
static void InstallSignalHandlers() {
    // SDL turns SIGTERM into a request to quit. If SIGHUP was ignored from the start, as with `nohup`, it
    // stays ignored.
    auto requestClose = [](int) { std::raise(SIGTERM); };
    if (std::signal(SIGHUP, requestClose) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    // The game must not end because nobody reads its log any more.
    std::signal(SIGPIPE, SIG_IGN);
}

// Called when the display server is gone, so that the game can save. By default, the X library ends the
// program at once.
static int OnDisplayLost(void*) {
    Log::Error("The display is gone");
    if (currentWindow) currentWindow->DisplayLost.Next();
    std::_Exit(1);
}

static void ListenForDisplayLoss() {
    // If this is an X window, SDL has already loaded the library.
    void* xLibrary = ::dlopen("libX11.so.6", RTLD_LAZY | RTLD_NOLOAD);
    if (!xLibrary) return;
    using Handler = int (*)(void*);
    auto setErrorHandler = reinterpret_cast<Handler (*)(Handler)>(::dlsym(xLibrary, "XSetIOErrorHandler"));
    if (setErrorHandler) setErrorHandler(OnDisplayLost);
}

Window* Window::Current() { return currentWindow; }

Window::Window(Kind kind, const Options& options) : _kind(kind), _size(options.Size) {
    if (currentWindow) throw std::logic_error("there is already a window");
    if (kind != Kind::None) {
        mallopt(M_MMAP_THRESHOLD, LargeBlockBytes);
        mallopt(M_TRIM_THRESHOLD, KeptFreeBytes);
        if (kind == Kind::Offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        Require(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0, "No screen to draw on");
        _sdlWindow = std::make_unique<SdlWindow>();
        // If no display responds, SDL quietly draws offscreen. Report an error instead.
        if (kind == Kind::Screen && !SDL_GetHint(SDL_HINT_VIDEODRIVER) &&
            SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))
            throw std::runtime_error("No display responds");

        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
        SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
        Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_RESIZABLE;
        _sdlWindow->Handle = SDL_CreateWindow(options.Title.c_str(), SDL_WINDOWPOS_CENTERED,
                                              SDL_WINDOWPOS_CENTERED, options.Size.X, options.Size.Y, flags);
        Require(_sdlWindow->Handle, "No window");
        _sdlWindow->Context = SDL_GL_CreateContext(_sdlWindow->Handle);
        Require(_sdlWindow->Context, "No OpenGL ES 3");
        SDL_GL_SetSwapInterval(kind == Kind::Screen ? 1 : 0);
        if (kind == Kind::Screen) {
            InstallSignalHandlers();
            ListenForDisplayLoss();
        }
        GraphicsContext::Begin();
        _artRenderer = std::make_unique<ArtRenderer>();
    }
    currentWindow = this;
    RefreshSize();
}

Window::~Window() {
    _artRenderer.reset();
    _target.reset();
    GraphicsContext::End();
    currentWindow = nullptr;
}

Rect Window::SafeArea() const {
    Vector2 size(_size.Value());
    return Rect::MinMax({_hiddenEdges.X, _hiddenEdges.Y}, {size.X - _hiddenEdges.Z, size.Y - _hiddenEdges.W});
}

void Window::SetHiddenEdges(const Vector4& edges) {
    if (edges == _hiddenEdges) return;
    _hiddenEdges = edges;
    LayoutChanged.Next();
}

void Window::SetSize(Vector2Int pixels) {
    pixels = {std::max(pixels.X, 1), std::max(pixels.Y, 1)};
    if (_kind == Kind::Screen) {
        SDL_SetWindowSize(_sdlWindow->Handle, static_cast<int>(pixels.X / _pixelDensity),
                          static_cast<int>(pixels.Y / _pixelDensity));
        RefreshSize();
    } else if (_size.Value() != pixels) {
        _size.Set(pixels);
        RefreshSize();
        LayoutChanged.Next();
    }
}

void Window::RefreshSize() {
    if (_kind == Kind::Offscreen) {
        // Offscreen, draw into a target of our own, as SDL's window would keep its initial size.
        Vector2Int size = _size.Value();
        if (!_target || _target->Width() != size.X || _target->Height() != size.Y) {
            _target = std::make_unique<RenderTarget>(size.X, size.Y);
        }
    } else if (_kind == Kind::Screen) {
        Vector2Int pixels, points;
        SDL_GL_GetDrawableSize(_sdlWindow->Handle, &pixels.X, &pixels.Y);
        SDL_GetWindowSize(_sdlWindow->Handle, &points.X, &points.Y);
        // A minimised window has no size; the game keeps the last one.
        if (pixels.X <= 0 || pixels.Y <= 0) return;
        if (points.X > 0) _pixelDensity = static_cast<float>(pixels.X) / points.X;
        if (pixels == _size.Value()) return;
        _size.Set(pixels);
        LayoutChanged.Next();
    }
}

void Window::PollEvents() {
    if (!_sdlWindow) return;
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) CloseRequested.Next();
        if (event.type == SDL_WINDOWEVENT) {
            switch (event.window.event) {
                case SDL_WINDOWEVENT_SIZE_CHANGED:
                    RefreshSize();
                    break;
                case SDL_WINDOWEVENT_FOCUS_GAINED:
                    _hasFocus.Set(true);
                    break;
                case SDL_WINDOWEVENT_FOCUS_LOST:
                    _hasFocus.Set(false);
                    break;
                default:
                    break;
            }
        }
        Events.Next(&event);
    }
}

void Window::Clear(const Color& color) {
    if (!GraphicsContext::Current()) return;
    glBindFramebuffer(GL_FRAMEBUFFER, _target ? _target->Handle() : 0);
    glDisable(GL_SCISSOR_TEST);
    glClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Window::Present() {
    if (_kind == Kind::Screen) SDL_GL_SwapWindow(_sdlWindow->Handle);
    // On a screen, swapping waits for each frame to be drawn. Offscreen, unfinished frames would pile up.
    if (_kind == Kind::Offscreen) glFinish();
}

Bitmap Window::TakeScreenshot() const {
    if (_target) return _target->Read();
    Vector2Int size = _size.Value();
    Bitmap bitmap(size.X, size.Y);
    if (!GraphicsContext::Current()) return bitmap;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(0, 0, size.X, size.Y, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.Pixels.data());
    // OpenGL returns the bottom row first.
    for (int y = 0; y < size.Y / 2; ++y) {
        std::swap_ranges(bitmap.At(0, y), bitmap.At(0, y) + size.X * 4, bitmap.At(0, size.Y - 1 - y));
    }
    return bitmap;
}

}  // namespace Engine
