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
    Fit();
    if (Window* window = Window::Current()) {
        UntilDisabled.Add(window->LayoutChanged.Subscribe([this] { Fit(); }));
    }
}

void SafeAreaApplicator::OnParentChanged() {
    if (IsActive()) Fit();
}

void SafeAreaApplicator::Fit() {
    if (!OnCanvas()) return;
    OnCanvas()->FitScreen();
    const CameraView& view = OnCanvas()->View();
    Rect safe = OnCanvas()->SafeArea();
    ApplySafeArea(Rect::MinMax(view.WorldToViewport(safe.Min()), view.WorldToViewport(safe.Max())));
}

void SafeAreaApplicator::ApplySafeArea(const Rect& area) {
    Vector2 min = Area().AnchorMin(), max = Area().AnchorMax();
    if ((max - min).SqrLength() < 1e-10f) {
        Log::Warning("Point anchors are not supported: " + Object().Name());
        return;
    }
    if (!_originalRect) _originalRect = Rect::MinMax(min, max);

    Rect rect = *_originalRect;
    using enum SafeAreaApplicatorMode;
    if (Mode == FullScale || Mode == HorizontalScale) {
        rect.X = area.Width * rect.X + area.X;
        rect.Width *= area.Width;
    }
    if (Mode == FullScale || Mode == VerticalScale) {
        rect.Y = area.Height * rect.Y + area.Y;
        rect.Height *= area.Height;
    }
    Area().SetAnchors(rect.Min(), rect.Max());
}

void SafeAreaApplicator::RollBack() {
    if (_originalRect) Area().SetAnchors(_originalRect->Min(), _originalRect->Max());
}

}  // namespace Engine
