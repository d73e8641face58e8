#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "game/app/App.h"
#include "game/input/CursorController.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(CursorControllerTest, PointerHidesWhileItIsIdle) {
    App root;
    Window screen(Window::Kind::None, {.Size = {1280, 720}});
    InputState& mouse = root.GetLoop().GetWorld().System<InputState>();
    SimulatedDevice device("");
    // Hides the pointer after 4 s.
    CursorConfig config;
    CursorController cursor;
    cursor.Construct(device, root.GetLoop().GetWorld(), config);
    auto isVisibleAfter = [&](double seconds) {
        for (; seconds > 0; seconds -= 0.02) root.GetLoop().Step(0.02);
        return cursor.IsVisible();
    };
    mouse.MoveMouse({600, 300});
    EXPECT_TRUE(isVisibleAfter(3.9));
    EXPECT_FALSE(isVisibleAfter(0.2));
    mouse.MoveMouse({601, 300});
    EXPECT_TRUE(isVisibleAfter(0.02));
    EXPECT_FALSE(isVisibleAfter(4.1));
    mouse.MoveMouse({602, 300});
    root.GetLoop().Step(0.1);
    EXPECT_TRUE(cursor.IsVisible());
    EXPECT_FALSE(isVisibleAfter(4.1));
    // While the game doesn't have the focus, the pointer stays visible.
    device.SetFocus(false);
    EXPECT_TRUE(isVisibleAfter(10));
    device.SetFocus(true);
    EXPECT_TRUE(isVisibleAfter(3.9));
    EXPECT_FALSE(isVisibleAfter(0.2));
    // If other code shows the pointer, the idle time starts again.
    device.IsPointerVisible.Set(true);
    EXPECT_TRUE(isVisibleAfter(3.9));

    SimulatedDevice tv("");
    tv.Tv = true;
    CursorController tvCursor;
    tvCursor.Construct(tv, root.GetLoop().GetWorld(), config);
    isVisibleAfter(5);
    EXPECT_TRUE(tv.IsPointerVisible.Value());
}
