#pragma once

#include "engine/ui/UiGraphic.h"

#include <vector>

namespace Engine {

// Shows the caret and the selection of the text field's label on the same object. Comes before the label, so
// that letters cover it.
class TextMarks : public ComponentOf<TextMarks, UiGraphic> {
public:
    static void Describe(Description<TextMarks>& fields);

    TextMarks() { CatchesPointer = false; }

    // The graphic's own colour is that of the selection.
    Engine::Color CaretColor;
    // In the object's own coordinates, like `Caret`.
    std::vector<Rect> Selection;
    Rect Caret;
    bool ShowsCaret = false;

    void Draw(const UiPass& pass) override;
};

}  // namespace Engine
