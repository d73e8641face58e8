#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Engine {

class TextLayout;

enum class TextMove { Left, Right, WordLeft, WordRight, Up, Down, LineStart, LineEnd, Start, End };

// A text that a player edits, with its caret and selection. The caret and the ends of the selection are byte
// offsets in the text, always between whole characters. Each `layout` passed in must be that of this text.
class TextEditor {
public:
    const std::string& Text() const { return _text; }
    void SetText(std::string_view text);
    std::size_t Caret() const { return _caret; }

    std::size_t SelectionStart() const { return _caret < _selectionAnchor ? _caret : _selectionAnchor; }
    std::size_t SelectionEnd() const { return _caret < _selectionAnchor ? _selectionAnchor : _caret; }
    std::string_view SelectedText() const;
    void SelectAll();
    void SelectWordAt(std::size_t byteOffset);

    // Replaces the selection. At most `maxCharacters` fit in the text; 0 means any number.
    void Insert(std::string_view text, std::size_t maxCharacters = 0);
    // Erases the selection. If there is none, erases what `move` would move the caret over.
    void Erase(TextLayout& layout, TextMove move);
    // Moves the caret. With `extendsSelection`, the selection then reaches to it; otherwise, nothing stays
    // selected.
    void Move(TextLayout& layout, TextMove move, bool extendsSelection);
    void MoveTo(std::size_t byteOffset, bool extendsSelection);

private:
    std::size_t DestinationOf(TextLayout& layout, TextMove move);
    std::size_t WordEnd(std::size_t from) const;
    std::size_t WordStart(std::size_t from) const;

    std::string _text;
    std::size_t _caret = 0;
    std::size_t _selectionAnchor = 0;
    // The distance from the left edge to keep when moving up and down past shorter lines. If negative, the
    // caret's own distance is used.
    float _columnX = -1;
};

}  // namespace Engine
