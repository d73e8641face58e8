#include "engine/ui/UiRect.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiElement.h"

namespace Engine {

REGISTER_COMPONENT(UiRect);

void UiRect::Describe(Description<UiRect>& fields) {
    fields.Add("AnchorMin", &UiRect::_anchorMin)
        .Add("AnchorMax", &UiRect::_anchorMax)
        .Add("Pivot", &UiRect::_pivot)
        .Add("SizeDelta", &UiRect::_sizeDelta)
        .Add("AnchoredPosition", &UiRect::_anchoredPosition);
}

void UiRect::SetAnchors(Vector2 min, Vector2 max) {
    _anchorMin = min;
    _anchorMax = max;
    Apply();
}

void UiRect::SetPivot(Vector2 pivot) {
    _pivot = pivot;
    Apply();
}

void UiRect::SetSizeDelta(Vector2 delta) {
    _sizeDelta = delta;
    Apply();
}

void UiRect::SetAnchoredPosition(Vector2 position) {
    _anchoredPosition = position;
    Apply();
}

void UiRect::Fill(float left, float bottom, float right, float top) {
    _anchorMin = {0, 0};
    _anchorMax = {1, 1};
    _sizeDelta = {-left - right, -bottom - top};
    _anchoredPosition = Vector2{left, bottom} - _sizeDelta * _pivot;
    Apply();
}

void UiRect::SetSize(Vector2 size) { SetSizeDelta(_sizeDelta + size - _size); }

void UiRect::Apply() {
    SceneObject& object = Object();
    const UiRect* parent = object.Parent() ? Of(*object.Parent()) : nullptr;
    Rect outer = parent ? parent->Local() : Rect{};

    Vector2 size = outer.Size() * (_anchorMax - _anchorMin) + _sizeDelta;
    // The pivot's reference lies between the anchors as the pivot does in the rectangle.
    Vector2 reference = outer.Min() + outer.Size() * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
    object.SetLocalPosition({reference + _anchoredPosition, object.LocalPosition().Z});

    bool resized = size != _size;
    _size = size;
    for (const auto& component : object.Components()) {
        if (resized && component->Type().Is(TypeOf<UiElement>()))
            static_cast<UiElement&>(*component).OnResized();
    }
    // Also those that only moved with the pivot.
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        if (UiRect* below = Of(object.Child(i))) below->Apply();
    }
}

}  // namespace Engine
