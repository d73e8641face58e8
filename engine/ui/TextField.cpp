#include "engine/ui/TextField.h"

#include "engine/data/PropertyKind.h"
#include "engine/flow/Clocks.h"
#include "engine/input/InputState.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/PointerSystem.h"
#include "engine/ui/TextMarks.h"
#include "engine/ui/UiLabel.h"

#include <algorithm>
#include <cmath>

namespace Engine {

REGISTER_COMPONENT(TextField);

namespace {

constexpr float DoubleClickSeconds = 0.35f;
constexpr float BlinkSeconds = 0.5f;
constexpr float CaretWidth = 3;

}  // namespace

void TextField::Describe(Description<TextField>& fields) {
    fields.Include<Selectable>()
        .Add("Label", &TextField::Label)
        .Add("Marks", &TextField::Marks)
        .Add("Hint", &TextField::Hint)
        .Add("IsMultiline", &TextField::IsMultiline)
        .Add("MaxCharacters", &TextField::MaxCharacters)
        .Add("Text", &TextField::_text);
}

void TextField::OnEnabled() {
    _input = &GetWorld().System<InputState>();
    _editor.SetText(_text.Value());
    Show();
}

void TextField::OnDisabled() { EndEditing(); }

void TextField::SetText(std::string_view text) {
    if (text == _text.Value()) return;
    _editor.SetText(text);
    _text.Set(std::string(text));
    Show();
}

// --- Begin and end ---

void TextField::OnUsed() {
    if (!_isEditing) BeginEditing();
}

void TextField::BeginEditing() {
    if (_isEditing || !CanBeUsed() || !GetCanvas()) return;
    _isEditing = _hasJustBegunEditing = true;
    AcceptedInput |= IsMultiline ? TakesDrag : TakesDragX;
    _secondsSinceCaretMoved = 0;
    _editor.MoveTo(_text.Value().size(), false);
    GetWorld().System<FocusSystem>().CaptureBack(*this);
    const CameraView& view = GetCanvas()->View();
    Rect area = Area().BoundsOnCanvas();
    _input->StartTextInput(Rect::MinMax(view.WorldToScreen(area.Min()), view.WorldToScreen(area.Max())));
}

void TextField::EndEditing() {
    if (!_isEditing) return;
    _isEditing = false;
    _input->StopTextInput();
    AcceptedInput &= static_cast<std::uint8_t>(~TakesDrag);
    _editor.MoveTo(0, false);
    Show();
}

bool TextField::OnBack() {
    if (!_isEditing) return false;
    EndEditing();
    return true;
}

// --- Fingers and the mouse ---

void TextField::OnPressed(const PointerEvent& event) {
    Selectable::OnPressed(event);
    if (_isEditing) PlaceCaret(event.Position, false);
}

void TextField::OnDragged(const PointerEvent& event) {
    if (_isEditing) PlaceCaret(event.Position, true);
}

void TextField::OnClicked(const PointerEvent& event) {
    if (!CanBeUsed()) return;
    if (!_isEditing) {
        BeginEditing();
        PlaceCaret(event.Position, false);
    }
    _clickCount = _secondsSinceClick < DoubleClickSeconds ? _clickCount + 1 : 1;
    _secondsSinceClick = 0;
    if (_clickCount == 2) _editor.SelectWordAt(_editor.Caret());
    if (_clickCount == 3) _editor.SelectAll();
}

void TextField::PlaceCaret(Vector2 canvasPoint, bool extendsSelection) {
    if (!Label) return;
    Vector2 point = Label->Object().LocalToWorld().Inverse().TransformPoint(canvasPoint);
    _editor.MoveTo(Label->Layout().ByteAt(Label->Layout().CaretAt(point)), extendsSelection);
    _secondsSinceCaretMoved = 0;
}

bool TextField::WasTouchedElsewhere() const {
    for (const FingerTouch& touch : _input->Touches()) {
        if (touch.Phase != FingerPhase::Began) continue;
        UiGraphic* pressed = GetWorld().System<PointerSystem>().PressedGraphic(touch.FingerIndex);
        if (!pressed || (&pressed->Object() != &Object() && !pressed->Object().IsBelow(Object())))
            return true;
    }
    return false;
}

// --- Keys ---

void TextField::OnFrame() {
    float seconds = Clocks::Current().Delta(TimeKind::Real);
    _secondsSinceClick += seconds;
    _secondsSinceCaretMoved += seconds;
    if (!_isEditing) return;
    if (!CanBeUsed() || WasTouchedElsewhere()) return EndEditing();
    if (!std::exchange(_hasJustBegunEditing, false)) HandleInput();
    if (!_isEditing) return;
    Show();
}

void TextField::HandleInput() {
    if (!_input->TypedText().empty()) Type(_input->TypedText());
    // While an input method is composing a character, it owns the keys.
    if (_input->Composition().empty() && !HandleShortcuts()) HandleKeys();
}

void TextField::Type(std::string_view text) {
    std::string cleanText;
    for (char letter : text) {
        bool isLineBreak = letter == '\n', isControl = static_cast<unsigned char>(letter) < ' ';
        if (isLineBreak && !IsMultiline)
            cleanText += ' ';
        else if (isLineBreak || !isControl)
            cleanText += letter;
    }
    _editor.Insert(cleanText, static_cast<std::size_t>(std::max(0, MaxCharacters)));
    _secondsSinceCaretMoved = 0;
    _text.Set(_editor.Text());
}

bool TextField::HandleShortcuts() {
    auto isHeld = [&](Key left, Key right) { return _input->IsDown(left) || _input->IsDown(right); };
    if (!isHeld(Key::LeftControl, Key::RightControl) && !isHeld(Key::LeftCommand, Key::RightCommand))
        return false;
    bool isCut = _input->WentDown(Key::X);
    if (_input->WentDown(Key::A)) _editor.SelectAll();
    if ((isCut || _input->WentDown(Key::C)) && !_editor.SelectedText().empty()) {
        _input->SetClipboard(std::string(_editor.SelectedText()));
        if (isCut) Type({});
    }
    if (_input->WentDownOrRepeated(Key::V)) Type(_input->Clipboard());
    return isCut || _input->WentDown(Key::A) || _input->WentDown(Key::C) ||
           _input->WentDownOrRepeated(Key::V);
}

void TextField::HandleKeys() {
    auto isHeld = [&](Key left, Key right) { return _input->IsDown(left) || _input->IsDown(right); };
    bool extendsSelection = isHeld(Key::LeftShift, Key::RightShift);
    bool movesByWord = isHeld(Key::LeftControl, Key::RightControl) || isHeld(Key::LeftAlt, Key::RightAlt);
    using enum TextMove;
    struct KeyMove {
        Engine::Key Key;
        TextMove Move, WordMove;
        bool Erases = false;
    };
    static constexpr KeyMove keyMoves[] = {
        {Key::Left, Left, WordLeft},
        {Key::Right, Right, WordRight},
        {Key::Up, Up, Up},
        {Key::Down, Down, Down},
        {Key::Home, LineStart, Start},
        {Key::End, LineEnd, End},
        {Key::Backspace, Left, WordLeft, true},
        {Key::Delete, Right, WordRight, true},
    };
    for (const KeyMove& keyMove : keyMoves) {
        if (!Label || !_input->WentDownOrRepeated(keyMove.Key)) continue;
        // The editor needs the layout of its current text, which may have changed since the last `Show`.
        Label->SetText(_editor.Text());
        TextMove move = movesByWord ? keyMove.WordMove : keyMove.Move;
        if (keyMove.Erases)
            _editor.Erase(Label->Layout(), move);
        else
            _editor.Move(Label->Layout(), move, extendsSelection);
        _secondsSinceCaretMoved = 0;
    }
    _text.Set(_editor.Text());

    bool isEnter = _input->WentDownOrRepeated(Key::Enter) || _input->WentDownOrRepeated(Key::KeypadEnter);
    if (isEnter && IsMultiline) {
        Type("\n");
    } else if (isEnter || _input->WentDown(Key::Tab)) {
        EndEditing();
    }
}

// --- Display ---

void TextField::Show() {
    if (!Label) return;
    const std::string& composition = _input->Composition();
    if (_isEditing && !composition.empty()) {
        std::string shownText = _editor.Text();
        Label->SetText(shownText.insert(_editor.SelectionEnd(), composition));
    } else {
        Label->SetText(_editor.Text());
    }
    if (Hint) Hint->SetActive(Label->Text().empty());
    ShowMarksAndScroll();
}

void TextField::ShowMarksAndScroll() {
    TextLayout& layout = Label->Layout();
    std::size_t compositionLength = _isEditing ? _input->Composition().size() : 0;
    Rect caret = layout.CaretBounds(layout.CaretAtByte(_editor.Caret() + compositionLength));
    caret = {std::max(layout.Box().X, caret.X - CaretWidth / 2), caret.Y, CaretWidth, caret.Height};

    // The caret stays in view; a text that isn't being edited shows its beginning.
    UiRect& area = Label->Area();
    Vector2 labelPosition = _isEditing ? area.AnchoredPosition() : Vector2{};
    if (const UiRect* view = UiRect::Of(*Label->Object().Parent()); view && _isEditing) {
        Vector2 shift = Label->Object().LocalPosition().XY() - labelPosition;
        Rect visibleArea = view->LocalBounds();
        Vector2 min = caret.Min() + shift, max = caret.Max() + shift;
        labelPosition.X = std::clamp(labelPosition.X, visibleArea.X - min.X,
                                     std::max(visibleArea.X - min.X, visibleArea.Max().X - max.X));
        if (IsMultiline)
            labelPosition.Y = std::clamp(labelPosition.Y, visibleArea.Y - min.Y,
                                         std::max(visibleArea.Y - min.Y, visibleArea.Max().Y - max.Y));
    }
    if (labelPosition != area.AnchoredPosition()) area.SetAnchoredPosition(labelPosition);

    if (!Marks) return;
    Marks->ShowsCaret = _isEditing && std::fmod(_secondsSinceCaretMoved, 2 * BlinkSeconds) < BlinkSeconds;
    Marks->Caret = caret;
    Marks->Selection.clear();
    // Text that an input method is still composing is highlighted as if it were selected.
    std::size_t startByte = compositionLength ? _editor.SelectionEnd() : _editor.SelectionStart();
    std::size_t start = layout.CaretAtByte(startByte),
                end = layout.CaretAtByte(_editor.SelectionEnd() + compositionLength);
    for (std::size_t i = start; _isEditing && i < end; ++i) {
        const PlacedCharacter& character = layout.Characters()[i];
        bool isNewLine = i == start || character.LineIndex != layout.Characters()[i - 1].LineIndex;
        if (isNewLine)
            Marks->Selection.push_back(character.Bounds);
        else
            Marks->Selection.back() = Marks->Selection.back().Union(character.Bounds);
    }
}

}  // namespace Engine
