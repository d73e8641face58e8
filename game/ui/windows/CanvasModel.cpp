#include "game/ui/windows/CanvasModel.h"

#include "engine/data/Describe.h"
#include "engine/flow/Operators.h"

namespace Quarro {

static auto In(CanvasStage stage) {
    return Where([stage](CanvasStage state) { return state == stage; });
}

static ReadOnlyProperty<bool> IsInStage(const Property<CanvasStage>& state, CanvasStage stage) {
    return state | Select([stage](CanvasStage now) { return now == stage; }) | ToProperty(false);
}

void CanvasModalProps::Describe(Description<CanvasModalProps>& fields) {
    fields.Add("IsStackable", &CanvasModalProps::IsStackable)
        .Add("DefaultEscapeAction", &CanvasModalProps::DefaultEscapeAction);
}

CanvasModel::CanvasModel()
    : OpenCommand(IsInStage(State, CanvasStage::Closed)),
      CloseCommand(IsInStage(State, CanvasStage::Opened)),
      OnOpening(State | In(CanvasStage::Opening)),
      OnOpened(State | In(CanvasStage::Opened)),
      OnClosing(State | In(CanvasStage::Closing)),
      OnClosed(State | In(CanvasStage::Closed)) {}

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
