/*
 * Sets up a small UI with windows made for tests, whose templates and database are written as JSON
 * into a temporary folder. The constructor writes the files, `Start` wires the services and
 * creates the UI manager, and `Resolve` then asks the model for a window while stepping the loop.
 * A test that wants a different window must call `WriteWindow` again before `Start`. Errors logged
 * meanwhile are gathered in `Errors`.
 */
#include "tests/game/ui/windows/TestWindows.h"

#include "engine/base/Log.h"
#include "engine/scene/BoundObject.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

// `WriteWindow` uses a window's name as its component type too, so the names registered here must
// match those in the database.
REGISTER_COMPONENT(TestWindow);
REGISTER_COMPONENT(OtherWindow);
REGISTER_COMPONENT(EagerWindow);
REGISTER_COMPONENT(FaultyWindow);

void TestWindow::ProcessSystemInput(SystemInputEnum command) {
    // Recorded before the base class acts on it, so a command that closes the window is in the
    // list as well.
    Received.push_back(command);
    UiCanvas::ProcessSystemInput(command);
}

TestWindows::TestWindows() {
    _listener = Log::Listen([this](const LogLine& line) {
        if (line.Level >= LogLevel::Error) Errors += line.Text + "\n";
    });
    WriteWindow("TestWindow", "BasicCanvasAnimator");
    WriteWindow("OtherWindow", "BasicCanvasAnimator");
    WriteWindow("EagerWindow", "BasicCanvasAnimator");
    WriteWindow("FaultyWindow", "InstantCanvasAnimator");
    // `LostWindow` has an entry but no template file, for tests of windows that can't be loaded.
    Folder.Write("Databases/windows/Main.json", R"({"type": "WindowsDatabaseMaster", "Windows": [
        {"Window": "TestWindow", "Reference": "windows/TestWindow"},
        {"Window": "OtherWindow", "Reference": "windows/OtherWindow"},
        {"Window": "EagerWindow", "Reference": "windows/EagerWindow"},
        {"Window": "FaultyWindow", "Reference": "windows/FaultyWindow"},
        {"Window": "LostWindow", "Reference": "windows/Lost"}]})");
}

TestWindows::~TestWindows() {
    // The scene goes first, while the services its objects were wired with still exist. The
    // listener goes last, so errors during this are still gathered, and no callback is left with a
    // dead `this`.
    Root.GetLoop().GetWorld().ReplaceScene("");
    Log::StopListening(_listener);
}

// `more` is put behind the animator's last field, so it must be empty or start with a comma. `,
// "X": 1` makes the animator end with `"CanvasGroup": ".", "X": 1}`. `InstantCanvasAnimator` gets
// neither of the two usual fields.
void TestWindows::WriteWindow(const std::string& name, const std::string& animator, const std::string& more) {
    bool hasFields = animator != "InstantCanvasAnimator";
    Folder.Write("windows/" + name + ".json",
                 R"({"Components": [{"Type": "Canvas"}, {"Type": "CanvasGroup"}, {"Type": ")" + name +
                     R"(", "Modal": {"IsStackable": true, "DefaultEscapeAction": "CloseWindow"}},
                     {"Type": ")" +
                     animator + "\"" +
                     (hasFields ? R"(, "WindowContent": "Content", "CanvasGroup": ".")" : "") + more +
                     R"(}], "Children": [{"Name": "Content", "Components": [{"Type": "UiRect"}]}]})");
}

void TestWindows::Start(std::vector<std::string> preload) {
    World& world = Root.GetLoop().GetWorld();
    Preload = std::move(preload);
    Wiring.Bind<World>().To(world);
    Wiring.Bind<SilentAudio>().As<IAudio>();
    Wiring.Bind<InputModel>().To(Input);
    Wiring.Bind<UIManagerModel>();
    auto database = Content.Load<WindowsDatabase>("Databases/windows/Main");
    // The lambda holds its own copy of the handle, as the local variable ends with this method.
    Wiring.Bind<WindowsDatabase>().From(
        [database](Container&) -> const WindowsDatabase& { return *database; });
    Wiring.Bind<std::vector<std::string>>().To(Preload);
    Model = &Wiring.Get<UIManagerModel>();
    Input.BindSource(Buttons).AddTo(_bindings);

    // Comes last, since creating the manager's object draws on the bindings above.
    Template manager(Json::Parse(R"({"Components": [{"Type": "Canvas", "SortingOrder": 1000},
        {"Type": "UiManager", "RootCanvas": "."}]})"));
    manager.Instantiate(world.Scene(), Wiring);
}

void TestWindows::Frames(int count) {
    for (int i = 0; i < count; ++i) Root.GetLoop().Step(0.02);
}

Held<CanvasModel> TestWindows::Resolve(const std::string& name) {
    Held<CanvasModel> found;
    // The model, name and result are parameters and not captures: a coroutine keeps its
    // parameters, but not the lambda's captures. `found` stays empty if the request fails or isn't
    // done within the four frames.
    auto resolve = [](UIManagerModel& model, std::string window, Held<CanvasModel>& result) -> Task<> {
        result = co_await model.ResolveWindow(window);
    };
    Disposables task;
    task.Run(resolve(*Model, name, found), "asking for a window");
    Frames(4);
    return found;
}

}  // namespace Quarro
