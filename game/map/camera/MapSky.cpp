#include "game/map/camera/MapSky.h"

#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/StageItem.h"
#include "game/map/scene/SceneToMapModel.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(MapSky, SpriteRenderer);

void MapSky::Describe(Description<MapSky>& fields) {
    fields.Require("Camera", &MapSky::Camera).Add("ParallaxFactor", &MapSky::ParallaxFactor);
}

static Task<> ShowSkybox(Ref<SpriteRenderer> sky, std::shared_ptr<const StageItem> stage) {
    if (!stage) co_return;
    co_await stage->Load();
    if (sky && stage->GetGraphics()) sky->Sprite = stage->GetGraphics()->Skybox;
}

void MapSky::Construct(SceneToMapModel& model) {
    model.LoadMap
        .Subscribe([this](const Scenes::Model::CrossSceneDataHolder* dataHolder) {
            auto task = ShowSkybox(Object().Need<SpriteRenderer>(), dataHolder->Stage);
            UntilDestroyed.Run(std::move(task), "showing the sky");
        })
        .AddTo(UntilDestroyed);
    Camera->AboutToRender.Subscribe([this] { FitToView(); }).AddTo(UntilDestroyed);
}

void MapSky::FitToView() {
    // The sky is larger than the view by this factor, to leave room for its movement.
    constexpr float SizeFactor = 1.12f;
    const auto& sprite = Object().Need<SpriteRenderer>().Sprite;
    if (!sprite) return;
    Rect view = Camera->View().WorldRect();
    Vector2 size = sprite->Size();
    float scale = SizeFactor * std::max(view.Width / size.X, view.Height / size.Y);
    Vector2 margin = (size * scale - view.Size()) * 0.5f;
    // The farther the view is from the world's origin, the less the sky moves, so that it always fills the
    // view.
    auto shift = [this](float offset, float limit) {
        return -limit * std::tanh(offset * ParallaxFactor / limit);
    };
    Vector2 centre = view.Center();
    Object().SetPosition(centre + Vector2(shift(centre.X, margin.X), shift(centre.Y, margin.Y)));
    Object().SetLocalScale({scale, scale});
}

}  // namespace Quarro
