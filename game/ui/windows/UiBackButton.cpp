/*
 * Looks up the window above the button at each click and sends it Escape, but only while it is
 * fully open, so clicks during its opening or closing do nothing.
 */
#include "game/ui/windows/UiBackButton.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Button.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

REGISTER_COMPONENT(UiBackButton, Button);

void UiBackButton::OnCreated() {
    Object()
        .Need<Button>()
        .Clicked
        .Subscribe([this] {
            auto* window = Object().GetAbove<UiCanvas>();
            if (window && window->State() == CanvasStage::Opened)
                window->ProcessSystemInput(SystemInputEnum::Escape);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
