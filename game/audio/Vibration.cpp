/*
 * Passes a kind of vibration on to the phone and to the gamepad used last. `Construct` must come
 * first, because both pointers are used without a check. The phone gets the kind's number as it
 * is, while a gamepad gets a strength and a duration from `GetPattern`.
 */
#include "game/audio/Vibration.h"

#include "engine/device/Device.h"
#include "engine/input/InputState.h"
#include "engine/scene/World.h"

#include <array>

namespace Quarro {

void Vibration::Construct(Device& device, World& world) {
    _device = &device;
    _input = &world.System<InputState>();
}

VibrationPattern Vibration::GetPattern(VibrationTypeEnum type) {
    // The order must follow the numbers of `VibrationTypeEnum`: `Failure` is 3, so it gives
    // strength 0.7 for 0.2 seconds. `None` is 9, past the end, and gives zeros, which
    // `VibrateControllers` turns into a stop.
    static constexpr std::array<VibrationPattern, 9> Patterns{{{0.1f, 0.1f},
                                                               {0.1f, 0.1f},
                                                               {0.3f, 0.1f},
                                                               {0.7f, 0.2f},
                                                               {0.1f, 0.15f},
                                                               {0.3f, 0.15f},
                                                               {0.5f, 0.15f},
                                                               {0.7f, 0.15f},
                                                               {0.1f, 0.15f}}};
    auto index = static_cast<std::size_t>(type);
    return index < Patterns.size() ? Patterns[index] : VibrationPattern();
}

void Vibration::Vibrate(VibrationTypeEnum type) {
    // `None` must not reach the cast, as only the first nine numbers are shared with `Haptic`.
    if (type != VibrationTypeEnum::None && _device->CanVibrate()) _device->Vibrate(static_cast<Haptic>(type));
    VibrateControllers(type);
}

void Vibration::VibrateControllers(VibrationTypeEnum type) {
    int gamepadId = _input->LastUsedGamepadId().Value();
    if (gamepadId == 0) return;
    VibrationPattern pattern = GetPattern(type);
    if (pattern.Power <= 0 || pattern.Duration <= 0) return _input->StopRumble(gamepadId);
    for (int motor : {0, 1}) _input->Rumble(gamepadId, motor, pattern.Power, pattern.Duration);
}

}  // namespace Quarro
