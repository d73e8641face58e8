/*
 * Announces changes in whether a gamepad is present, taken from the input model's device map.
 * `Construct` hides the graphics and subscribes, and each later change picks an icon and plays one
 * slide-and-fade animation.
 */
#include "game/input/controls/GamepadConnectionPopup.h"

#include "engine/data/AssetField.h"
#include "engine/flow/Operators.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiTweens.h"
#include "game/input/InputModel.h"

namespace Quarro {

REGISTER_COMPONENT(GamepadConnectionPopup);

void GamepadConnectionPopup::Describe(Description<GamepadConnectionPopup>& fields) {
    fields.Include<UiCanvas>()
        .Require("GamepadGraphics", &GamepadConnectionPopup::_gamepadGraphics)
        .Require("ConnectionIcon", &GamepadConnectionPopup::_connectionIcon)
        .Require("ConnectedSprite", &GamepadConnectionPopup::_connectedSprite)
        .Require("DisconnectedSprite", &GamepadConnectionPopup::_disconnectedSprite);
}

void GamepadConnectionPopup::Construct(InputModel& input) {
    // `Skip(1)` drops the state found at startup, so a gamepad that is already plugged in isn't
    // announced. It must follow `DistinctUntilChanged`, which would otherwise let a repeat of that
    // state through as news.
    _gamepadGraphics->Alpha = 0;
    (input.DevicesMap | Select([](const InputDevicesMapData& devices) { return devices.HasGamepad; }) |
     DistinctUntilChanged() | Skip(1))
        .Subscribe([this](bool isConnected) { ConnectionStateChanged(isConnected); })
        .AddTo(UntilDestroyed);
}

void GamepadConnectionPopup::ConnectionStateChanged(bool isConnected) {
    constexpr double MoveSeconds = 0.25, ShownSeconds = 2;
    constexpr float MoveDistance = 50;
    _connectionIcon->SetSprite(isConnected ? _connectedSprite : _disconnectedSprite);
    UiRect& rect = *UiRect::Of(_gamepadGraphics->Object());
    // The graphics travel one way, from 50 through 0 to -50, in 0.25 + 2 + 0.25 = 2.5 seconds.
    rect.SetAnchoredPosition({0, MoveDistance});
    Sequence show;
    show.Append(FadeTo(*_gamepadGraphics, 1, MoveSeconds))
        .Join(MoveTo(rect, {0, 0}, MoveSeconds).Eased(Ease::InSine))
        .Wait(ShownSeconds)
        .Append(FadeTo(*_gamepadGraphics, 0, MoveSeconds))
        .Join(MoveTo(rect, {0, -MoveDistance}, MoveSeconds).Eased(Ease::OutSine));
    // Kept in a member because the local sequence ends with this call.
    _sequence = std::move(show);
}

}  // namespace Quarro
