/*
 * Merges two sources into one event: mappable system input, which counts only while the window
 * stack is empty, and clicks from the optional detector, which pass without that check. Both
 * subscriptions last until disabling, and `Construct` must come before `OnEnabled`, which
 * dereferences both models.
 */
#include "game/story/cutscenes/timeline/PressDetector.h"

#include "engine/scene/RegisterComponent.h"
#include "game/input/InputModel.h"
#include "game/input/devices/ActionMapEnum.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro {

REGISTER_COMPONENT(PressDetector);

void PressDetector::Describe(Description<PressDetector>& fields) {
    fields.Add("OnPress", &PressDetector::OnPress).Add("ClickDetector", &PressDetector::_clickDetector);
}

void PressDetector::Construct(const InputModel& input, const UIManagerModel& windows) {
    _input = &input;
    _windows = &windows;
}

void PressDetector::OnEnabled() {
    _input->SystemInput()
        .Subscribe([this](SystemInputEnum command) {
            if (IsMappableInput(command) && _windows->WindowsStackSize.Value() == 0) OnPress.Invoke();
        })
        .AddTo(UntilDisabled);
    if (_clickDetector) _clickDetector->OnClick.Subscribe([this] { OnPress.Invoke(); }).AddTo(UntilDisabled);
}

}  // namespace Quarro
