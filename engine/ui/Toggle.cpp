/*
 * Keeps an on/off state and shows it in one of two ways. Without a knob, the mark is simply
 * switched on or off. With one, `OnFrame` moves `_knobPosition` towards the state, and `ShowKnob`
 * turns it into anchors and a fill amount.
 */
#include "engine/ui/Toggle.h"

#include "engine/base/SmoothStep.h"
#include "engine/data/PropertyKind.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(Toggle);

void Toggle::Describe(Description<Toggle>& fields) {
    fields.Include<Selectable>()
        .Add("Mark", &Toggle::Mark)
        .Add("Knob", &Toggle::Knob)
        .Add("Group", &Toggle::Group)
        .Add("IsOn", &Toggle::_isOn);
}

// Jumps straight to the current state, so a toggle doesn't slide when it appears.
void Toggle::OnEnabled() {
    if (Mark && !Knob) Mark->SetActive(_isOn.Value());
    ShowKnob(_isOn.Value() ? 1 : 0);
}

void Toggle::OnFrame() {
    constexpr float SlideSeconds = 0.09f;
    float target = _isOn.Value() ? 1 : 0;
    if (_knobPosition == target) return;
    // At 60 frames per second a step is about 0.19, so the slide takes six frames. The clamping
    // below makes the position end exactly on the target, which the comparison above relies on.
    float step = Clocks::Current().Delta(TimeKind::Real) / SlideSeconds;
    ShowKnob(target > _knobPosition ? std::min(target, _knobPosition + step)
                                    : std::max(target, _knobPosition - step));
}

void Toggle::ShowKnob(float position) {
    _knobPosition = position;
    UiRect* knob = Knob.Get();
    if (!knob) return;
    float eased = SmoothStep(position);
    // This must come before the mark is measured, as the fill amount follows from the knob's new
    // place.
    knob->SetAnchors({eased, knob->AnchorMin().Y}, {eased, knob->AnchorMax().Y});
    if (!Mark) return;
    // Show the mark up to the middle of the knob.
    Mark->SetActive(position > 0);
    auto* image = Mark->Get<UiImage>();
    if (!image) return;
    Rect markArea = image->Area().LocalBounds();
    // With a mark from -50 to 50 and the knob's centre at 0, this gives 0.5. At the end the mark
    // is shown whole, including the part beyond the knob's centre.
    image->FillAmount = position < 1 ? (knob->BoundsIn(*Mark).Center().X - markArea.X) / markArea.Width : 1;
}

void Toggle::OnUsed() {
    // In a group, a toggle is only switched off by switching on another one.
    if (!Group || !_isOn.Value()) Set(!_isOn.Value());
}

void Toggle::Set(bool isOn) {
    if (isOn && Group) {
        // The others go off before this one goes on, so two are never on at once. `Set(false)`
        // skips this branch, so the calls don't recurse further.
        Group->ForEachBelow<Toggle>(true, [this](Toggle& other) {
            if (&other != this && other.Group == Group) other.Set(false);
        });
    }
    _isOn.Set(isOn);
    if (Mark && !Knob) Mark->SetActive(isOn);
}

}  // namespace Engine
