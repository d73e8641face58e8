#pragma once

#include "engine/animation/Tween.h"
#include "engine/device/Device.h"
#include "engine/flow/Task.h"
#include "engine/ui/CanvasGroup.h"
#include "game/input/InputSource.h"
#include "game/input/controls/ButtonsEnum.h"
#include "game/input/controls/ControlButtonView.h"
#include "game/input/controls/DirectionPad.h"
#include "game/input/controls/ReactiveButton.h"
#include "game/ui/windows/UiCanvas.h"

#include <array>

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

class CScreenTouch;
class HintModel;
class InputModel;
class PlayerModel;
enum class ControlHintEnum;
enum class JetpackControlType;

// Steers Pelko with on-screen buttons: a direction pad for the left thumb; jump, action and jetpack buttons
// for the right one. They fade out while the player uses keys, a gamepad or a remote control instead.
class ScreenButtonsControlsWindow : public ComponentOf<ScreenButtonsControlsWindow, UiCanvas> {
public:
    // How far up a stick would have to be pushed to do the same as the jetpack button, from 0 to 1.
    static constexpr float JetpackButtonAnalogEquivalent = 0.7f;
    // Roughly how many seconds the button takes to have its full effect, and to lose it again.
    static constexpr float JetpackButtonSmoothTimeUp = 0.1f;
    static constexpr float JetpackButtonSmoothTimeDown = 0.22f;

    static void Describe(Description<ScreenButtonsControlsWindow>& fields);
    void Construct(InputModel& input, CScreenTouch& touch, HintModel& hints,
                   RemoteVariables::Variables::RemoteVariablesCatalog& variables, PlayerModel& player,
                   const Device& device);

private:
    void BindFading(CScreenTouch& touch, const Device& device);
    void BindOpenState();
    void BindHighlights(HintModel& hints);
    void UpdateHighlights(ControlHintEnum hint, int countChange);
    template <class Command>
    void BindCommand(ReactiveButton& button, ControlButtonView& view);
    void BindActionAvailability(PlayerModel& player);
    Task<> LoadAndBindJetpack(RemoteVariables::Variables::RemoteVariablesCatalog& variables);
    void BindJetpack(JetpackControlType type);
    void BindDirectionPad(CScreenTouch& touch);
    void UpdateJetpackInput();
    void WriteDirection();

    Ref<CanvasGroup> _fadeCanvasGroup;
    Ref<DirectionPad> _directionPad;
    Ref<ReactiveButton> _jumpButton, _actionButton, _jetpackButton;
    Ref<ControlButtonView> _jumpButtonView, _actionButtonView, _jetpackButtonView;

    InputModel* _input = nullptr;
    InputSource _source;
    Tween _fading;
    // How many hints point at each button, indexed by its bit in `ButtonsEnum`.
    std::array<int, 7> _highlightCountPerButton{};
    bool _hasJetpackButton = false;
    float _smoothJetpackInput = 0;
    float _smoothJetpackVelocity = 0;
};

}  // namespace Quarro
