/*
 * Merges a direction pad and three buttons into one `InputSource` bound to the input model. Jump
 * and action send commands, while the jetpack button is smoothed into an upward push that
 * `WriteDirection` adds to the pad's output. Separate subscriptions open and close the window,
 * fade it, highlight the buttons that hints point at and show which ones are available. The
 * jetpack part starts later, once its control type has been loaded.
 */
#include "game/input/controls/ScreenButtonsControlsWindow.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiTweens.h"
#include "game/app/App.h"
#include "game/app/StreamOperators.h"
#include "game/input/InputModel.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/level/hints/HintModel.h"
#include "game/player/PlayerModel.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "game/ui/windows/OpenWhile.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ScreenButtonsControlsWindow);

constexpr DirectionEnum AllExceptUp = DirectionEnum::Left | DirectionEnum::Right | DirectionEnum::Down;

void ScreenButtonsControlsWindow::Describe(Description<ScreenButtonsControlsWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("FadeCanvasGroup", &ScreenButtonsControlsWindow::_fadeCanvasGroup)
        .Require("DirectionPad", &ScreenButtonsControlsWindow::_directionPad)
        .Require("JumpButton", &ScreenButtonsControlsWindow::_jumpButton)
        .Require("ActionButton", &ScreenButtonsControlsWindow::_actionButton)
        .Require("JetpackButton", &ScreenButtonsControlsWindow::_jetpackButton)
        .Require("JumpButtonView", &ScreenButtonsControlsWindow::_jumpButtonView)
        .Require("ActionButtonView", &ScreenButtonsControlsWindow::_actionButtonView)
        .Require("JetpackButtonView", &ScreenButtonsControlsWindow::_jetpackButtonView);
}

void ScreenButtonsControlsWindow::Construct(InputModel& input, CScreenTouch& touch, HintModel& hints,
                                            RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                                            PlayerModel& player, const Device& device) {
    // Must come first, since the binding methods below read `_input`.
    _input = &input;
    UntilDestroyed.Add(input.BindSource(_source));
    BindFading(touch, device);
    BindOpenState();
    BindHighlights(hints);
    BindCommand<JumpInputCommand>(*_jumpButton, *_jumpButtonView);
    BindCommand<ActionInputCommand>(*_actionButton, *_actionButtonView);
    BindActionAvailability(player);
    BindDirectionPad(touch);
    // Comes after `BindDirectionPad`, which sets the pad and the jetpack button to their state
    // without "up". In the reverse order, that could overwrite what `BindJetpack` has set.
    UntilDestroyed.Run(LoadAndBindJetpack(variables), "loading the jetpack's control type");
}

void ScreenButtonsControlsWindow::BindFading(CScreenTouch& touch, const Device& device) {
    constexpr double FadeSeconds = 0.25, RecentTouchSeconds = 2;
    // The buttons start hidden on a TV or desktop, since most players there have keys or a gamepad.
    bool isHandheld = device.IsHandheld();
    // Sets the starting value directly, so the buttons don't visibly fade in or out at first.
    _fadeCanvasGroup->Alpha = isHandheld ? 1 : 0;
    // Whether the screen is touched, or was a moment ago. Handheld devices start as if touched.
    auto wasTouchedRecently = Merge(touch.TouchCount | Where([](int count) { return count > 0; }),
                                    touch.TouchCount | Debounce(RecentTouchSeconds, TimeKind::Real)) |
                              Select([](int count) { return count > 0; }) | StartWith(isHandheld);
    // In `wasTouchedRecently`, a count above 0 passes at once, but a count of 0 passes only after
    // 2 seconds without a change. Lifting the last finger therefore gives false 2 seconds later,
    // and a new touch within that time prevents it. The canvas state is included so that the fade
    // is worked out again when the window reopens.
    CombineLatest(_input->DevicesMap, _input->UsesTouch, wasTouchedRecently, Contract->State)
        .Subscribe([this](const InputDevicesMapData& devices, bool usesTouch, bool wasTouchedRecently,
                          CanvasStage stage) {
            if (stage == CanvasStage::Closed) return _fading.Kill();
            // Players who use touch keep the buttons, even if a gamepad is connected.
            bool usesOtherDevice = !usesTouch && (devices.HasGamepad || devices.HasKeyboard);
            // With a gamepad connected and touch not in use, a tap brings the buttons back until 2
            // seconds after the finger is lifted. A TV remote hides them in every case.
            bool isShown = (!usesOtherDevice || wasTouchedRecently) && !devices.HasTvRemote;
            _fading = FadeTo(*_fadeCanvasGroup, isShown ? 1 : 0, FadeSeconds);
        })
        .AddTo(UntilDestroyed);
}

