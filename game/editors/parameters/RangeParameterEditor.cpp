/*
 * Keeps a slider, two step buttons and a numeric parameter in agreement. Changes of the parameter
 * flow into `_currentValue`. The buttons only move the slider, and the slider's subscription
 * writes the number to the parameter, which updates `_currentValue` in turn. With a step, the
 * slider counts steps from `_min`; without one, it holds the number itself. The order of setup
 * matters: the constraints need the initial value, and the slider and buttons need the range.
 */
#include "game/editors/parameters/RangeParameterEditor.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/UiLabel.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/parameters/ParameterEditors.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace Quarro {

REGISTER_COMPONENT(RangeParameterEditor);

void RangeParameterEditor::Describe(Description<RangeParameterEditor>& fields) {
    fields.Include<BasicParameterEditor>()
        .Require("Slider", &RangeParameterEditor::_slider)
        .Require("ValueField", &RangeParameterEditor::_valueField)
        .Require("MinField", &RangeParameterEditor::_minField)
        .Require("MaxField", &RangeParameterEditor::_maxField)
        .Require("MidField", &RangeParameterEditor::_midField)
        .Require("ButtonLess", &RangeParameterEditor::_buttonLess)
        .Require("ButtonMore", &RangeParameterEditor::_buttonMore);
}

void RangeParameterEditor::ConfigureInternal(ObjectParameter& parameter) {
    if (!TryReadInitialValue(parameter) || !TryReadConstraints(parameter)) return;
    ConfigureSlider(parameter);
    ConfigureButtons();
}

bool RangeParameterEditor::TryReadInitialValue(ObjectParameter& parameter) {
    // Subscribing reports the current value at once, so `_currentValue` is already filled when
    // `TryReadConstraints` uses it.
    auto follow = [this](const auto& source, auto toNumber) {
        source.Subscribe([this, toNumber](const auto& value) { _currentValue.Set(toNumber(value)); })
            .AddTo(UntilDestroyed);
        return true;
    };
    if (auto* intParameter = dynamic_cast<IntObjectParameter*>(&parameter)) {
        _isInteger = true;
        return follow(intParameter->IntValue, [](int value) { return static_cast<float>(value); });
    }
    if (auto* floatParameter = dynamic_cast<FloatObjectParameter*>(&parameter))
        return follow(floatParameter->FloatValue, [](float value) { return value; });
    if (dynamic_cast<StringObjectParameter*>(&parameter)) {
        // Text that doesn't start with a number counts as 0, and "2.5x" counts as 2.5.
        return follow(parameter.StringValue,
                      [](const std::string& text) { return std::strtof(text.c_str(), nullptr); });
    }
    LogInvalidType(parameter, TypeName<RangeParameterEditor>(),
                   {TypeName<IntObjectParameter>(), TypeName<FloatObjectParameter>(),
                    TypeName<StringObjectParameter>()});
    return false;
}

bool RangeParameterEditor::TryReadConstraints(const ObjectParameter& parameter) {
    // A missing limit falls back to the current value. With a value of 5 and only a `Max` of 10,
    // the range is 5 to 10. With neither limit, the range is empty and is rejected below.
    _min = _max = _currentValue.Value();
    _step = _isInteger ? 1 : 0;
    ReadConstraint(parameter, ConstraintNames::Step, _step);
    ReadConstraint(parameter, ConstraintNames::Min, _min);
    ReadConstraint(parameter, ConstraintNames::Max, _max);
    // A step larger than the range is refused, so a discrete slider has at least one step. A step
    // of 0 is valid and means a continuous range.
    bool isValid = _min < _max && _step >= 0 && _step <= _max - _min;
    if (!isValid) LogInvalidConstraints(parameter);
    return isValid;
}

