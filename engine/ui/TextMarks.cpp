/*
 * Draws the selection rectangles first and the caret after them, so the caret stays on top. Both
 * are plain quads.
 */
#include "engine/ui/TextMarks.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(TextMarks);

void TextMarks::Describe(Description<TextMarks>& fields) {
    fields.Include<UiGraphic>().Add("CaretColor", &TextMarks::CaretColor);
}

void TextMarks::Draw(const UiPass& pass) {
    const Matrix& toCanvas = Object().LocalToWorld();
    for (const Rect& part : Selection) {
        pass.Queue.AddQuads(MakeDrawOptions(pass), PlainQuad(part), toCanvas, FinalColor(pass));
    }
    // The caret ignores `Color` and `Tint`. With an alpha of 0.8 and a pass alpha of 0.5, it is
    // drawn at 0.4.
    Engine::Color caret = CaretColor.WithAlpha(CaretColor.A * pass.Alpha);
    if (ShowsCaret) pass.Queue.AddQuads(MakeDrawOptions(pass), PlainQuad(Caret), toCanvas, caret);
}

}  // namespace Engine