void ScreenButtonsControlsWindow::BindOpenState() {
    // Opening and closing wait until the property has kept its value for 3 frames. `Skip(1)`
    // leaves out the current value, which is applied directly at the end.
    constexpr int DebounceFrames = 3;
    auto shouldBeOpen =
        _input->IsControlsVisibleProperty | Skip(1) | Debounce(DebounceFrames, TimeKind::Frames);
    OpenWhile(shouldBeOpen, *Contract).AddTo(UntilDestroyed);
    bool shouldStartOpen = _input->IsControlsVisibleProperty.Value();
    (shouldStartOpen ? Contract->OpenCommand : Contract->CloseCommand).Execute(true);
}

void ScreenButtonsControlsWindow::BindHighlights(HintModel& hints) {
    hints.CreateHintSequence()
        .Subscribe([this](const ControlHintChange& change) {
            // A hint adds 1 to its buttons when it starts and takes it away when it ends, so both
            // changes must arrive for the counts to balance.
            UpdateHighlights(change.Hint, change.IsActive ? 1 : -1);
        })
        .AddTo(UntilDestroyed);
}

static ButtonsEnum ButtonsOf(ControlHintEnum hint) {
    switch (hint) {
        case ControlHintEnum::Run:
            return ButtonsEnum::Right;
        case ControlHintEnum::Jump:
            // The jump hint lights the right arrow as well, so it shares that button with the run
            // hint.
            return ButtonsEnum::Jump | ButtonsEnum::Right;
        case ControlHintEnum::Dig:
            return ButtonsEnum::Down;
        case ControlHintEnum::Interaction:
            return ButtonsEnum::Action;
        default:
            return ButtonsEnum::None;
    }
}

// Counts are needed because hints can overlap. With `Run` and `Jump` active, `Right` has a count
// of 2; when `Run` ends it drops to 1 and the arrow stays lit.
void ScreenButtonsControlsWindow::UpdateHighlights(ControlHintEnum hint, int countChange) {
    ButtonsEnum highlightedButtons = ButtonsEnum::None;
    for (std::size_t i = 0; i < _highlightCountPerButton.size(); ++i) {
        // Slot i belongs to the button with the value 1 << i, so a new button with a higher bit
        // needs a larger array.
        auto button = static_cast<ButtonsEnum>(1 << i);
        if (Contains(ButtonsOf(hint), button)) _highlightCountPerButton[i] += countChange;
        if (_highlightCountPerButton[i] > 0) highlightedButtons = highlightedButtons | button;
    }
    _jumpButtonView->SetHighlighted(Contains(highlightedButtons, ButtonsEnum::Jump));
    _actionButtonView->SetHighlighted(Contains(highlightedButtons, ButtonsEnum::Action));
    // The cast relies on both enums using the same bits for the four directions. The mask removes
    // the other buttons.
    _directionPad->SetHighlighted(static_cast<DirectionEnum>(highlightedButtons) & DirectionEnum::All);
}

template <class Command>
void ScreenButtonsControlsWindow::BindCommand(ReactiveButton& button, ControlButtonView& view) {
    button.IsPressed()
        .Subscribe([this, &view](bool isPressed) {
            // Only the press sends a command. The release just stops the calls to `KeepAlive`
            // below.
            if (isPressed) _source.Command.Set(MakeHeld<Command>());
            view.SetSelected(isPressed);
        })
        .AddTo(UntilDestroyed);
    App::FrameScheduler()
        .Subscribe([this, isPressed = button.IsPressed()] {
            if (!isPressed.Value()) return;
            // All buttons write to the same `Command`, so the latest one may belong to another
            // button. If action is pressed while jump is held, the jump button finds an
            // `ActionInputCommand` here and doesn't prolong it.
            if (auto* command = As<Command>(_source.Command.Value())) command->KeepAlive();
        })
        .AddTo(UntilDestroyed);
}

