/*
 * Draws a two-state button and turns each click into a request for the opposite state. The picture
 * follows the bound stream alone: a click passes `!_state` to the callback, and the button changes
 * once the stream delivers a new value, which is stored and handed to `ShowState`.
 */
#include "game/editors/toggles/ToggleButton.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"

namespace Quarro {

REGISTER_COMPONENT(ToggleButton, Button);

void ToggleButton::Describe(Description<ToggleButton>& fields) {
    fields.Require("ButtonBG", &ToggleButton::_buttonBG)
        .Require("ButtonOn", &ToggleButton::_buttonOn)
        .Require("ButtonOff", &ToggleButton::_buttonOff)
        .Add("Icon", &ToggleButton::_icon)
        .Add("IconColorOn", &ToggleButton::_iconColorOn)
        .Add("IconColorOff", &ToggleButton::_iconColorOff);
}

void ToggleButton::Bind(const Stream<bool>& state, std::function<void(bool)> onClick) {
    // Drops the click handler and the state subscription of an earlier binding. Without this, one
    // click after a second `Bind` would call both callbacks.
    _disposables.Clear();
    Object()
        .Need<Button>()
        .Clicked.Subscribe([this, request = std::move(onClick)] { request(!_state); })
        .AddTo(_disposables);
    state
        .Subscribe([this](bool isOn) {
            // Stored before `ShowState`, so that an override sees the new value in `State()`.
            _state = isOn;
            ShowState(isOn);
        })
        .AddTo(_disposables);
}

void ToggleButton::ShowState(bool isOn) {
    _buttonBG->SetSprite(isOn ? _buttonOn : _buttonOff);
    if (_icon) _icon->Color = isOn ? _iconColorOn : _iconColorOff;
}

UiImage& ToggleButton::Background() const { return *_buttonBG; }

}  // namespace Quarro
