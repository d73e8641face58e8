#pragma once

#include "engine/ui/UiLabel.h"
#include "game/input/controls/AnimatedControlHints.h"
#include "game/input/controls/ReactiveButton.h"
#include "game/ui/windows/UiCanvas.h"

#include <array>
#include <vector>

namespace Engine {
class Device;
}

namespace Quarro {

class InputModel;

// The kind of device that hints are for.
NAMED_ENUM(HintTargetDeviceEnum, Unknown, TouchButtons, TouchGestures, Keyboard, GenericGamepad,
           AndroidTvRemote, AppleTvRemote)

// Shows how to use the controls that a level teaches. The hints match the device that the player is using.
class ControlHintsWindow : public ComponentOf<ControlHintsWindow, UiCanvas> {
public:
    static void Describe(Description<ControlHintsWindow>& fields);
    void Construct(HintModel& model, InputModel& input, Device& device);

private:
    using HowToHoldRequest = OperationContext<Unit, Unit>;

    // Labels that explain the on-screen buttons, or the keys of a keyboard.
    struct Labels {
        static void Describe(Description<Labels>& fields);
        std::array<Ref<SceneObject>, 4> All() const { return {Run, Jump, Dig, Interact}; }
        // The parent of all labels.
        Ref<SceneObject> Set;
        Ref<SceneObject> Run, Jump, Dig, Interact;
    };
    // An area where the player practises keeping a thumb on the screen.
    struct HoldArea {
        static void Describe(Description<HoldArea>& fields);
        Ref<ReactiveButton> Button;
        Ref<UiLabel> Text;
        // The translation key of the text that the area shows until a thumb is on it.
        std::string Key;
    };

    HintTargetDeviceEnum FindTargetDevice(const InputModel& input) const;
    void BindTo(HintTargetDeviceEnum target);
    void BindLabels(const Labels& labels, void (ControlHintsWindow::*toggle)(const ControlHintChange&));
    void BindAnimatedHints(const Ref<AnimatedControlHints>& hints);
    void ToggleButtonsHint(const ControlHintChange& change);
    void ToggleKeyboardHint(const ControlHintChange& change);

    void RunHowToHoldTutorial(const HowToHoldRequest& request);
    void FinishHowToHoldTutorial();
    void BindHoldArea(const HoldArea& area);

    Labels _buttonLabels, _keyboardLabels;
    Ref<AnimatedControlHints> _gesturesHints, _gamepadHints, _androidTvHints, _appleTvHints;
    HoldArea _leftArea, _rightArea;
    // The translation key of the text that each area shows while a thumb is on it.
    std::string _holdingTextKey;

    HintModel* _model = nullptr;
    bool _isAppleTv = false;
    HintTargetDeviceEnum _target = HintTargetDeviceEnum::Unknown;
    ControlHintEnum _lastActiveButtonsHint = ControlHintEnum::None;
    std::vector<HowToHoldRequest> _howToHoldRequests;
    // Subscriptions for the current device's hints.
    Disposables _binding;
};

}  // namespace Quarro
