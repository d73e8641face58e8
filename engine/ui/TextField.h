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

// Lets players type: a tap, a click or Enter begins, Enter or a tap elsewhere ends. Drags and shifted arrows
// select; a double tap takes a word, a third one all. Copying and pasting work by the usual keys.
class TextField : public ComponentOf<TextField, Selectable> {
public:
    static void Describe(Description<TextField>& fields);

    // Shows the text; it fills an object with a mask and moves in it so that the caret is seen.
    Ref<UiLabel> Label;
    // Beside the label on its object.
    Ref<TextMarks> Marks;
    // Shown while there is no text.
    Ref<SceneObject> Hint;
    // Enter begins a new line.
    bool IsMultiline = false;
    // 0: as many as one likes.
    int MostCharacters = 0;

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
    void TakeInput();
    void TakeKeys();
    bool TakeClipboardKeys();
    void Type(std::string_view text);
    bool WasTouchedElsewhere() const;
    void PlaceCaret(Vector2 canvasPoint, bool selects);
    void Show();
    void ShowMarks();

    InputState* _input = nullptr;
    Property<std::string> _text;
    TextEditor _editor;
    bool _isEditing = false;
    // The key that began it is not for the text.
    bool _hasJustBegun = false;
    float _caretSeconds = 0;
    int _clicks = 0;
    float _secondsSinceClick = 0;
};

}  // namespace Engine
