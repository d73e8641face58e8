/*
 * Sets up a scene in which tests can open windows: it writes window templates and a database that
 * lists them into the test's folder, binds the services that the windows need and starts a
 * `UiManager`. The templates are written in the constructor, so a test can overwrite one before
 * `Start` puts the scene to work. `Start` has to come before `ResolveWindow`, which uses the model
 * that `Start` fetches. Errors logged in the meantime gather in `Errors`.
 */
#include "tests/game/ui/windows/WindowsFixture.h"

#include "engine/base/Log.h"
#include "engine/scene/BoundObject.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(TestWindow);
REGISTER_COMPONENT(OtherWindow);
REGISTER_COMPONENT(SelfOpeningWindow);
REGISTER_COMPONENT(FaultyWindow);

void TestWindow::ProcessSystemInput(SystemInputEnum command) {
    // Recorded first, so the command is in the list whatever the base class then does with it.
    ReceivedCommands.push_back(command);
    UiCanvas::ProcessSystemInput(command);
}

WindowsFixture::WindowsFixture() {
    _logListenerId = Log::Listen([this](const LogLine& line) {
        if (line.Level >= LogLevel::Error) Errors += line.Text + "\n";
    });
    WriteWindow("TestWindow", "BasicCanvasAnimator");
    WriteWindow("OtherWindow", "BasicCanvasAnimator");
    WriteWindow("SelfOpeningWindow", "BasicCanvasAnimator");
    WriteWindow("FaultyWindow", "InstantCanvasAnimator");
    // `LostWindow` is listed, but the constructor writes no template for its reference.
    Folder.Write("Databases/windows/Main.json", R"({"type": "WindowsDatabaseMaster", "Windows": [
        {"Window": "TestWindow", "Reference": "windows/TestWindow"},
        {"Window": "OtherWindow", "Reference": "windows/OtherWindow"},
        {"Window": "SelfOpeningWindow", "Reference": "windows/SelfOpeningWindow"},
        {"Window": "FaultyWindow", "Reference": "windows/FaultyWindow"},
        {"Window": "LostWindow", "Reference": "windows/Lost"}]})");
}

WindowsFixture::~WindowsFixture() {
    // The scene goes first, while the services and fields that its components use still exist. The
    // listener writes to `Errors`, so it has to stop before the members are destroyed.
    Game.GetLoop().GetWorld().StartEmptyScene("");
    Log::StopListening(_logListenerId);
}

void WindowsFixture::WriteWindow(const std::string& name, const std::string& animator,
                                 const std::string& fields) {
    // `InstantCanvasAnimator` gets neither of the two content fields. `fields` follows whatever
    // comes before it directly, so it has to begin with a comma.
    bool animatesContent = animator != "InstantCanvasAnimator";
    Folder.Write("windows/" + name + ".json",
                 R"({"Components": [{"Type": "Canvas"}, {"Type": "CanvasGroup"}, {"Type": ")" + name +
                     R"(", "Modal": {"IsStackable": true, "DefaultEscapeAction": "CloseWindow"}},
                     {"Type": ")" +
                     animator + "\"" +
                     (animatesContent ? R"(, "WindowContent": "Content", "CanvasGroup": ".")" : "") + fields +
                     R"(}], "Children": [{"Name": "Content", "Components": [{"Type": "UiRect"}]}]})");
}

void WindowsFixture::Start(std::vector<std::string> preload) {
    World& world = Game.GetLoop().GetWorld();
    PreloadedWindows = std::move(preload);
    Services.Bind<World>().To(world);
    Services.Bind<SilentAudio>().As<IAudio>();
    Services.Bind<InputModel>().To(Input);
    Services.Bind<UIManagerModel>();
    auto database = Content.Load<WindowsDatabase>("Databases/windows/Main");
    Services.Bind<WindowsDatabase>().From(
        [database](Container&) -> const WindowsDatabase& { return *database; });
    Services.Bind<std::vector<std::string>>().To(PreloadedWindows);
    Model = &Services.Get<UIManagerModel>();
    Input.BindSource(Buttons).AddTo(_bindings);

    Template manager(Json::Parse(R"({"Components": [{"Type": "Canvas", "SortingOrder": 1000},
        {"Type": "UiManager", "RootCanvas": "."}]})"));
    // Comes after the bindings, since the new components take what they ask for from `Services`.
    manager.Instantiate(world.Scene(), Services);
}

void WindowsFixture::RunFrames(int count) {
    for (int i = 0; i < count; ++i) Game.GetLoop().Step(0.02);
}

Held<CanvasModel> WindowsFixture::ResolveWindow(const std::string& name) {
    Held<CanvasModel> found;
    // The lambda captures nothing and takes the name by value, because a coroutine keeps its
    // parameters but not its captures. `found` is declared before `task` and so outlives it.
    auto resolve = [](UIManagerModel& model, std::string window, Held<CanvasModel>& result) -> Task<> {
        result = co_await model.ResolveWindow(window);
    };
    Disposables task;
    task.Run(resolve(*Model, name, found), "asking for a window");
    RunFrames(4);
    return found;
}

}  // namespace Quarro