void RangeParameterEditor::ConfigureSlider(ObjectParameter& parameter) {
    // Add a little against rounding errors: as floats, 1.3 / 0.1 would give 12 steps.
    int steps = IsDiscrete() ? static_cast<int>((_max - _min) / _step + 0.001f) : 0;
    _minField->SetText(NumberText(_min));
    _maxField->SetText(NumberText(_max));
    // With a single step there is nothing to choose between the ends: for 0 to 1 in steps of 1, a
    // label of 0.5 would mislead.
    _midField->SetText(steps == 1 ? "" : NumberText((_min + _max) * 0.5f));
    float value = _currentValue.Value();
    if (IsDiscrete()) {
        _slider->SetRange(0, static_cast<float>(steps), true);
    } else {
        _slider->SetRange(_min, _max, false);
    }
    _slider->Set(RangeToSlider(value));
    // Subscribing reports the slider's value at once, so a parameter that was out of range is corrected here.
    _slider->Value()
        .Subscribe([this, &parameter, format = GetNumericFormat()](float position) {
            float chosenValue = SliderToRange(position);
            _valueField->SetText(FormatArgument(chosenValue).ToText(format));
            Write(parameter, chosenValue);
        })
        .AddTo(UntilDestroyed);
}

void RangeParameterEditor::Write(ObjectParameter& parameter, float value) const {
    if (auto* intParameter = dynamic_cast<IntObjectParameter*>(&parameter)) {
        // Rounds because a plain cast cuts off the fraction: 2.9999998 would become 2 instead of
        // 3.
        intParameter->IntValue.Set(static_cast<int>(std::nearbyint(value)));
    } else if (auto* floatParameter = dynamic_cast<FloatObjectParameter*>(&parameter)) {
        floatParameter->FloatValue.Set(value);
    } else {
        parameter.StringValue.Set(FloatObjectParameter::Serialize(value));
    }
}

void RangeParameterEditor::ConfigureButtons() {
    _currentValue
        .Subscribe([this](float value) {
            _buttonLess->SetInteractable(value > _min);
            _buttonMore->SetInteractable(value < _max);
        })
        .AddTo(UntilDestroyed);
    _buttonLess->Clicked.Subscribe([this] { StepBy(-1); }).AddTo(UntilDestroyed);
    _buttonMore->Clicked.Subscribe([this] { StepBy(1); }).AddTo(UntilDestroyed);
}

void RangeParameterEditor::StepBy(float steps) {
    // Moves the slider instead of writing the parameter, so the new number takes the same path as
    // a drag and is clamped by `SliderToRange`. In a continuous range, a click changes the number
    // by 1.
    _slider->Set(RangeToSlider(_currentValue.Value() + steps * (IsDiscrete() ? _step : 1)));
}

float RangeParameterEditor::SliderToRange(float value) const {
    // With a minimum of 1 and a step of 0.5, position 3 gives 2.5. The clamp also stops rounding
    // errors from carrying the result past a limit.
    return std::clamp(IsDiscrete() ? _step * value + _min : value, _min, _max);
}

float RangeParameterEditor::RangeToSlider(float value) const {
    // Snaps to the nearest step: with a minimum of 0 and a step of 0.25, 0.6 lies at 2.4 and
    // becomes position 2, which stands for 0.5.
    return IsDiscrete() ? std::nearbyint((value - _min) / _step) : value;
}

std::string RangeParameterEditor::GetNumericFormat() const {
    // Discrete values lie whole steps above `_min`, so the longer fraction of the two is enough:
    // 0.5 and 0.25 need two places. A continuous range shows at least two.
    int places = IsDiscrete() ? std::max(GetDecimalPlaces(_min), GetDecimalPlaces(_step))
                              : std::max({GetDecimalPlaces(_min), GetDecimalPlaces(_max), 2});
    return "F" + std::to_string(_isInteger ? 0 : places);
}

int RangeParameterEditor::GetDecimalPlaces(float value) {
    // Count the digits in the text: the float nearest to 0.1 has many more than one.
    std::string text = NumberText(value);
    // For "1.25", the point is at index 1 of 4 characters, which leaves 2 places.
    std::size_t point = text.find('.');
    return point == std::string::npos ? 0 : static_cast<int>(text.size() - point - 1);
}

}  // namespace Quarro
