#include "engine/ui/FocusSystem.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/Loop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/UiMask.h"
#include "engine/ui/UiSystem.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {

namespace {

constexpr float FirstRepeatSeconds = 0.4f;
constexpr float RepeatSeconds = 0.12f;
constexpr float StickThreshold = 0.5f;
// How far an element may overlap the selected one and still be reached by a step, in canvas units.
constexpr float MaxOverlap = 10;

// How far two rectangles are apart along each axis; below 0 where they overlap.
Vector2 Gap(const Rect& a, const Rect& b) {
    Vector2 offset = a.Center() - b.Center();
    return {std::abs(offset.X) - (a.Width + b.Width) / 2, std::abs(offset.Y) - (a.Height + b.Height) / 2};
}

// Whether an element can be selected automatically, not just by a step towards it.
bool CanBeAutoSelected(const Selectable& candidate) {
    return candidate.IsInNavigation && !candidate.IsReachedFromBeside && candidate.CanBeFocused();
}

// A disabled canvas hides everything on it, and some canvases aren't for keys.
bool IsOpenToKeys(const Canvas& canvas) { return canvas.IsActive() && canvas.TakesFocus; }

bool IsShown(const SceneObject& object) {
    auto* canvas = object.Get<Canvas>();
    return object.IsActive() && (!canvas || IsOpenToKeys(*canvas));
}

// Whether `candidate` is on a canvas that keys can't reach, or scrolled out of view in a list. In a list that
// also contains `from`, nothing is hidden, because the list scrolls to whatever is selected.
bool IsHidden(const Selectable& candidate, const Selectable* from) {
    if (!candidate.OnCanvas() || !IsOpenToKeys(*candidate.OnCanvas())) return true;
    for (SceneObject* above = candidate.Object().Parent(); above; above = above->Parent()) {
        if (from && from->Object().IsBelow(*above)) return false;
        if (above->Get<UiMask>() && !UiRect::Of(*above)->Contains(candidate.Area().Center())) return true;
    }
    return false;
}

}  // namespace

FocusSystem::FocusSystem(World& world) : _world(world), _input(world.System<InputState>()) {
    _disposables.Add(world.GetLoop().Input.Subscribe([this] { Update(); }));
}

void FocusSystem::Select(Selectable* selectable) {
    if (Selectable* before = _selected.Get(); before && before != selectable) before->SetSelected(false);
    _selected = selectable;
    if (!selectable) return;
    _isUsingKeys = true;
    selectable->SetSelected(true);
    for (SceneObject* above = selectable->Object().Parent(); above; above = above->Parent()) {
        if (auto* scroll = above->Get<ScrollArea>()) scroll->Show(selectable->Area());
    }
}

void FocusSystem::DeliverBack() {
    _isBackUsed = false;
    bool isBack = _input.WentDown(Key::Escape) || _input.WentDown(Key::Back);
    for (const Gamepad& gamepad : _input.Gamepads()) isBack |= gamepad.Buttons.WentDown(GamepadButton::B);
    if (isBack && _backReceiver) _isBackUsed = std::exchange(_backReceiver, nullptr)->OnBack();
}

void FocusSystem::SetFirstSelected(Selectable& selectable) {
    SceneObject* root = _focusRoot.Get();
    // A list that is about to open isn't active yet, so its element has to wait.
    bool isHere = _selected && root && selectable.IsActive() && selectable.Object().IsBelow(*root);
    if (!isHere) return Remember(selectable);
    Remember(*_selected);
    Select(&selectable);
}

void FocusSystem::Update() {
    DeliverBack();
    if (_input.IsTextStarted()) return;
    Vector2 step = ReadsDevices ? ReadStep() : Vector2{};
    bool isUse = ReadsDevices && IsUsePressed();
    if (!_input.Touches().empty()) {
        // Fingers and the mouse need no focus.
        Select(nullptr);
        _isUsingKeys = false;
    } else if (step != Vector2{} || isUse) {
        if (step != Vector2{}) Step(step);
        if (isUse) Use();
    } else if (_isUsingKeys) {
        EnsureSelected();
    } else {
        // Show the selection only in the next frame: if the game calls `Step` for this press, that should
        // show the selection, not move it.
        _isUsingKeys = IsAnyPressed();
    }
}

bool FocusSystem::IsAnyPressed() const {
    return _input.Keys().AnyWentDown() || std::ranges::any_of(_input.Gamepads(), [](const Gamepad& gamepad) {
               return gamepad.Buttons.AnyWentDown();
           });
}

bool FocusSystem::EnsureSelected() {
    _isUsingKeys = true;
    SceneObject* root = FindFocusRoot();
    Selectable* selected = _selected.Get();
    bool isInReach = selected && root && selected->Object().IsBelow(*root) && selected->CanBeFocused();
    if (isInReach) {
        _selectedArea = selected->Area().BoundsOnCanvas();
    } else {
        if (selected && _focusRoot.Get() != root) Remember(*selected);
        Select(root ? ChooseWithin(*root) : nullptr);
    }
    _focusRoot = root;
    return isInReach;
}

