/*
 * Shows text through a `TextLayout`. Measuring, drawing and outside callers all go through
 * `Layout`, which first hands over the current text, style and rectangle, so none of them sees an
 * outdated layout.
 */
#include "engine/ui/UiLabel.h"

#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

REGISTER_COMPONENT(UiLabel);

void UiLabel::Describe(Description<UiLabel>& fields) {
    fields.Include<UiGraphic>().Add("Text", &UiLabel::_text).Add("Style", &UiLabel::_style);
}

void UiLabel::SetText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    // An inactive label needs no update here, as enabling it invalidates the layout anyway.
    if (IsActive()) InvalidateLayout();
}

void UiLabel::SetStyle(const TextStyle& style) {
    if (style == _style) return;
    _style = style;
    if (IsActive()) InvalidateLayout();
}

TextLayout& UiLabel::Layout() {
    _layout.SetText(_text);
    _layout.SetStyle(_style);
    _layout.SetBox(Area().LocalBounds());
    return _layout;
}

UiLengths UiLabel::WantedLengths(UiAxis axis) {
    TextLayout& layout = Layout();
    // The height of wrapped text depends on the width, so it is measured for the current one.
    Vector2 size =
        axis == UiAxis::X || !_style.Wrap ? layout.PreferredSize() : layout.PreferredSize(Area().Size().X);
    return {-1, LayoutGroup::ValueAlong(size, axis), -1};
}

void UiLabel::Draw(const UiPass& pass) {
    Layout().Draw(pass.Queue, MakeDrawOptions(pass), Object().LocalToWorld(), FinalColor(pass));
}

}  // namespace Engine
