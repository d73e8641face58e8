/*
 * Fills a table of key labels once, for one kind of keyboard, and joins labels from it whenever a
 * glyph is requested. The glyphs have text but no icon.
 */
#include "game/input/glyphs/KeyboardGlyphsBuilder.h"

namespace Quarro {

KeyboardGlyphsBuilder::KeyboardGlyphsBuilder(ControllerTypeEnum keyboard)
    : _map{{Key::Escape, "ESC"}, {Key::Left, "⇦"}, {Key::Up, "⇧"},       {Key::Right, "⇨"},
           {Key::Down, "⇩"},     {Key::Tab, "⇥"},  {Key::Backspace, "⌫"}} {
    // Relies on the letters being consecutive in `Key`: for i = 2, the key two after `A` gets "C".
    for (int i = 0; i < 26; ++i)
        _map[static_cast<Key>(static_cast<int>(Key::A) + i)] = static_cast<char>('A' + i);
    for (int i = 0; i < 10; ++i) {
        // In `Key`, as on keyboards, 0 comes after 9.
        std::string digit(1, static_cast<char>('0' + (i + 1) % 10));
        // For i = 0 this is `Num1` with "1"; for i = 9 the label is (9 + 1) % 10 = 0.
        _map[static_cast<Key>(static_cast<int>(Key::Num1) + i)] = digit;
        _map[static_cast<Key>(static_cast<int>(Key::Keypad1) + i)] = digit;
    }
    bool isMac = keyboard == ControllerTypeEnum::MacKeyboard;
    _map[Key::Enter] = isMac ? "↩" : "↵";
    for (Key key : {Key::LeftAlt, Key::RightAlt}) _map[key] = isMac ? "⌥" : "ALT";
    for (Key key : {Key::LeftCommand, Key::RightCommand}) _map[key] = isMac ? "⌘" : "CTRL";
    for (Key key : {Key::LeftControl, Key::RightControl}) _map[key] = isMac ? "˄" : "CTRL";
}

std::shared_ptr<const GlyphContent> KeyboardGlyphsBuilder::GetGlyph(const KeyCombo& combo) const {
    GlyphContent glyph;
    // Modifiers come first, without a separator: Command and A give "⌘A" on a Mac. Keys without a
    // label are skipped.
    for (Key key : {combo.Modifier1, combo.Modifier2, combo.Modifier3, combo.BaseKey}) {
        auto label = _map.find(key);
        if (label != _map.end()) glyph.Char += label->second;
    }
    return glyph.Char.empty() ? nullptr : std::make_shared<const GlyphContent>(std::move(glyph));
}

}  // namespace Quarro
