#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "game/app/App.h"
#include "game/input/CursorController.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(CursorControllerTest, PointerHidesWhileItIsIdle) {
    App game;
    Window screen(Window::Kind::None, {.Size = {1280, 720}});
    InputState& input = game.GetLoop().GetWorld().System<InputState>();
    SimulatedDevice device("");
    // The default settings hide the pointer after 4 s.
    CursorConfig config;
    CursorController cursor;
    cursor.Construct(device, game.GetLoop().GetWorld(), config);
    auto isVisibleAfter = [&](double seconds) {
        for (; seconds > 0; seconds -= 0.02) game.GetLoop().Step(0.02);
        return cursor.IsVisible();
    };
    input.MoveMouse({600, 300});
    EXPECT_TRUE(isVisibleAfter(3.9));
    EXPECT_FALSE(isVisibleAfter(0.2));
    input.MoveMouse({601, 300});
    EXPECT_TRUE(isVisibleAfter(0.02));
    EXPECT_FALSE(isVisibleAfter(4.1));
    input.MoveMouse({602, 300});
    game.GetLoop().Step(0.1);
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

    // On a TV, the controller leaves the pointer alone.
    SimulatedDevice tv("");
    tv.IsTvDevice = true;
    CursorController tvCursor;
    tvCursor.Construct(tv, game.GetLoop().GetWorld(), config);
    isVisibleAfter(5);
    EXPECT_TRUE(tv.IsPointerVisible.Value());
}