void ScreenButtonsControlsWindow::BindActionAvailability(PlayerModel& player) {
    // Unavailable until there is a character. `SwitchLatest` then follows `CanInteract` of the
    // newest one and drops the previous one's.
    _actionButtonView->SetAvailable(false);
    (player.CharacterContext | WhereNotNull() |
     Select([](const Held<ICharacterContext>& pelko) { return pelko->CanInteract; }) | SwitchLatest())
        .Subscribe([this](bool canInteract) { _actionButtonView->SetAvailable(canInteract); })
        .AddTo(UntilDestroyed);
}

Task<> ScreenButtonsControlsWindow::LoadAndBindJetpack(
    RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    JetpackControlType type = co_await variables.JetpackControlType.GetAsync();
    BindJetpack(type);
}

// With a jetpack, "up" is either an arrow on the pad or a button of its own.
void ScreenButtonsControlsWindow::BindJetpack(JetpackControlType type) {
    _hasJetpackButton = type == JetpackControlType::Button;
    _input->IsUpDirectionUsed()
        .Subscribe([this](bool isUsed) {
            // While "up" is in use, exactly one of the two controls offers it: the button for
            // `JetpackControlType::Button`, otherwise the pad. While it isn't, neither does.
            _jetpackButtonView->SetAvailable(isUsed && _hasJetpackButton);
            bool isUpOnPad = isUsed && !_hasJetpackButton;
            _directionPad->SetAvailable(isUpOnPad ? DirectionEnum::All : AllExceptUp);
        })
        .AddTo(UntilDestroyed);
    _jetpackButton->IsPressed()
        .Subscribe([this](bool isPressed) { _jetpackButtonView->SetSelected(isPressed); })
        .AddTo(UntilDestroyed);
    App::FrameScheduler().Subscribe([this] { UpdateJetpackInput(); }).AddTo(UntilDestroyed);
}

void ScreenButtonsControlsWindow::UpdateJetpackInput() {
    if (!_hasJetpackButton) return;
    bool isPressed = _jetpackButton->IsPressed().Value();
    float previousInput = _smoothJetpackInput;
    // Moves gradually towards 0.7 while the button is held and towards 0 after its release, which
    // takes longer. The velocity is kept between frames, so a press during the decline continues
    // smoothly.
    _smoothJetpackInput = SmoothDamp(
        previousInput, isPressed ? JetpackButtonAnalogEquivalent : 0, _smoothJetpackVelocity,
        isPressed ? JetpackButtonSmoothTimeUp : JetpackButtonSmoothTimeDown, Clocks::Current().Delta());
    // Once the value has settled, nothing is written until the pad or the button changes
    // something.
    if (_smoothJetpackInput != previousInput) WriteDirection();
}

void ScreenButtonsControlsWindow::BindDirectionPad(CScreenTouch& touch) {
    _directionPad->Configure(touch, _input->HorizontalSensitivity, _input->VerticalSensitivity);
    // "Up" stays off on both controls until the control type is known.
    _directionPad->SetAvailable(AllExceptUp);
    _jetpackButtonView->SetAvailable(false);
    _directionPad->Raw().Subscribe([this] { WriteDirection(); }).AddTo(UntilDestroyed);
    _directionPad->Presses()
        .Subscribe([this](const DirectionPress& press) { _source.Presses.Next(press); })
        .AddTo(UntilDestroyed);
    // Touches are refused while the window is still opening or already closing.
    Contract->State
        .Subscribe(
            [this](CanvasStage stage) { _directionPad->SetAcceptingTouches(stage == CanvasStage::Opened); })
        .AddTo(UntilDestroyed);
}

// Called both when the pad moves and when the jetpack input changes, and combines the latest of
// each, so neither overwrites the other.
void ScreenButtonsControlsWindow::WriteDirection() {
    constexpr float MinJetpackPush = 0.01f;
    Vector2 raw = _directionPad->Raw().Value();
    DirectionEnum direction = _directionPad->Direction().Value();
    // The smoothed value fades out slowly, so "up" lasts a little beyond the release, until the
    // push is down to 0.01.
    if (_smoothJetpackInput > MinJetpackPush) direction = direction | DirectionEnum::Up;
    // With the pad at 0.5 and the button at 0.7, the sum of 1.2 is limited to 1. With the pad at
    // -1, the result is -0.3.
    _source.Raw.Set({raw.X, std::clamp(raw.Y + _smoothJetpackInput, -1.0f, 1.0f)});
    _source.Direction.Set(direction);
}

}  // namespace Quarro
