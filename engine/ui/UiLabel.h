#pragma once

#include "engine/graphics/TextLayout.h"
#include "engine/graphics/TextStyle.h"
#include "engine/ui/UiGraphic.h"

namespace Engine {

// Shows a text. The layout is only worked out again when the text, its style or its rectangle changes.
class UiLabel : public ComponentOf<UiLabel, UiGraphic> {
public:
    static void Describe(Description<UiLabel>& fields);

    UiLabel() { CatchesPointer = false; }

    const std::string& Text() const { return _text; }
    void SetText(std::string_view text);
    const TextStyle& Style() const { return _style; }
    void SetStyle(const TextStyle& style);
    // The layout, for effects on single letters and for carets, in the object's own coordinates.
    TextLayout& Layout();

    UiLengths WantedLengths(UiAxis axis) override;
    void Draw(const UiPass& pass) override;

private:
    std::string _text;
    TextStyle _style;
    TextLayout _layout;
};

}  // namespace Engine
