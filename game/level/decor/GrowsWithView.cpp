#include "game/level/decor/GrowsWithView.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(GrowsWithView);

void GrowsWithView::Describe(Description<GrowsWithView>& fields) {
    fields.Require("Height", &GrowsWithView::Height);
}

void GrowsWithView::Construct(CamerasModel& cameras) {
    cameras.WorldSize
        .Subscribe([this](float halfHeight) {
            const float scale = std::max(1.0f, 2 * halfHeight / Height);
            Object().SetLocalScale({scale, scale});
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
