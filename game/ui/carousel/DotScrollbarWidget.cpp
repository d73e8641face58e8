#include "game/ui/carousel/DotScrollbarWidget.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(DotScrollbarWidget);

void DotScrollbarWidget::Describe(Description<DotScrollbarWidget>& fields) {
    fields.Require("Fill", &DotScrollbarWidget::_fill);
}

void DotScrollbarWidget::Configure(const Stream<float>& signedDistance) {
    // `Size` is 0 until the fill is laid out, so use `SizeDelta`.
    _distanceSubscription = signedDistance.Subscribe([this](float distance) {
        _fill->SetAnchoredPosition({-std::clamp(distance, -1.0f, 1.0f) * _fill->SizeDelta().X, 0});
    });
}

}  // namespace Quarro
