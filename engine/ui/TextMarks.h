#pragma once

#include "engine/ui/UiGraphic.h"

#include <vector>

namespace Engine {

// Shows the caret and the selection of a text field. Put it before the label on the same object, so that the
// letters are drawn over them.
class TextMarks : public ComponentOf<TextMarks, UiGraphic> {
public:
    static void Describe(Description<TextMarks>& fields);

    TextMarks() { CatchesPointer = false; }

    // For the caret only: the selection is drawn in the graphic's own `Color`.
    Engine::Color CaretColor;
    // One rectangle for each selected line. These and `Caret` are in the object's own coordinates.
    std::vector<Rect> Selection;
    Rect Caret;
    bool ShowsCaret = false;

    void Draw(const UiPass& pass) override;
};

}  // namespace Engine
