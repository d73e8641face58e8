#include "engine/ui/TextEditor.h"

#include "engine/graphics/TextLayout.h"

#include <algorithm>
#include <cctype>

namespace Engine {

namespace {

// Everything beyond ASCII counts as a letter, so that this works in all languages.
bool IsWordByte(char byte) {
    auto code = static_cast<unsigned char>(byte);
    return code >= 0x80 || std::isalnum(code) || code == '_' || code == '\'';
}

bool StartsCharacter(char byte) { return (static_cast<unsigned char>(byte) & 0xc0) != 0x80; }

}  // namespace

void TextEditor::SetText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    MoveTo(_text.size(), false);
}

std::string_view TextEditor::SelectedText() const {
    return std::string_view(_text).substr(SelectionStart(), SelectionEnd() - SelectionStart());
}

void TextEditor::SelectAll() {
    _selectionAnchor = 0;
    MoveTo(_text.size(), true);
}

void TextEditor::SelectWordAt(std::size_t byteOffset) {
    _selectionAnchor = std::min(byteOffset, _text.size());
    std::size_t end = _selectionAnchor;
    while (_selectionAnchor > 0 && IsWordByte(_text[_selectionAnchor - 1])) --_selectionAnchor;
    while (end < _text.size() && IsWordByte(_text[end])) ++end;
    MoveTo(end, true);
}

void TextEditor::Insert(std::string_view text, std::size_t maxCharacters) {
    std::size_t start = SelectionStart();
    _text.erase(start, SelectionEnd() - start);
    if (maxCharacters > 0) {
        auto characterCount = static_cast<std::size_t>(std::ranges::count_if(_text, StartsCharacter));
        std::size_t freeCharacters = maxCharacters - std::min(maxCharacters, characterCount), end = 0;
        while (end < text.size() && (!StartsCharacter(text[end]) || freeCharacters-- > 0)) ++end;
        text = text.substr(0, end);
    }
    _text.insert(start, text);
    MoveTo(start + text.size(), false);
}

void TextEditor::Erase(TextLayout& layout, TextMove move) {
    if (_caret == _selectionAnchor) Move(layout, move, true);
    Insert({});
}

void TextEditor::MoveTo(std::size_t byteOffset, bool extendsSelection) {
    _caret = std::min(byteOffset, _text.size());
    if (!extendsSelection) _selectionAnchor = _caret;
    _columnX = -1;
}

void TextEditor::Move(TextLayout& layout, TextMove move, bool extendsSelection) {
    using enum TextMove;
    // Without Shift, Left and Right move the caret to the start or end of the selected text.
    if (!extendsSelection && _caret != _selectionAnchor && (move == Left || move == Right)) {
        return MoveTo(move == Left ? SelectionStart() : SelectionEnd(), false);
    }
    bool isVertical = move == Up || move == Down;
    Rect caretBounds = layout.CaretBounds(layout.CaretAtByte(_caret));
    float columnX = _columnX >= 0 ? _columnX : caretBounds.X - layout.Box().X;
    std::size_t byteOffset;
    if (isVertical) {
        float y = move == Up ? caretBounds.Max().Y + caretBounds.Height / 2
                             : caretBounds.Y - caretBounds.Height / 2;
        bool isOutside =
            y > layout.CaretBounds(0).Max().Y || y < layout.CaretBounds(layout.Characters().size()).Y;
        byteOffset = isOutside ? (move == Up ? 0 : _text.size())
                               : layout.ByteAt(layout.CaretAt({layout.Box().X + columnX, y}));
    } else {
        byteOffset = DestinationOf(layout, move);
    }
    MoveTo(byteOffset, extendsSelection);
    if (isVertical) _columnX = columnX;
}

std::size_t TextEditor::DestinationOf(TextLayout& layout, TextMove move) {
    std::size_t caretIndex = layout.CaretAtByte(_caret);
    Rect caretBounds = layout.CaretBounds(caretIndex);
    switch (move) {
        case TextMove::Left:
            return caretIndex > 0 ? layout.ByteAt(caretIndex - 1) : 0;
        case TextMove::Right:
            return layout.ByteAt(caretIndex + 1);
        case TextMove::WordLeft:
            return WordStart(_caret);
        case TextMove::WordRight:
            return WordEnd(_caret);
        case TextMove::LineStart:
            return layout.ByteAt(layout.CaretAt({-1e6f, caretBounds.Center().Y}));
        case TextMove::LineEnd: {
            std::size_t end = layout.CaretAt({1e6f, caretBounds.Center().Y});
            // After the last character of a wrapped line, the caret would be on the next line.
            bool isOnNextLine = end > caretIndex && layout.CaretBounds(end).Max().Y < caretBounds.Center().Y;
            return layout.ByteAt(isOnNextLine ? end - 1 : end);
        }
        case TextMove::Start:
            return 0;
        default:
            return _text.size();
    }
}

std::size_t TextEditor::WordEnd(std::size_t from) const {
    while (from < _text.size() && !IsWordByte(_text[from])) ++from;
    while (from < _text.size() && IsWordByte(_text[from])) ++from;
    return from;
}

std::size_t TextEditor::WordStart(std::size_t from) const {
    while (from > 0 && !IsWordByte(_text[from - 1])) --from;
    while (from > 0 && IsWordByte(_text[from - 1])) --from;
    return from;
}

}  // namespace Engine
