/*
 * Derives a window's commands and stage streams from its one `State` property. Opening is allowed
 * only in `Closed` and closing only in `Opened`, so both are refused during an animation.
 */
#include "game/ui/windows/CanvasModel.h"

#include "engine/data/Describe.h"
#include "engine/flow/Operators.h"

namespace Quarro {

static auto WhereStageIs(CanvasStage stage) {
    return Where([stage](CanvasStage state) { return state == stage; });
}

static ReadOnlyProperty<bool> IsInStage(const Property<CanvasStage>& state, CanvasStage stage) {
    return state | Select([stage](CanvasStage currentStage) { return currentStage == stage; }) |
           ToProperty(false);
}

void CanvasModalProps::Describe(Description<CanvasModalProps>& fields) {
    fields.Add("IsStackable", &CanvasModalProps::IsStackable)
        .Add("DefaultEscapeAction", &CanvasModalProps::DefaultEscapeAction);
}

// All six members are built from `State`, so it must stay declared before them.
CanvasModel::CanvasModel()
    : OpenCommand(IsInStage(State, CanvasStage::Closed)),
      CloseCommand(IsInStage(State, CanvasStage::Opened)),
      OnOpening(State | WhereStageIs(CanvasStage::Opening)),
      OnOpened(State | WhereStageIs(CanvasStage::Opened)),
      OnClosing(State | WhereStageIs(CanvasStage::Closing)),
      OnClosed(State | WhereStageIs(CanvasStage::Closed)) {}

// The four stage streams aren't named here because they are filtered from `State` and end with it.
void CanvasModel::Dispose() {
    State.Complete();
    RequestShadow.Complete();
    Layer.Complete();
    Order.Complete();
    SortingLayerId.Complete();
    Modal.Complete();
    CloseCommand.Complete();
    OpenCommand.Complete();
}

}  // namespace Quarro
