#include "engine/ui/CanvasGroup.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(CanvasGroup);

void CanvasGroup::Describe(Description<CanvasGroup>& fields) {
    fields.Add("Alpha", &CanvasGroup::Alpha)
        .Add("Interactable", &CanvasGroup::Interactable)
        .Add("CatchesPointer", &CanvasGroup::CatchesPointer);
}

}  // namespace Engine
