/*
 * Tests how SDL events become input state. Virtual gamepads send their events through SDL's queue,
 * which RunFrame() empties into the source, while window, finger and mouse events are built by
 * hand and given to the source directly. The tests then read the results from the input state.
 */
#include "engine/graphics/Window.h"
#include "engine/input/SdlInputSource.h"

#include <SDL.h>
#include <gmock/gmock.h>

namespace Engine {

// Runs SDL's real event queue with virtual gamepads.
class SdlInputSourceTest : public testing::Test {
protected:
    static int PlugInGamepad() {
        return SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                         SDL_CONTROLLER_BUTTON_MAX, 0);
    }
    void RunFrame() {
        // The old frame ends before the new events are read, so their presses still count as new
        // when a test checks them.
        Input.EndFrame(0.02f);
        SDL_Event event;
        while (SDL_PollEvent(&event)) Source.HandleEvent(event);
    }
    // Skips the queue, so the source handles this event before those that are still waiting there.
    void SendWindowEvent(Uint8 kind) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = kind;
        Source.HandleEvent(event);
    }

    // Source is built from Screen and Input, so it must be declared after them.
    Window Screen{Window::Kind::None, {.Size = {800, 600}}};
    InputState Input;
    SdlInputSource Source{Screen, Input};
};

TEST_F(SdlInputSourceTest, GamepadsCanBePluggedInAndOutInAnyOrder) {
    int firstIndex = PlugInGamepad();
    // Some systems can't create virtual gamepads, which says nothing about the source.
    if (firstIndex < 0) GTEST_SKIP() << SDL_GetError();
    int secondIndex = PlugInGamepad();
    RunFrame();
    ASSERT_EQ(Input.Gamepads().size(), 2u);
    int secondId = Input.Gamepads()[1].Id;
    EXPECT_EQ(Input.Gamepads()[0].ModelGuid.size(), 32u);

    // SDL finds a joystick by its instance id only while it is open, so a result shows that the
    // source has opened the gamepad.
    SDL_Joystick* joystick = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(secondIndex));
    ASSERT_TRUE(joystick);
    SDL_JoystickSetVirtualButton(joystick, SDL_CONTROLLER_BUTTON_A, 1);
    // SDL's y axis points down, so its lowest value is the stick pushed fully up, and must give
    // exactly 1.
    SDL_JoystickSetVirtualAxis(joystick, SDL_CONTROLLER_AXIS_LEFTY, -32768);
    RunFrame();
    EXPECT_TRUE(Input.FindGamepad(secondId)->Buttons.WentDown(GamepadButton::A));
    EXPECT_EQ(Input.FindGamepad(secondId)->LeftStick(), Vector2(0, 1));

    // All in one frame, the first gamepad is unplugged while a button of the second is down, a third is
    // plugged in, and the window loses the focus, which releases all buttons.
    SDL_JoystickDetachVirtual(firstIndex);
    PlugInGamepad();
    Input.Rumble(secondId, 0, 1, 1);
    SendWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    RunFrame();
    ASSERT_EQ(Input.Gamepads().size(), 2u);
    EXPECT_EQ(Input.Gamepads()[0].Id, secondId);
    // The test never lets go of the virtual button, so its release must come from the loss of
    // focus.
    EXPECT_FALSE(Input.Gamepads()[0].Buttons.AnyDown());
    while (SDL_NumJoysticks() > 0) SDL_JoystickDetachVirtual(0);
    RunFrame();
    EXPECT_TRUE(Input.Gamepads().empty());
}

TEST_F(SdlInputSourceTest, IdentifiesButtonsByTheirPosition) {
    // This gamepad's lower button is labelled B, but must count as A.
    SDL_JoystickGUID model = SDL_JoystickGetGUIDFromString("030000007e0500000920000011010000");
    char* mapping = SDL_GameControllerMappingForGUID(model);
    if (!mapping) GTEST_SKIP() << SDL_GetError();
    // A failed EXPECT, unlike an ASSERT, goes on to the next line, so the mapping is freed either
    // way.
    EXPECT_THAT(mapping, testing::HasSubstr(",a:b0,b:b1,"));
    SDL_free(mapping);
}

TEST_F(SdlInputSourceTest, PlacesFingersFromTheLowerLeftAndCancelsThemOnFocusLoss) {
    SDL_Event event{};
    event.type = SDL_FINGERDOWN;
    event.tfinger.fingerId = 99;
    event.tfinger.x = 0.25f;
    event.tfinger.y = 0.25f;
    Source.HandleEvent(event);
    // The event is a union, so the finger's data must be cleared before the mouse button's is
    // written.
    event = {};
    event.type = SDL_MOUSEBUTTONDOWN;
    event.button = {
        .type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .state = SDL_PRESSED, .x = 10, .y = 590};
    Source.HandleEvent(event);
    ASSERT_EQ(Input.Touches().size(), 2u);
    // SDL gives fingers as fractions from the top: 0.25 * 800 = 200 and (1 - 0.25) * 600 = 450.
    // The mouse comes in pixels, and 600 - 590 = 10.
    EXPECT_EQ(Input.Touches()[0].Position, Vector2(200, 450));
    EXPECT_EQ(Input.Touches()[1].Position, Vector2(10, 10));
    RunFrame();
    SendWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    for (const FingerTouch& touch : Input.Touches()) EXPECT_EQ(touch.Phase, FingerPhase::Cancelled);
}

}  // namespace Engine
