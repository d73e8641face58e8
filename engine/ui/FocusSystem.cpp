#include "engine/ui/FocusSystem.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/Loop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiSystem.h"

#include <cmath>

namespace Engine {

namespace {

constexpr float FirstRepeatSeconds = 0.4f;
constexpr float RepeatSeconds = 0.12f;
constexpr float StickThreshold = 0.5f;

}  // namespace

FocusSystem::FocusSystem(World& world) : _world(world), _input(world.System<InputState>()) {
    _disposables.Add(world.GetLoop().Input.Subscribe([this] { Update(); }));
}

void FocusSystem::Select(Selectable* selectable) {
    if (Selectable* before = _selected.Get()) before->_isSelected = false;
    _selected = selectable;
    if (selectable) selectable->_isSelected = true;
}

void FocusSystem::Update() {
    if (!IsEnabled || _input.IsTextStarted()) return;
    // Fingers and the mouse need no focus.
    if (!_input.Touches().empty()) Select(nullptr);

    Selectable* selected = _selected.Get();
    if (selected && !selected->CanBeUsed()) Select(selected = nullptr);

    Vector2 step = ReadStep();
    if (step != Vector2{} && !(selected && selected->OnStep(step))) {
        if (Selectable* next = FindNext(step)) Select(next);
    }
    bool use = _input.WentDown(Key::Enter) || _input.WentDown(Key::KeypadEnter) ||
               _input.WentDown(Key::Space) || _input.WentDown(Key::Select);
    for (const Gamepad& gamepad : _input.Gamepads()) use |= gamepad.Buttons.WentDown(GamepadButton::A);
    if (use && selected) selected->OnUsed();
}

// A step when a direction is first held, and again and again while it stays held.
Vector2 FocusSystem::ReadStep() {
    auto isHeld = [&](Key key, GamepadButton button) {
        bool held = _input.IsDown(key);
        for (const Gamepad& gamepad : _input.Gamepads()) held |= gamepad.Buttons.IsDown(button);
        return held ? 1.0f : 0.0f;
    };
    Vector2 held{isHeld(Key::Right, GamepadButton::DPadRight) - isHeld(Key::Left, GamepadButton::DPadLeft),
                 isHeld(Key::Up, GamepadButton::DPadUp) - isHeld(Key::Down, GamepadButton::DPadDown)};
    for (const Gamepad& gamepad : _input.Gamepads()) {
        Vector2 stick = gamepad.LeftStick();
        if (stick.Length() < StickThreshold) continue;
        held = std::abs(stick.X) > std::abs(stick.Y) ? Vector2{std::copysign(1.0f, stick.X), 0}
                                                     : Vector2{0, std::copysign(1.0f, stick.Y)};
    }
    if (held.X != 0) held.Y = 0;
    _secondsToRepeat -= Clocks::Current().Delta(TimeKind::Real);
    bool isNew = held != _held;
    _held = held;
    if (held == Vector2{} || (!isNew && _secondsToRepeat > 0)) return {};
    _secondsToRepeat = isNew ? FirstRepeatSeconds : RepeatSeconds;
    return held;
}

Selectable* FocusSystem::FindNext(Vector2 step) const {
    const std::vector<Canvas*>& canvases = _world.System<UiSystem>().Canvases();
    Selectable* selected = _selected.Get();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        Selectable* best = nullptr;
        float bestCost = HUGE_VALF;
        bool hasAny = false;
        Vector2 from =
            selected ? selected->Object().ToWorld().Point(selected->Area().Local().Center()) : Vector2{};
        (*canvas)->Object().ForEach<Selectable>(false, [&](Selectable& candidate) {
            if (!candidate.IsInNavigation || !candidate.CanBeUsed()) return;
            hasAny = true;
            Vector2 way = candidate.Object().ToWorld().Point(candidate.Area().Local().Center()) - from;
            float cost;
            if (selected) {
                float ahead = Dot(way, step);
                if (&candidate == selected || ahead < 1) return;
                // What lies to the side must be much nearer to be meant.
                cost = ahead + 3 * std::abs(Cross(way, step));
            } else {
                // The first one, as one reads.
                cost = way.X - 2 * way.Y;
            }
            if (cost < bestCost) {
                bestCost = cost;
                best = &candidate;
            }
        });
        // Windows below are out of reach.
        if (hasAny) return best;
    }
    return nullptr;
}

}  // namespace Engine
