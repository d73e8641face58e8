#include "engine/data/Assets.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/PointerSystem.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"

#include <cstdlib>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// All widgets in a window, as players see them. With PICTURES=folder it leaves pictures there.
struct GalleryTest : testing::Test {
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            Screen.Clear(Color::Black());
            Game.Step(0.02);
            Input.NextFrame(0.02f);
        }
    }
    void Shoot(const std::string& name) {
        Frames(30);
        if (const char* folder = std::getenv("PICTURES"))
            Screen.Read().SavePng(std::string(folder) + "/" + name + ".png");
    }

    Assets Content{"assets"};
    Window Screen{Window::Kind::Offscreen, {}};
    Loop Game{Workers::Mode::Repeatable};
    InputState& Input = Game.GetWorld().System<InputState>();
    PointerSystem& Pointers = Game.GetWorld().System<PointerSystem>();
    FocusSystem& Focus = Game.GetWorld().System<FocusSystem>();
    Container Wiring;
    SceneObject& Root =
        Content.Load<Template>("../tests/engine/ui/Gallery")->Instantiate(Game.GetWorld().Scene(), Wiring);
};

}  // namespace

TEST_F(GalleryTest, LooksRightOnEveryScreen) {
    for (Vector2Int size : {Vector2Int{1280, 720}, {2340, 1080}, {1024, 768}}) {
        Screen.SetSize(size);
        Shoot("gallery-" + std::to_string(size.X));
    }
}

TEST_F(GalleryTest, States) {
    auto press = [&](Key key) {
        Input.SetKey(key, true);
        Frames(1);
        Input.SetKey(key, false);
        Frames(1);
    };
    press(Key::Down);
    Shoot("focus-toggle");
    press(Key::Down);
    Shoot("focus-slider");
    press(Key::Down);
    press(Key::Down);
    press(Key::Enter);
    Shoot("list");
    press(Key::Escape);
    press(Key::Down);
    press(Key::Enter);
    Input.Type("Pelko the Digger");
    Frames(1);
    Input.SetKey(Key::LeftShift, true);
    for (int i = 0; i < 6; ++i) press(Key::Left);
    Shoot("typing");
    press(Key::Escape);
    press(Key::Right);
    Shoot("focus-button");
}