void FocusSystem::Step(Vector2 step) {
    if (!EnsureSelected() || _selected->OnStep(step)) return;
    if (Selectable* next = Next(*_focusRoot, *_selected, step)) Select(next);
}

void FocusSystem::Use() {
    EnsureSelected();
    if (_selected) _selected->Use();
}

bool FocusSystem::IsUsePressed() const {
    bool isUse = _input.WentDown(Key::Enter) || _input.WentDown(Key::KeypadEnter) ||
                 _input.WentDown(Key::Space) || _input.WentDown(Key::Select);
    for (const Gamepad& gamepad : _input.Gamepads()) isUse |= gamepad.Buttons.WentDown(GamepadButton::A);
    return isUse;
}

// Returns a step when a direction is first held, and repeats it while it stays held.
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
    bool isNew = held != _heldDirection;
    _heldDirection = held;
    if (held == Vector2{} || (!isNew && _secondsToRepeat > 0)) return {};
    _secondsToRepeat = isNew ? FirstRepeatSeconds : RepeatSeconds;
    return held;
}

SceneObject* FocusSystem::FindFocusRoot() const {
    const std::vector<Canvas*>& canvases = _world.System<UiSystem>().Canvases();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        bool takesFocus = (*canvas)->IsOnScreen() && (*canvas)->TakesFocus && (*canvas)->Root().TakesFocus;
        if (!takesFocus || !First((*canvas)->Object())) continue;
        // This canvas may be only a part of a window, so look for the whole: the innermost canvas that keeps
        // the focus, or else the outermost one.
        for (SceneObject* object = &(*canvas)->Object(); object; object = object->Parent()) {
            auto* above = object->Get<Canvas>();
            if (above && above->KeepsFocus) return object;
        }
        return &(*canvas)->Root().Object();
    }
    return nullptr;
}

Selectable* FocusSystem::First(const SceneObject& within) const {
    for (const auto& component : within.Components()) {
        if (!component->Type().Is(TypeOf<Selectable>())) continue;
        auto& selectable = static_cast<Selectable&>(*component);
        if (CanBeAutoSelected(selectable)) return &selectable;
    }
    for (std::size_t i = 0; i < within.ChildCount(); ++i) {
        if (!IsShown(within.Child(i))) continue;
        if (Selectable* found = First(within.Child(i))) return found;
    }
    return nullptr;
}

void FocusSystem::Remember(Selectable& selectable) {
    constexpr std::size_t MaxRemembered = 8;
    std::erase(_remembered, Ref(selectable));
    if (_remembered.size() == MaxRemembered) _remembered.erase(_remembered.begin());
    _remembered.push_back(&selectable);
}

Selectable* FocusSystem::ChooseWithin(SceneObject& within) {
    if (_focusRoot.Get() == &within) {
        // The selected element is gone or disabled, or a touch has deselected it: choose the one nearest to
        // it.
        Selectable* nearest = nullptr;
        float lowestCost = HUGE_VALF;
        within.ForEach<Selectable>(false, [&](Selectable& candidate) {
            if (!CanBeAutoSelected(candidate) || IsHidden(candidate, nullptr)) return;
            Rect place = candidate.Area().BoundsOnCanvas();
            Vector2 gap = Gap(place, _selectedArea);
            float cost = std::max(0.0f, gap.X) + std::max(0.0f, gap.Y) +
                         0.1f * Distance(place.Center(), _selectedArea.Center());
            if (cost >= lowestCost) return;
            lowestCost = cost;
            nearest = &candidate;
        });
        return nearest;
    }
    for (auto place = _remembered.end(); place != _remembered.begin();) {
        Selectable* before = (--place)->Get();
        if (!before || !before->Object().IsBelow(within)) continue;
        place = _remembered.erase(place);
        if (before->CanBeFocused()) return before;
    }
    return First(within);
}

Selectable* FocusSystem::Next(const SceneObject& within, const Selectable& from, Vector2 step) const {
    Selectable* best = nullptr;
    float bestCost = HUGE_VALF;
    Rect start = from.Area().BoundsOnCanvas();
    within.ForEach<Selectable>(false, [&](Selectable& candidate) {
        if (&candidate == &from || !candidate.IsInNavigation || !candidate.CanBeFocused()) return;
        if (IsHidden(candidate, &from)) return;
        Rect place = candidate.Area().BoundsOnCanvas();
        Vector2 offset = place.Center() - start.Center();
        Vector2 gap = Gap(place, start);
        float ahead = step.X != 0 ? gap.X : gap.Y, aside = step.X != 0 ? gap.Y : gap.X;
        // The candidate must lie beyond `from` in this direction, give or take a small overlap.
        if (Dot(offset, step) <= 0 || ahead < -MaxOverlap) return;
        if (candidate.IsReachedFromBeside && (step.X == 0 || aside > 0)) return;
        // Elements off to the side must be much nearer to win. Of equally near ones, the most in line wins.
        float cost = std::max(0.0f, ahead) + 3 * std::max(0.0f, aside) + 0.1f * std::abs(Cross(offset, step));
        if (cost >= bestCost) return;
        bestCost = cost;
        best = &candidate;
    });
    return best;
}

}  // namespace Engine
