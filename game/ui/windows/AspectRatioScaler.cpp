/*
 * Takes an object's scale from a table of aspect ratios and updates it with the window's size
 * while the component is enabled. `AfterRead` sorts the table, and the binary search in
 * `AspectToScale` depends on that order.
 */
#include "game/ui/windows/AspectRatioScaler.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/graphics/Window.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(AspectRatioScaler);

void AspectRatioScaler::AspectRatio::Describe(Description<AspectRatio>& fields) {
    fields.Add("Name", &AspectRatio::Name)
        .Add("Aspect", &AspectRatio::Aspect)
        .Add("Scale", &AspectRatio::Scale);
}

void AspectRatioScaler::Describe(Description<AspectRatioScaler>& fields) {
    fields.Require("Aspects", &AspectRatioScaler::_aspects);
}

void AspectRatioScaler::AfterRead(const Json&) {
    std::ranges::stable_sort(_aspects, {}, &AspectRatio::Aspect);
}

float AspectRatioScaler::AspectToScale(float aspectRatio) const {
    if (_aspects.empty()) {
        Log::Error("Aspects list is empty");
        return 1;
    }
    // Finds the first entry whose ratio is at least `aspectRatio`.
    auto wider = std::ranges::lower_bound(_aspects, aspectRatio, {}, &AspectRatio::Aspect);
    if (wider == _aspects.begin()) return wider->Scale;
    if (wider == _aspects.end()) return _aspects.back().Scale;
    auto narrower = wider - 1;
    // With entries of ratio 1.5, scale 0.8 and ratio 2, scale 1, a ratio of 1.75 gives `t` = 0.5
    // and scale 0.9. The divisor isn't zero, since `narrower` lies below `aspectRatio` and `wider`
    // doesn't.
    float t = (aspectRatio - narrower->Aspect) / (wider->Aspect - narrower->Aspect);
    return narrower->Scale + (wider->Scale - narrower->Scale) * t;
}

void AspectRatioScaler::OnEnabled() {
    Window* window = Window::Current();
    if (!window) return;
    window->Size()
        .Subscribe([this](Vector2Int size) {
            // Avoids dividing by a height of zero; the object keeps its last scale.
            if (size.Y <= 0) return;
            float scale = AspectToScale(static_cast<float>(size.X) / static_cast<float>(size.Y));
            Object().SetLocalScale({scale, scale});
        })
        .AddTo(UntilDisabled);
}

}  // namespace Quarro
