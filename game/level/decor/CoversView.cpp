#include "game/level/decor/CoversView.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CoversView);

void CoversView::Describe(Description<CoversView>& fields) { fields.Require("Height", &CoversView::Height); }

void CoversView::Construct(CamerasModel& cameras) {
    cameras.WorldSize
        .Subscribe([this](float half) {
            const float scale = std::max(1.0f, 2 * half / Height);
            Object().SetLocalScale({scale, scale});
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
