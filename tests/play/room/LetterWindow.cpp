/*
 * Slides a letter in over the stopped game, and lets its switch and slider set the lamps. `Open`
 * and `Close` only start a coroutine, and only from the fitting stage, so a call during a slide
 * does nothing. The coroutines move the stage on, and the diary gets a line for each change of
 * stage, switch or slider.
 */
#include "tests/play/room/LetterWindow.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/UiTweens.h"
#include "tests/play/room/Diary.h"

namespace Room {

using namespace Engine;

REGISTER_COMPONENT(LetterWindow);

namespace {

constexpr Vector2 AboveTheScreen{0, 900};

}  // namespace

void LetterWindow::Describe(Description<LetterWindow>& fields) {
    fields.Add("Panel", &LetterWindow::Panel)
        .Add("Shade", &LetterWindow::Shade)
        .Add("LampSwitch", &LetterWindow::LampSwitch)
        .Add("Glow", &LetterWindow::Glow)
        .Add("Lamps", &LetterWindow::Lamps)
        .Method<&LetterWindow::Open>("Open")
        .Method<&LetterWindow::Close>("Close");
}

void LetterWindow::OnCreated() {
    // Both callbacks use `this`, so the subscriptions are tied to the component's life.
    LampSwitch->IsOn()
        .Subscribe([this](bool isOn) {
            for (Ref<Lamp>& lamp : Lamps) lamp->SetEnabled(isOn);
            _diary->Write(isOn ? "lamps on" : "lamps off");
        })
        .AddTo(UntilDestroyed);
    Glow->Value()
        .Subscribe([this](float radius) {
            for (Ref<Lamp>& lamp : Lamps) lamp->Radius = radius;
            _diary->Write("glow " + std::to_string(std::lround(radius)));
        })
        .AddTo(UntilDestroyed);
}

void LetterWindow::OnFrame() {
    auto& input = GetWorld().System<InputState>();
    if (input.WentDown(Key::Escape)) Close();
}

void LetterWindow::Open() {
    if (_stage == WindowStage::Closed) UntilDestroyed.Run(SlideIn(), "opening the letter");
}

void LetterWindow::Close() {
    if (_stage == WindowStage::Opened) UntilDestroyed.Run(SlideOut(), "closing the letter");
}

Task<> LetterWindow::SlideIn() {
    // Game time stands still from here until the last step of `SlideOut`. The runner ignores its
    // keys meanwhile, because its frame delta is 0.
    Clocks::Current().SetTimeScale(0);
    Object().SetActive(true);
    Enter(WindowStage::Opening);
    Shade->Alpha = 0;
    Panel->SetAnchoredPosition(AboveTheScreen);
    // Kept in a local variable so that the fade lives as long as the coroutine; its 0.3 s end
    // before the 0.45 s of the move.
    Tween shade = FadeTo(*Shade, 1, 0.3);
    co_await MoveTo(*Panel, {}, 0.45).Eased(Ease::OutBack, 1);
    Enter(WindowStage::Opened);
}

Task<> LetterWindow::SlideOut() {
    Enter(WindowStage::Closing);
    Tween shade = FadeTo(*Shade, 0, 0.3);
    co_await MoveTo(*Panel, AboveTheScreen, 0.3).Eased(Ease::InBack, 1);
    Enter(WindowStage::Closed);
    Object().SetActive(false);
    Clocks::Current().SetTimeScale(1);
}

void LetterWindow::Enter(WindowStage stage) {
    _stage = stage;
    _diary->Write("window LetterWindow " + EnumText(stage));
}

}  // namespace Room
