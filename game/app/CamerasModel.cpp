#include "game/app/CamerasModel.h"

#include "engine/ui/UiRect.h"
#include "game/app/App.h"

namespace Quarro {

CamerasModel::CamerasModel() {
    World.Subscribe([this] { Update(); }).AddTo(_disposables);
    UI.Subscribe([this] { Update(); }).AddTo(_disposables);
    App::LateFrameScheduler().Subscribe([this] { Update(); }).AddTo(_disposables);
}

void CamerasModel::Update() {
    Camera* world = World.Value().Get();
    CameraView view = world ? world->View() : CameraView{.OrthographicSize = 1};
    Canvas* canvas = UI.Value().Get();
    // The screen may have changed size since the last frame.
    if (canvas) canvas->FitToViewport();
    _oneUnitSize.Set(world && canvas ? view.PixelsPerUnit() / canvas->View().PixelsPerUnit()
                                     : DefaultUnitSize);
    _worldCameraRect.Set(world ? view.WorldRect() : Rect());
    _worldSize.Set(view.OrthographicSize);
    _worldPosition.Set(view.Position);
}

Vector2 CamerasModel::WorldToUi(Vector2 position) const { return ScreenToUi(WorldToScreen(position)); }
Vector2 CamerasModel::UiToWorld(Vector2 position) const {
    Canvas* canvas = UI.Value().Get();
    return canvas ? ScreenToWorld(canvas->View().WorldToScreen(position)) : Vector2();
}
Vector2 CamerasModel::WorldToScreen(Vector2 worldPoint) const {
    Camera* world = World.Value().Get();
    return world ? world->View().WorldToScreen(worldPoint) : Vector2();
}
Vector2 CamerasModel::WorldToViewport(Vector2 worldPoint) const {
    Camera* world = World.Value().Get();
    return world ? world->View().WorldToViewport(worldPoint) : Vector2();
}
Vector2 CamerasModel::ViewportToWorld(Vector2 viewportPoint) const {
    Camera* world = World.Value().Get();
    return world ? world->View().ViewportToWorld(viewportPoint) : Vector2();
}
Vector2 CamerasModel::ViewportToUi(Vector2 viewportPoint) const {
    Canvas* canvas = UI.Value().Get();
    return canvas ? canvas->View().ViewportToWorld(viewportPoint) : Vector2();
}
Vector2 CamerasModel::ScreenToWorld(Vector2 screenPoint) const {
    Camera* world = World.Value().Get();
    return world ? world->View().ScreenToWorld(screenPoint) : Vector2();
}
Vector2 CamerasModel::ScreenToUi(Vector2 screenPoint) const {
    Canvas* canvas = UI.Value().Get();
    return canvas ? canvas->View().ScreenToWorld(screenPoint) : Vector2();
}
Vector2 CamerasModel::ScreenToRectTransform(const UiRect& rect, Vector2 screenPoint) const {
    if (!UI.Value()) return {};
    return rect.Object().LocalToWorld().Inverse().TransformPoint(ScreenToUi(screenPoint));
}
bool CamerasModel::RectTransformContainsScreenPoint(const UiRect& rect, Vector2 screenPoint) const {
    return UI.Value() && rect.Contains(ScreenToUi(screenPoint));
}

}  // namespace Quarro
