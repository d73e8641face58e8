/*
 * Picks one set of control hints for the device in use and switches sets when the device changes.
 * FindTargetDevice names the target, and BindTo clears _binding, which hides the former set,
 * before it binds the next. From then on the level's hint changes go to that set alone. The
 * how-to-hold tutorial runs beside this: it queues requests and answers them together once both
 * areas are held or the target is no longer touch gestures.
 */
#include "game/input/controls/ControlHintsWindow.h"

#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/input/InputModel.h"
#include "game/services/localization/TranslationManager.h"

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

REGISTER_COMPONENT(ControlHintsWindow);

void ControlHintsWindow::Labels::Describe(Description<Labels>& fields) {
    fields.Require("Set", &Labels::Set)
        .Require("Run", &Labels::Run)
        .Require("Jump", &Labels::Jump)
        .Require("Dig", &Labels::Dig)
        .Require("Interact", &Labels::Interact);
}

void ControlHintsWindow::HoldArea::Describe(Description<HoldArea>& fields) {
    fields.Require("Area", &HoldArea::Button).Require("Text", &HoldArea::Text).Add("Key", &HoldArea::Key);
}

void ControlHintsWindow::Describe(Description<ControlHintsWindow>& fields) {
    fields.Include<UiCanvas>()
        .Add("Buttons", &ControlHintsWindow::_buttonLabels)
        .Add("Keyboard", &ControlHintsWindow::_keyboardLabels)
        .Require("GesturesHints", &ControlHintsWindow::_gesturesHints)
        .Require("GamepadHints", &ControlHintsWindow::_gamepadHints)
        .Require("AndroidTvHints", &ControlHintsWindow::_androidTvHints)
        .Require("AppleTvHints", &ControlHintsWindow::_appleTvHints)
        .Add("LeftArea", &ControlHintsWindow::_leftArea)
        .Add("RightArea", &ControlHintsWindow::_rightArea)
        .Add("HoldKey", &ControlHintsWindow::_holdingTextKey);
}

// The order matters: the last subscription can call BindTo at once, which needs _model and
// _isAppleTv and shows a set that hiding afterwards would switch off again.
void ControlHintsWindow::Construct(HintModel& model, InputModel& input, Device& device) {
    constexpr double HoldSeconds = 0.1;
    _model = &model;
    _isAppleTv = device.Platform() == DevicePlatform::TvOS;
    for (const Labels* labels : {&_buttonLabels, &_keyboardLabels}) labels->Set->SetActive(false);
    for (const auto& hints : {_gesturesHints, _gamepadHints, _androidTvHints, _appleTvHints})
        hints->Object().SetActive(false);

    BindHoldArea(_leftArea);
    BindHoldArea(_rightArea);
    (CombineLatest(_leftArea.Button->IsPressed(), _rightArea.Button->IsPressed()) |
     Debounce(HoldSeconds, TimeKind::Real))
        .Subscribe([this](bool isLeftPressed, bool isRightPressed) {
            // Debounce passes a pair on only after 0.1 seconds without a change, so a brief touch
            // of both areas doesn't end the tutorial.
            if (isLeftPressed && isRightPressed) FinishHowToHoldTutorial();
        })
        .AddTo(UntilDestroyed);
    model.HowToHoldTutorialStep
        .Subscribe([this](const HowToHoldRequest& request) { RunHowToHoldTutorial(request); })
        .AddTo(UntilDestroyed);

    (CombineLatest(input.DevicesMap, input.ControlType, input.UsesTouch) |
     Select([this, &input] { return FindTargetDevice(input); }) | DistinctUntilChanged())
        .Subscribe([this](HintTargetDeviceEnum target) { BindTo(target); })
        .AddTo(UntilDestroyed);
}

// Gives the first connected controller priority over the ControlType setting, unless the player is
// using touch. With a gamepad connected, UsesTouch true and ControlType Gestures, the result is
// TouchGestures; once UsesTouch turns false it is GenericGamepad.
HintTargetDeviceEnum ControlHintsWindow::FindTargetDevice(const InputModel& input) const {
    using enum HintTargetDeviceEnum;
    const auto& controllers = input.DevicesMap.Value().OrderedControllers;
    bool usesTouch = input.UsesTouch.Value() || controllers.empty();
    ControllerTypeEnum controller = usesTouch ? ControllerTypeEnum::None : controllers[0]->Controller();
    if (IsGamepad(controller)) return GenericGamepad;
    if (IsTvRemote(controller)) return _isAppleTv ? AppleTvRemote : AndroidTvRemote;
    if (IsKeyboard(controller)) return Keyboard;
    switch (input.ControlType.Value()) {
        case ControlTypeEnum::Gestures:
            return TouchGestures;
        case ControlTypeEnum::Buttons:
            return TouchButtons;
        case ControlTypeEnum::Keyboard:
            return Keyboard;
    }
    return Unknown;
}

