#pragma once

#include "engine/animation/Sequence.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class InputModel;

// Briefly announces that the first gamepad has been connected, or the last one disconnected.
class GamepadConnectionPopup : public ComponentOf<GamepadConnectionPopup, UiCanvas> {
public:
    static void Describe(Description<GamepadConnectionPopup>& fields);
    void Construct(InputModel& input);

private:
    void ConnectionStateChanged(bool isConnected);

    Ref<CanvasGroup> _gamepadGraphics;
    Ref<UiImage> _connectionIcon;
    std::shared_ptr<Sprite> _connectedSprite;
    std::shared_ptr<Sprite> _disconnectedSprite;
    Tween _sequence;
};

}  // namespace Quarro
