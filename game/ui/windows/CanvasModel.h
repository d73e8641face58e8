#pragma once

#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/flow/Command.h"
#include "game/Namespaces.h"

namespace Quarro {

class CanvasModel;

// How far a window is.
NAMED_ENUM(CanvasStage, Opened = 0, Opening = 1, Closing = 2, Closed = 3, Destroyed = 4)

// Windows of a higher layer cover those of lower ones.
NAMED_ENUM(CanvasLayer, Layer1 = 0, Layer2 = 1, Layer3 = 2, Layer4 = 3)

// What a window does by itself on Escape or Cancel.
NAMED_ENUM(InputActionEnum, None = 0, CloseWindow = 1)

// How a window takes its place among the others.
struct CanvasModalProps {
    static void Describe(Description<CanvasModalProps>& fields);

    // While it is the topmost of those that say so, it gets the buttons for menus.
    bool IsStackable = false;
    InputActionEnum DefaultEscapeAction = InputActionEnum::None;

    bool operator==(const CanvasModalProps&) const = default;
};

// Asks for the shadow that dims all below a window.
struct UiShadowRequest {
    static constexpr Engine::Color DefaultColor{0.115f, 0.115f, 0.115f, 0.5f};
    static constexpr float DefaultDuration = 0.2f;
    static constexpr float DefaultDelay = 0;

    Held<CanvasModel> Canvas;
    Engine::Color Color = DefaultColor;
    float Delay = DefaultDelay;
    float Duration = DefaultDuration;
};

// A window as the rest of the game sees it. Lives for as long as somebody holds it; once its window has
// ended, nothing in it stirs.
class CanvasModel : public Counted {
public:
    CanvasModel();

    Property<CanvasStage> State{CanvasStage::Opened};
    Command<UiShadowRequest> RequestShadow;
    Property<CanvasLayer> Layer{CanvasLayer::Layer1};
    // Its place among the windows of all layers; -1 while it is closed.
    Property<int> Order{0};
    // Where the orders of all windows begin among the canvases of the scene.
    Property<int> SortingLayerId{0};
    Property<CanvasModalProps> Modal;
    // Only a closed one can be opened, and only an opened one closed. True skips the motion and the sound.
    Command<bool> OpenCommand;
    Command<bool> CloseCommand;

    // Tell at once if it is there already.
    const Stream<CanvasStage> OnOpening;
    const Stream<CanvasStage> OnOpened;
    const Stream<CanvasStage> OnClosing;
    const Stream<CanvasStage> OnClosed;

    // False if it can't be done now.
    bool Open() { return OpenCommand.Execute(false); }
    bool Close() { return CloseCommand.Execute(false); }
    // Its window's part.
    void Dispose();
};

}  // namespace Quarro
