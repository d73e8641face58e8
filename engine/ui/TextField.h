#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/TextEditor.h"

#include <string>
#include <string_view>

namespace Engine {

class InputState;
class TextMarks;
class UiLabel;

// A field in which players type text. A tap, a click or Enter starts editing. Escape, Tab or a tap elsewhere
// ends it, and so does Enter if the field has a single line. Dragging selects text, and so does Shift with
// arrows; a double tap selects a word, a triple tap everything. The usual keys copy and paste.
class TextField : public ComponentOf<TextField, Selectable> {
public:
    static void Describe(Description<TextField>& fields);

    // Shows the text. The label fills its parent, which has a mask, and moves to keep the caret in view.
    Ref<UiLabel> Label;
    // Shows the caret and the selection. On the same object as the label.
    Ref<TextMarks> Marks;
    // Shown while there is no text.
    Ref<SceneObject> Hint;
    // If true, Enter starts a new line.
    bool IsMultiline = false;
    // 0 means any number.
    int MaxCharacters = 0;

    // Changes with each letter.
    const Property<std::string>& Text() const { return _text; }
    void SetText(std::string_view text);
    bool IsEditing() const { return _isEditing; }
    void BeginEditing();
    void EndEditing();

    void OnUsed() override;
    bool OnBack() override;
    void OnPressed(const PointerEvent& event) override;
    void OnClicked(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    void HandleInput();
    void HandleKeys();
    // Returns whether a shortcut was pressed, such as Ctrl+C.
    bool HandleShortcuts();
    void Type(std::string_view text);
    bool WasTouchedElsewhere() const;
    void PlaceCaret(Vector2 canvasPoint, bool extendsSelection);
    void Show();
    void ShowMarksAndScroll();

    InputState* _input = nullptr;
    Property<std::string> _text;
    TextEditor _editor;
    bool _isEditing = false;
    // True until the next frame, as the key that started editing isn't part of the text.
    bool _hasJustBegunEditing = false;
    float _secondsSinceCaretMoved = 0;
    int _clickCount = 0;
    float _secondsSinceClick = 0;
};

}  // namespace Engine
