#pragma once

#include "game/editors/parameters/BasicParameterEditor.h"

namespace Engine {
class Button;
class Slider;
class UiLabel;
}  // namespace Engine

namespace Quarro {

// Changes a number within a range, with a slider and with buttons for single steps.
class RangeParameterEditor : public ComponentOf<RangeParameterEditor, BasicParameterEditor> {
public:
    static void Describe(Description<RangeParameterEditor>& fields);

protected:
    void ConfigureInternal(ObjectParameter& parameter) override;

private:
    // Keeps `_currentValue` in sync with the parameter. If the parameter's type can't hold a number, logs an
    // error and returns false.
    bool TryReadInitialValue(ObjectParameter& parameter);
    bool TryReadConstraints(const ObjectParameter& parameter);
    void ConfigureSlider(ObjectParameter& parameter);
    void ConfigureButtons();
    void Write(ObjectParameter& parameter, float value) const;
    void StepBy(float steps);
    bool IsDiscrete() const { return _step > 0; }
    float SliderToRange(float value) const;
    float RangeToSlider(float value) const;
    std::string GetNumericFormat() const;
    static int GetDecimalPlaces(float value);

    Ref<Slider> _slider;
    Ref<UiLabel> _valueField;
    Ref<UiLabel> _minField;
    Ref<UiLabel> _maxField;
    Ref<UiLabel> _midField;
    Ref<Button> _buttonLess;
    Ref<Button> _buttonMore;

    Property<float> _currentValue;
    bool _isInteger = false;
    // The size of the slider's steps. 0 allows any number from `_min` to `_max`.
    float _step = 1;
    float _min = 0;
    float _max = 0;
};

}  // namespace Quarro
