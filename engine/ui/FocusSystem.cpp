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
    return candidate.IsInNavigation && !candidate.IsReachedOnlySideways && candidate.CanBeFocused();
}

// A disabled canvas hides everything on it, and some canvases aren't for keys.
bool IsOpenToKeys(const Canvas& canvas) { return canvas.IsActive() && canvas.TakesFocus; }

bool IsOpenToKeys(const SceneObject& object) {
    auto* canvas = object.Get<Canvas>();
    return object.IsActive() && (!canvas || IsOpenToKeys(*canvas));
}

// Whether `candidate` is on a canvas that keys can't reach, or scrolled out of view in a list. A list that
// also contains `from` doesn't count, because it scrolls to whatever is selected.
bool IsOutOfReach(const Selectable& candidate, const Selectable* from) {
    if (!candidate.GetCanvas() || !IsOpenToKeys(*candidate.GetCanvas())) return true;
    for (SceneObject* ancestor = candidate.Object().Parent(); ancestor; ancestor = ancestor->Parent()) {
        if (from && from->Object().IsBelow(*ancestor)) return false;
        if (ancestor->Get<UiMask>() && !UiRect::Of(*ancestor)->Contains(candidate.Area().Center()))
            return true;
    }
    return false;
}

}  // namespace

FocusSystem::FocusSystem(World& world) : _world(world), _input(world.System<InputState>()) {
    _disposables.Add(world.GetLoop().Input.Subscribe([this] { Update(); }));
}

void FocusSystem::Select(Selectable* selectable) {
    if (Selectable* previous = _selected.Get(); previous && previous != selectable)
        previous->SetSelected(false);
    _selected = selectable;
    if (!selectable) return;
    _isUsingKeys = true;
    selectable->SetSelected(true);
    for (SceneObject* ancestor = selectable->Object().Parent(); ancestor; ancestor = ancestor->Parent()) {
        if (auto* scrollArea = ancestor->Get<ScrollArea>()) scrollArea->ScrollIntoView(selectable->Area());
    }
}

void FocusSystem::DeliverBack() {
    _isBackUsed = false;
    bool isBackPressed = _input.WentDown(Key::Escape) || _input.WentDown(Key::Back);
    for (const Gamepad& gamepad : _input.Gamepads())
        isBackPressed |= gamepad.Buttons.WentDown(GamepadButton::B);
    if (isBackPressed && _backReceiver) _isBackUsed = std::exchange(_backReceiver, nullptr)->OnBack();
}

void FocusSystem::SetFirstSelected(Selectable& selectable) {
    SceneObject* root = _focusRoot.Get();
    // A list that is about to open isn't active yet, so its element has to wait.
    bool isInFocusedWindow = _selected && root && selectable.IsActive() && selectable.Object().IsBelow(*root);
    if (!isInFocusedWindow) return Remember(selectable);
    Remember(*_selected);
    Select(&selectable);
}