void ControlHintsWindow::BindTo(HintTargetDeviceEnum target) {
    _binding.Clear();
    // Set before the tutorial is finished: whoever gets an answer may send a new request at once,
    // and RunHowToHoldTutorial must then see the new target.
    _target = target;
    // The how-to-hold tutorial is only for gestures, which need both thumbs on the screen.
    if (target != HintTargetDeviceEnum::TouchGestures) FinishHowToHoldTutorial();
    switch (target) {
        case HintTargetDeviceEnum::TouchButtons:
            return BindLabels(_buttonLabels, &ControlHintsWindow::ToggleButtonsHint);
        case HintTargetDeviceEnum::Keyboard:
            return BindLabels(_keyboardLabels, &ControlHintsWindow::ToggleKeyboardHint);
        case HintTargetDeviceEnum::TouchGestures:
            return BindAnimatedHints(_gesturesHints);
        case HintTargetDeviceEnum::GenericGamepad:
            return BindAnimatedHints(_gamepadHints);
        case HintTargetDeviceEnum::AndroidTvRemote:
            return BindAnimatedHints(_androidTvHints);
        case HintTargetDeviceEnum::AppleTvRemote:
            return BindAnimatedHints(_appleTvHints);
        case HintTargetDeviceEnum::Unknown:
            Contract->CloseCommand.Execute(true);
    }
}

// Ties the object's visibility to the binding: clearing it ends the subscription, which hides the
// object. The Ref is checked then because the object may have been destroyed first.
static void ShowWhileBound(SceneObject& object, Disposables& binding) {
    object.SetActive(true);
    binding.Add(Subscription::OnEnd([object = Ref<SceneObject>(object)] {
        if (object) object->SetActive(false);
    }));
}

void ControlHintsWindow::BindLabels(const Labels& labels,
                                    void (ControlHintsWindow::*toggle)(const ControlHintChange&)) {
    // Labels keep their own active state while Set is hidden, so one left on by an earlier binding
    // would show up again with its parent.
    for (const Ref<SceneObject>& label : labels.All()) label->SetActive(false);
    ShowWhileBound(*labels.Set, _binding);
    _model->CreateHintSequence()
        .Subscribe([this, toggle](const ControlHintChange& change) { (this->*toggle)(change); })
        .AddTo(_binding);
}

void ControlHintsWindow::BindAnimatedHints(const Ref<AnimatedControlHints>& hints) {
    ShowWhileBound(hints->Object(), _binding);
    _model->CreateHintSequence()
        .Subscribe([hints](const ControlHintChange& change) { hints->ToggleHint(change); })
        .AddTo(_binding);
}

void ControlHintsWindow::ToggleButtonsHint(const ControlHintChange& change) {
    // Only a hint that begins is recorded. If Run begins, then Jump, and Run ends, the value is
    // still Jump, so the Run case leaves its label to the Jump hint, which hides it when it ends.
    if (change.IsActive) _lastActiveButtonsHint = change.Hint;
    switch (change.Hint) {
        case ControlHintEnum::Run:
            // The jump hint shows the "run" label too, because the player has to jump to the right. If the
            // run hint ends after the jump hint has begun, the label must stay.
            if (change.IsActive || _lastActiveButtonsHint == ControlHintEnum::Run)
                _buttonLabels.Run->SetActive(change.IsActive);
            return;
        case ControlHintEnum::Jump:
            _buttonLabels.Run->SetActive(change.IsActive);
            return _buttonLabels.Jump->SetActive(change.IsActive);
        case ControlHintEnum::Dig:
            return _buttonLabels.Dig->SetActive(change.IsActive);
        case ControlHintEnum::Interaction:
            return _buttonLabels.Interact->SetActive(change.IsActive);
        default:
            return;
    }
}

// Unlike with the buttons, each hint switches one label of its own, so overlapping hints don't
// affect each other. Hints without a label, such as HowToHold, are ignored.
void ControlHintsWindow::ToggleKeyboardHint(const ControlHintChange& change) {
    switch (change.Hint) {
        case ControlHintEnum::Run:
            return _keyboardLabels.Run->SetActive(change.IsActive);
        case ControlHintEnum::Jump:
            return _keyboardLabels.Jump->SetActive(change.IsActive);
        case ControlHintEnum::Dig:
            return _keyboardLabels.Dig->SetActive(change.IsActive);
        case ControlHintEnum::Interaction:
            return _keyboardLabels.Interact->SetActive(change.IsActive);
        default:
            return;
    }
}

void ControlHintsWindow::RunHowToHoldTutorial(const HowToHoldRequest& request) {
    // Queued before the check so that the early finish answers this request too; otherwise it
    // would get no answer.
    _howToHoldRequests.push_back(request);
    if (_target != HintTargetDeviceEnum::TouchGestures) return FinishHowToHoldTutorial();
    // A second request can come while the tutorial is already on. It joins the queue, and the hint
    // is added just once.
    if (!_model->ActiveControlHints.Contains(ControlHintEnum::HowToHold))
        _model->ActiveControlHints.Add(ControlHintEnum::HowToHold);
    for (const HoldArea* area : {&_leftArea, &_rightArea}) area->Button->Object().SetActive(true);
}

void ControlHintsWindow::FinishHowToHoldTutorial() {
    for (const HoldArea* area : {&_leftArea, &_rightArea}) area->Button->Object().SetActive(false);
    _model->ActiveControlHints.Remove(ControlHintEnum::HowToHold);
    // The list is emptied before any request is answered, so a request sent in response goes into
    // a new list and is neither lost nor visited by this loop.
    for (const HowToHoldRequest& request : std::exchange(_howToHoldRequests, {})) {
        request.Next({});
        request.Complete();
    }
}

// The lambda keeps a reference to the area until the window is destroyed, so pass only members of
// the window, not temporaries.
void ControlHintsWindow::BindHoldArea(const HoldArea& area) {
    area.Button->IsPressed()
        .Subscribe([this, &area](bool isPressed) {
            area.Text->SetText(TranslationManager::GetTranslation(isPressed ? _holdingTextKey : area.Key));
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
