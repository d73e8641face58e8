#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Engine {
class Device;
class InputState;
class World;
}  // namespace Engine

namespace Quarro {

// Kinds of vibration. The first nine have the same numbers as in `Haptic`, the engine's kinds for phones.
NAMED_ENUM(VibrationTypeEnum, Selection = 0, Success = 1, Warning = 2, Failure = 3, LightImpact = 4,
           MediumImpact = 5, HeavyImpact = 6, RigidImpact = 7, SoftImpact = 8, None = 9)

// How a gamepad's motors play one of these kinds: strength from 0 to 1, and duration in seconds.
struct VibrationPattern {
    float Power = 0;
    float Duration = 0;
};

// Makes the phone vibrate, and the gamepad that was used last. `VibrationTypeEnum::None` stops the gamepad.
// App-wide. Doesn't check whether the player has switched vibration off.
class Vibration {
public:
    void Construct(Device& device, World& world);

    void Vibrate(VibrationTypeEnum type);
    // Makes only the most recently used gamepad vibrate.
    void VibrateControllers(VibrationTypeEnum type);
    static VibrationPattern GetPattern(VibrationTypeEnum type);

private:
    Device* _device = nullptr;
    InputState* _input = nullptr;
};

}  // namespace Quarro
