#pragma once

#include "engine/data/Assets.h"
#include "engine/inject/Container.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "game/app/App.h"
#include "game/input/InputModel.h"
#include "game/input/InputSource.h"
#include "game/ui/windows/UiCanvas.h"
#include "game/ui/windows/UiManager.h"
#include "tests/engine/data/TestFolder.h"
#include "tests/game/ui/SilentAudio.h"

#include <gtest/gtest.h>

namespace Quarro {

// Records the menu input that it receives.
class TestWindow : public ComponentOf<TestWindow, UiCanvas> {
public:
    void ProcessSystemInput(SystemInputEnum command) override;
    std::vector<SystemInputEnum> ReceivedCommands;
};
class OtherWindow : public ComponentOf<OtherWindow, TestWindow> {};
class SelfOpeningWindow : public ComponentOf<SelfOpeningWindow, TestWindow> {
public:
    void Construct() { Contract->Open(); }
};
// Can't be created, because the container lacks what `Construct` asks for.
class FaultyWindow : public ComponentOf<FaultyWindow, UiCanvas> {
public:
    void Construct(struct UnboundService&) {}
};

// A scene for the windows above. The constructor writes their templates, which a test may replace before it
// calls `Start`.
struct WindowsFixture : testing::Test {
    WindowsFixture();
    ~WindowsFixture() override;

    // Writes a window's template. `animator` is the type of its animator, and `fields` is added to the
    // animator's fields: `, "EnableShadow": false`.
    void WriteWindow(const std::string& name, const std::string& animator, const std::string& fields = "");
    // Runs `count` frames of 0.02 s.
    void RunFrames(int count);
    // Starts the `UiManager`, which creates the windows in `preload` in advance.
    void Start(std::vector<std::string> preload = {});
    // Asks for the window and runs a few frames. Returns null if it couldn't be created.
    Held<CanvasModel> ResolveWindow(const std::string& name);
    template <class T>
    T& Find() {
        return *Game.GetLoop().GetWorld().Scene().GetBelow<T>(true);
    }

    TestFolder Folder;
    // The game's assets, and the files that the test writes to `Folder`.
    Assets Content{"assets", Folder / ""};
    App Game{Workers::Mode::Repeatable};
    InputModel Input;
    InputSource Buttons;
    Container Services;
    UIManagerModel* Model = nullptr;
    std::vector<std::string> PreloadedWindows;
    std::string Errors;

private:
    Disposables _bindings;
    int _logListenerId;
};

}  // namespace Quarro
