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
    if (_isEditing || !CanBeUsed() || !OnCanvas()) return;
    _isEditing = _hasJustBegun = true;
    AcceptedInput |= IsMultiline ? TakesDrag : TakesDragX;
    _caretSeconds = 0;
    _editor.MoveTo(_text.Value().size(), false);
    GetWorld().System<FocusSystem>().CaptureBack(*this);
    const CameraView& view = OnCanvas()->View();
    Rect place = Area().BoundsOnCanvas();
    _input->StartText(Rect::MinMax(view.WorldToScreen(place.Min()), view.WorldToScreen(place.Max())));
}

void TextField::EndEditing() {
    if (!_isEditing) return;
    _isEditing = false;
    _input->StopText();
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
    _clicks = _secondsSinceClick < DoubleClickSeconds ? _clicks + 1 : 1;
    _secondsSinceClick = 0;
    if (_clicks == 2) _editor.SelectWordAt(_editor.Caret());
    if (_clicks == 3) _editor.SelectAll();
}

void TextField::PlaceCaret(Vector2 canvasPoint, bool selects) {
    if (!Label) return;
    Vector2 point = Label->Object().ToWorld().Inverse().Point(canvasPoint);
    _editor.MoveTo(Label->Layout().ByteAt(Label->Layout().CaretAt(point)), selects);
    _caretSeconds = 0;
}

bool TextField::WasTouchedElsewhere() const {
    for (const FingerTouch& touch : _input->Touches()) {
        if (touch.Phase != FingerPhase::Began) continue;
        UiGraphic* pressed = GetWorld().System<PointerSystem>().PressedGraphic(touch.Finger);
        if (!pressed || (&pressed->Object() != &Object() && !pressed->Object().IsBelow(Object())))
            return true;
    }
    return false;
}

// --- Keys ---

void TextField::OnFrame() {
    float seconds = Clocks::Current().Delta(TimeKind::Real);
    _secondsSinceClick += seconds;
    _caretSeconds += seconds;
    if (!_isEditing) return;
    if (!CanBeUsed() || WasTouchedElsewhere()) return EndEditing();
    if (!std::exchange(_hasJustBegun, false)) HandleInput();
    if (!_isEditing) return;
    Show();
}

void TextField::HandleInput() {
    if (!_input->Text().empty()) Type(_input->Text());
    // While an input method is composing a character, it owns the keys.
    if (_input->Composition().empty() && !HandleClipboardKeys()) HandleKeys();
}

void TextField::Type(std::string_view text) {
    std::string clean;
    for (char letter : text) {
        bool isBreak = letter == '\n', isControl = static_cast<unsigned char>(letter) < ' ';
        if (isBreak && !IsMultiline)
            clean += ' ';
        else if (isBreak || !isControl)
            clean += letter;
    }
    _editor.Insert(clean, static_cast<std::size_t>(std::max(0, MaxCharacters)));
    _caretSeconds = 0;
    _text.Set(_editor.Text());
}

bool TextField::HandleClipboardKeys() {
    auto isHeld = [&](Key left, Key right) { return _input->IsDown(left) || _input->IsDown(right); };
    if (!isHeld(Key::LeftControl, Key::RightControl) && !isHeld(Key::LeftCommand, Key::RightCommand))
        return false;
    bool cuts = _input->WentDown(Key::X);
    if (_input->WentDown(Key::A)) _editor.SelectAll();
    if ((cuts || _input->WentDown(Key::C)) && !_editor.Selected().empty()) {
        _input->SetClipboard(std::string(_editor.Selected()));
        if (cuts) Type({});
    }
    if (_input->WasTyped(Key::V)) Type(_input->Clipboard());
    return cuts || _input->WentDown(Key::A) || _input->WentDown(Key::C) || _input->WasTyped(Key::V);
}

void TextField::HandleKeys() {
    auto isHeld = [&](Key left, Key right) { return _input->IsDown(left) || _input->IsDown(right); };
    bool selects = isHeld(Key::LeftShift, Key::RightShift);
    bool byWord = isHeld(Key::LeftControl, Key::RightControl) || isHeld(Key::LeftAlt, Key::RightAlt);
    using enum TextMove;
    struct KeyMove {
        Engine::Key Key;
        TextMove Move, Word;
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
        if (!Label || !_input->WasTyped(keyMove.Key)) continue;
        // The editor needs the layout of its current text, which may have changed since the last `Show`.
        Label->SetText(_editor.Text());
        TextMove move = byWord ? keyMove.Word : keyMove.Move;
        if (keyMove.Erases)
            _editor.Erase(Label->Layout(), move);
        else
            _editor.Move(Label->Layout(), move, selects);
        _caretSeconds = 0;
    }
    _text.Set(_editor.Text());

    bool isEnter = _input->WasTyped(Key::Enter) || _input->WasTyped(Key::KeypadEnter);
    if (isEnter && IsMultiline) {
        Type("\n");
    } else if (isEnter || _input->WentDown(Key::Tab)) {
        EndEditing();
    }
}

// --- Display ---

void TextField::Show() {
    if (!Label) return;
    const std::string& composed = _input->Composition();
    if (_isEditing && !composed.empty()) {
        std::string whole = _editor.Text();
        Label->SetText(whole.insert(_editor.SelectionEnd(), composed));
    } else {
        Label->SetText(_editor.Text());
    }
    if (Hint) Hint->SetActive(Label->Text().empty());
    ShowMarks();
}

void TextField::ShowMarks() {
    TextLayout& layout = Label->Layout();
    std::size_t composed = _isEditing ? _input->Composition().size() : 0;
    Rect caret = layout.CaretBounds(layout.CaretAtByte(_editor.Caret() + composed));
    caret = {std::max(layout.Box().X, caret.X - CaretWidth / 2), caret.Y, CaretWidth, caret.Height};

    // The caret stays in view; a text that isn't being edited shows its beginning.
    UiRect& area = Label->Area();
    Vector2 place = _isEditing ? area.AnchoredPosition() : Vector2{};
    if (const UiRect* view = UiRect::Of(*Label->Object().Parent()); view && _isEditing) {
        Vector2 shift = Label->Object().LocalPosition().XY() - place;
        Rect seen = view->Local();
        Vector2 min = caret.Min() + shift, max = caret.Max() + shift;
        place.X = std::clamp(place.X, seen.X - min.X, std::max(seen.X - min.X, seen.Max().X - max.X));
        if (IsMultiline)
            place.Y = std::clamp(place.Y, seen.Y - min.Y, std::max(seen.Y - min.Y, seen.Max().Y - max.Y));
    }
    if (place != area.AnchoredPosition()) area.SetAnchoredPosition(place);

    if (!Marks) return;
    Marks->ShowsCaret = _isEditing && std::fmod(_caretSeconds, 2 * BlinkSeconds) < BlinkSeconds;
    Marks->Caret = caret;
    Marks->Selection.clear();
    // Text that an input method is still composing is highlighted as if it were selected.
    std::size_t from = composed ? _editor.SelectionEnd() : _editor.SelectionStart();
    std::size_t first = layout.CaretAtByte(from), end = layout.CaretAtByte(_editor.SelectionEnd() + composed);
    for (std::size_t i = first; _isEditing && i < end; ++i) {
        const TextCharacter& character = layout.Characters()[i];
        bool isNewLine = i == first || character.Line != layout.Characters()[i - 1].Line;
        if (isNewLine)
            Marks->Selection.push_back(character.Bounds);
        else
            Marks->Selection.back() = Marks->Selection.back().Union(character.Bounds);
    }
}

}  // namespace Engine
