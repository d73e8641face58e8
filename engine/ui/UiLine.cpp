/*
 * Passes points and style to `DrawLine`, along with the graphic's mask, material, colour and
 * transform.
 */
#include "engine/ui/UiLine.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(UiLine);

void UiLine::Describe(Description<UiLine>& fields) {
    fields.Include<UiGraphic>().Add("Points", &UiLine::Points).Add("Style", &UiLine::Style);
}

UiLine::UiLine() {
    // By default, a line lets the pointer through and is equally wide at both ends.
    CatchesPointer = false;
    Style.StartWidth = Style.EndWidth = 3;
}

void UiLine::Draw(const UiPass& pass) {
    DrawLine(pass.Queue, MakeDrawOptions(pass), Points, Style, Object().LocalToWorld(), FinalColor(pass));
}

}  // namespace Engine