void FocusSystem::Update() {
    DeliverBack();
    if (_input.IsTextInputActive()) return;
    Vector2 step = ReadsDevices ? ReadStep() : Vector2{};
    bool isUsePressed = ReadsDevices && IsUsePressed();
    if (!_input.Touches().empty()) {
        // Fingers and the mouse need no focus.
        Select(nullptr);
        _isUsingKeys = false;
    } else if (step != Vector2{} || isUsePressed) {
        if (step != Vector2{}) Step(step);
        if (isUsePressed) UseSelected();
    } else if (_isUsingKeys) {
        EnsureSelected();
    } else {
        // Only note the press now, and select in the next frame. If we selected now and the game then called
        // `Step` for the same press, the selection would move at once.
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

void FocusSystem::UseSelected() {
    EnsureSelected();
    if (_selected) _selected->Use();
}

bool FocusSystem::IsUsePressed() const {
    bool isPressed = _input.WentDown(Key::Enter) || _input.WentDown(Key::KeypadEnter) ||
                     _input.WentDown(Key::Space) || _input.WentDown(Key::Select);
    for (const Gamepad& gamepad : _input.Gamepads()) isPressed |= gamepad.Buttons.WentDown(GamepadButton::A);
    return isPressed;
}

// Returns a step when a direction is first held, and repeats it while it stays held.
Vector2 FocusSystem::ReadStep() {
    auto oneIfHeld = [&](Key key, GamepadButton button) {
        bool isHeld = _input.IsDown(key);
        for (const Gamepad& gamepad : _input.Gamepads()) isHeld |= gamepad.Buttons.IsDown(button);
        return isHeld ? 1.0f : 0.0f;
    };
    Vector2 heldDirection{
        oneIfHeld(Key::Right, GamepadButton::DPadRight) - oneIfHeld(Key::Left, GamepadButton::DPadLeft),
        oneIfHeld(Key::Up, GamepadButton::DPadUp) - oneIfHeld(Key::Down, GamepadButton::DPadDown)};
    for (const Gamepad& gamepad : _input.Gamepads()) {
        Vector2 stick = gamepad.LeftStick();
        if (stick.Length() < StickThreshold) continue;
        heldDirection = std::abs(stick.X) > std::abs(stick.Y) ? Vector2{std::copysign(1.0f, stick.X), 0}
                                                              : Vector2{0, std::copysign(1.0f, stick.Y)};
    }
    if (heldDirection.X != 0) heldDirection.Y = 0;
    _secondsToRepeat -= Clocks::Current().Delta(TimeKind::Real);
    bool isNewDirection = heldDirection != _heldDirection;
    _heldDirection = heldDirection;
    if (heldDirection == Vector2{} || (!isNewDirection && _secondsToRepeat > 0)) return {};
    _secondsToRepeat = isNewDirection ? FirstRepeatSeconds : RepeatSeconds;
    return heldDirection;
}

SceneObject* FocusSystem::FindFocusRoot() const {
    const std::vector<Canvas*>& canvases = _world.System<UiSystem>().Canvases();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        bool takesFocus =
            (*canvas)->IsDrawnToScreen() && (*canvas)->TakesFocus && (*canvas)->Root().TakesFocus;
        if (!takesFocus || !First((*canvas)->Object())) continue;
        // This canvas may be only a part of a window, so look for the whole: the innermost canvas that traps
        // the focus, or else the outermost one.
        for (SceneObject* object = &(*canvas)->Object(); object; object = object->Parent()) {
            auto* enclosingCanvas = object->Get<Canvas>();
            if (enclosingCanvas && enclosingCanvas->TrapsFocus) return object;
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
        if (!IsOpenToKeys(within.Child(i))) continue;
        if (Selectable* found = First(within.Child(i))) return found;
    }
    return nullptr;
}

void FocusSystem::Remember(Selectable& selectable) {
    constexpr std::size_t MaxRemembered = 8;
    std::erase(_rememberedElements, Ref(selectable));
    if (_rememberedElements.size() == MaxRemembered) _rememberedElements.erase(_rememberedElements.begin());
    _rememberedElements.push_back(&selectable);
}

Selectable* FocusSystem::ChooseWithin(SceneObject& within) {
    if (_focusRoot.Get() == &within) {
        // The selected element is gone or disabled, or a touch has deselected it: choose the one nearest to
        // it.
        Selectable* nearest = nullptr;
        float lowestCost = HUGE_VALF;
        within.ForEachBelow<Selectable>(false, [&](Selectable& candidate) {
            if (!CanBeAutoSelected(candidate) || IsOutOfReach(candidate, nullptr)) return;
            Rect area = candidate.Area().BoundsOnCanvas();
            Vector2 gap = Gap(area, _selectedArea);
            float cost = std::max(0.0f, gap.X) + std::max(0.0f, gap.Y) +
                         0.1f * Distance(area.Center(), _selectedArea.Center());
            if (cost >= lowestCost) return;
            lowestCost = cost;
            nearest = &candidate;
        });
        return nearest;
    }
    for (auto entry = _rememberedElements.end(); entry != _rememberedElements.begin();) {
        Selectable* remembered = (--entry)->Get();
        if (!remembered || !remembered->Object().IsBelow(within)) continue;
        entry = _rememberedElements.erase(entry);
        if (remembered->CanBeFocused()) return remembered;
    }
    return First(within);
}

Selectable* FocusSystem::Next(const SceneObject& within, const Selectable& from, Vector2 step) const {
    Selectable* best = nullptr;
    float bestCost = HUGE_VALF;
    Rect fromArea = from.Area().BoundsOnCanvas();
    within.ForEachBelow<Selectable>(false, [&](Selectable& candidate) {
        if (&candidate == &from || !candidate.IsInNavigation || !candidate.CanBeFocused()) return;
        if (IsOutOfReach(candidate, &from)) return;
        Rect area = candidate.Area().BoundsOnCanvas();
        Vector2 offset = area.Center() - fromArea.Center();
        Vector2 gap = Gap(area, fromArea);
        float gapAhead = step.X != 0 ? gap.X : gap.Y, gapAside = step.X != 0 ? gap.Y : gap.X;
        // The candidate must lie beyond `from` in this direction, give or take a small overlap.
        if (Dot(offset, step) <= 0 || gapAhead < -MaxOverlap) return;
        if (candidate.IsReachedOnlySideways && (step.X == 0 || gapAside > 0)) return;
        // Elements off to the side must be much nearer to win. Of equally near ones, the most in line wins.
        float cost =
            std::max(0.0f, gapAhead) + 3 * std::max(0.0f, gapAside) + 0.1f * std::abs(Cross(offset, step));
        if (cost >= bestCost) return;
        bestCost = cost;
        best = &candidate;
    });
    return best;
}

}  // namespace Engine
