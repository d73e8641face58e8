#include "engine/ui/SafeAreaApplicator.h"

#include "engine/base/Log.h"
#include "engine/graphics/Window.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"

namespace Engine {

REGISTER_COMPONENT(SafeAreaApplicator);

void SafeAreaApplicator::Describe(Description<SafeAreaApplicator>& fields) {
    fields.Add("Mode", &SafeAreaApplicator::Mode);
}

void SafeAreaApplicator::OnEnabled() {
    UpdateAnchors();
    if (Window* window = Window::Current()) {
        UntilDisabled.Add(window->LayoutChanged.Subscribe([this] { UpdateAnchors(); }));
    }
}

void SafeAreaApplicator::OnParentChanged() {
    if (IsActive()) UpdateAnchors();
}

void SafeAreaApplicator::UpdateAnchors() {
    if (!GetCanvas()) return;
    GetCanvas()->FitToViewport();
    const CameraView& view = GetCanvas()->View();
    Rect safeArea = GetCanvas()->SafeArea();
    ApplySafeArea(Rect::MinMax(view.WorldToViewport(safeArea.Min()), view.WorldToViewport(safeArea.Max())));
}

void SafeAreaApplicator::ApplySafeArea(const Rect& area) {
    Vector2 min = Area().AnchorMin(), max = Area().AnchorMax();
    if ((max - min).SqrLength() < 1e-10f) {
        Log::Warning("Point anchors are not supported: " + Object().Name());
        return;
    }
    if (!_originalRect) _originalRect = Rect::MinMax(min, max);

    Rect anchors = *_originalRect;
    using enum SafeAreaApplicatorMode;
    if (Mode == FullScale || Mode == HorizontalScale) {
        anchors.X = area.Width * anchors.X + area.X;
        anchors.Width *= area.Width;
    }
    if (Mode == FullScale || Mode == VerticalScale) {
        anchors.Y = area.Height * anchors.Y + area.Y;
        anchors.Height *= area.Height;
    }
    Area().SetAnchors(anchors.Min(), anchors.Max());
}

void SafeAreaApplicator::RollBack() {
    if (_originalRect) Area().SetAnchors(_originalRect->Min(), _originalRect->Max());
}

}  // namespace Engine
