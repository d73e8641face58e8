/*
 * Makes canvases below a group list their trees again when it is switched on or off, as they list
 * only active groups. They read `Alpha` and `CatchesPointer` directly, so changing those needs no
 * new listing.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"

namespace Engine {

REGISTER_COMPONENT(CanvasGroup);

void CanvasGroup::Describe(Description<CanvasGroup>& fields) {
    fields.Add("Alpha", &CanvasGroup::Alpha)
        .Add("Interactable", &CanvasGroup::Interactable)
        .Add("CatchesPointer", &CanvasGroup::CatchesPointer);
}

void CanvasGroup::OnEnabled() { InvalidateCanvases(); }

void CanvasGroup::OnDisabled() { InvalidateCanvases(); }

void CanvasGroup::InvalidateCanvases() {
    Object().ForEachBelow<Canvas>(true, [](Canvas& canvas) { canvas.InvalidateTree(); });
}

}  // namespace Engine
