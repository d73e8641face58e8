/*
 * Reports the open windows and the focused control of the scene to scripts, and opens a window by
 * its class name. Both reports are worked out anew on each call. Opening runs as a task, since
 * resolving a window may take time, and that task belongs to the component.
 */
#include "game/scripts/WindowReport.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FocusSystem.h"
#include "game/ui/windows/UiManager.h"

namespace Quarro {

REGISTER_COMPONENT(WindowReport);

// The name is taken by value so that it stays valid while the task is suspended. If no window is
// resolved, nothing is opened.
static Task<> OpenWindow(UIManagerModel& windows, std::string className) {
    Held<CanvasModel> window = co_await windows.ResolveWindow(className);
    if (window) window->Open();
}

void WindowReport::Construct(UiManager& windows, UIManagerModel& model) {
    GetWorld()
        .System<StateReport>()
        .Add([&windows] {
            std::string text;
            for (const auto& [className, stage] : windows.ListOpenWindows())
                text += (text.empty() ? "window " : "\nwindow ") + className + " " + EnumText(stage);
            return text;
        })
        .AddTo(UntilDestroyed);
    GetWorld()
        .System<StateReport>()
        .Add([this] {
            const Selectable* selected = GetWorld().System<FocusSystem>().Selected();
            // Without a selected control, or with one that is on no canvas, there is no view to
            // convert its place with, so the report is empty.
            if (!selected || !selected->GetCanvas()) return std::string();
            // In the coordinates of scripts: pixels of a 1280 x 720 screen, from its upper left corner.
            const CameraView& view = selected->GetCanvas()->View();
            // Uses the center of the control's area. A center at (0.25, 0.75) in the viewport is
            // reported as 320 180.
            Vector2 point = view.WorldToViewport(selected->Area().BoundsOnCanvas().Center());
            return Format("focus {0} at {1} {2}", selected->Object().Name(), static_cast<int>(point.X * 1280),
                          static_cast<int>((1 - point.Y) * 720));
        })
        .AddTo(UntilDestroyed);
    GetWorld()
        .System<ScriptRequests>()
        .Add("window",
             [this, &model](std::string_view name) {
                 // The request succeeds as soon as the task has started, even if the name turns
                 // out to match no window. Scripts can tell from the window report whether it
                 // opened.
                 UntilDestroyed.Run(OpenWindow(model, std::string(name)), "opening a window for a script");
                 return true;
             })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
