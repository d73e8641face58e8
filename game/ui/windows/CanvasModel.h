#pragma once

#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/flow/Command.h"
#include "game/Namespaces.h"

namespace Quarro {

class CanvasModel;

NAMED_ENUM(CanvasStage, Opened = 0, Opening = 1, Closing = 2, Closed = 3, Destroyed = 4)

// Windows in a higher layer cover those in lower ones.
NAMED_ENUM(CanvasLayer, Layer1 = 0, Layer2 = 1, Layer3 = 2, Layer4 = 3)

// What a window does by itself on Escape or Cancel.
NAMED_ENUM(InputActionEnum, None = 0, CloseWindow = 1)

// How a window responds to menu input.
struct CanvasModalProps {
    static void Describe(Description<CanvasModalProps>& fields);

    // Whether the window takes menu input. If several open windows do, only the one opened last gets it.
    bool IsStackable = false;
    InputActionEnum DefaultEscapeAction = InputActionEnum::None;

    bool operator==(const CanvasModalProps&) const = default;
};

// Asks for the shadow that dims everything behind a window. `Delay` and `Duration` are in seconds.
struct UiShadowRequest {
    static constexpr Engine::Color DefaultColor{0.115f, 0.115f, 0.115f, 0.5f};
    static constexpr float DefaultDuration = 0.2f;
    static constexpr float DefaultDelay = 0;

    Held<CanvasModel> Canvas;
    Engine::Color Color = DefaultColor;
    float Delay = DefaultDelay;
    float Duration = DefaultDuration;
};

// Lets the rest of the game watch, open and close a window. A model lives as long as anyone holds it, but no
// longer changes once its window is destroyed.
class CanvasModel : public Counted {
public:
    CanvasModel();

    Property<CanvasStage> State{CanvasStage::Opened};
    Command<UiShadowRequest> RequestShadow;
    Property<CanvasLayer> Layer{CanvasLayer::Layer1};
    // Windows with a higher order cover those with a lower one. Higher layers have higher orders. -1 while
    // the window is closed.
    Property<int> Order{0};
    // The sorting order of the canvas that holds all windows. `Order` is added to it.
    Property<int> SortingLayerId{0};
    Property<CanvasModalProps> Modal;
    // A window can only open while it is closed, and only close while it is open. Passing true skips the
    // animation and the sound.
    Command<bool> OpenCommand;
    Command<bool> CloseCommand;

    // Each emits when the window reaches the stage of the same name. If the window is already in that stage
    // when you subscribe, the stream emits at once.
    const Stream<CanvasStage> OnOpening;
    const Stream<CanvasStage> OnOpened;
    const Stream<CanvasStage> OnClosing;
    const Stream<CanvasStage> OnClosed;

    // Return false if the window can't be opened or closed now.
    bool Open() { return OpenCommand.Execute(false); }
    bool Close() { return CloseCommand.Execute(false); }
    // Completes all streams. Only the window calls this, when it is destroyed.
    void Dispose();
};

}  // namespace Quarro
