/*
 * Turns the header and the input events of a recorded run into text and back. An event is written
 * as its kind followed by its fields, and `VisitFields` alone decides which fields a kind has and
 * in which order, for the writer and the reader alike. Reading works by cutting: `TakeLine` and
 * `TakeWord` remove what they return from the view they are given, so the order of calls is the
 * order in the text. Anything that can't be read throws an `Error`.
 */
#include "engine/scripts/PlayFile.h"

#include "engine/input/Gamepad.h"
#include "engine/input/InputState.h"

#include <algorithm>
#include <deque>

namespace Engine::PlayFile {

namespace {

// Writes the fields of an event as words.
struct WordWriter {
    // Starts as the name of the event's kind. Each field then adds a space before itself.
    std::string Text;

    void Number(auto value) { Text += " " + NumberText(value); }
    void Point(Vector2 value) { Text += " " + NumberText(value); }
    template <NamedEnum E>
    void Name(int value) {
        Text += " " + EnumText(static_cast<E>(value));
    }
    void Quote(std::string_view text) {
        Text += " \"";
        for (char c : text) {
            // A backslash marks quotes and backslashes that belong to the text, so that the reader
            // doesn't end there: a"b is written as "a\"b".
            if (c == '"' || c == '\\') Text += '\\';
            // Each event is a single line, so a line break in a text is recorded as a space.
            Text += c == '\n' ? ' ' : c;
        }
        Text += '"';
    }
};

// Reads the fields of an event from the words that `WordWriter` wrote.
struct WordReader {
    std::string_view Line;
    // The event refers to these texts. A deque doesn't move them when it grows.
    std::deque<std::string> Texts;

    template <class T>
    void Number(T& value) {
        value = ReadNumber<T>(TakeWord(Line));
    }
    void Point(Vector2& value) {
        Number(value.X);
        Number(value.Y);
    }
    template <NamedEnum E>
    void Name(int& value) {
        std::string_view word = TakeWord(Line);
        std::optional<E> named = ParseEnum<E>(word);
        // A word that isn't a name of the enum is read as its number, and throws if it isn't one
        // either.
        value = named ? static_cast<int>(*named) : ReadNumber<int>(word);
    }
    void Quote(std::string_view& text) {
        std::string& unquoted = Texts.emplace_back();
        // Starts behind the opening quote.
        std::size_t at = 1;
        for (; at < Line.size() && Line[at] != '"'; ++at) {
            // The character after a backslash is taken as it is, so an escaped quote doesn't end
            // the text.
            if (Line[at] == '\\') ++at;
            if (at < Line.size()) unquoted += Line[at];
        }
        if (at >= Line.size()) throw Error("a quote is not closed");
        // Removes the text, its closing quote and the space behind it. With "a" "b", the closing
        // quote is at 2, so 4 characters go and "b" is left. At the end of the line there is no
        // space, hence the limit.
        Line.remove_prefix(std::min(at + 2, Line.size()));
        text = unquoted;
    }
};

// Passes the fields of an event to a `WordWriter` or `WordReader`, so that both use the same order.
void VisitFields(auto& words, auto& event) {
    switch (event.Kind) {
        case InputKind::PressFinger:
        case InputKind::MoveFinger:
            words.Number(event.DeviceId);
            words.Point(event.PositionOrNotches);
            return words.Number(event.Value);
        case InputKind::LiftFinger:
        case InputKind::CancelFinger:
        case InputKind::RemoveGamepad:
            return words.Number(event.DeviceId);
        case InputKind::MoveMouse:
        case InputKind::TurnWheel:
            return words.Point(event.PositionOrNotches);
        case InputKind::MouseButton:
            words.template Name<MouseButton>(event.Code);
            return words.Number(event.Value);
        case InputKind::Key:
            words.template Name<Key>(event.Code);
            return words.Number(event.Value);
        case InputKind::Type:
        case InputKind::Compose:
            return words.Quote(event.Text);
        case InputKind::AddGamepad:
            words.Quote(event.Text);
            return words.Quote(event.Model);
        case InputKind::GamepadButton:
            words.Number(event.DeviceId);
            words.template Name<GamepadButton>(event.Code);
            return words.Number(event.Value);
        case InputKind::GamepadAxis:
            words.Number(event.DeviceId);
            words.template Name<GamepadAxis>(event.Code);
            return words.Number(event.Value);
        case InputKind::LeaveMouse:
        case InputKind::ReleaseAll:
            return;
    }
}

// Returns what follows the name: "seed 42" gives "42". Throws if the line starts with another
// word, so the header's lines have a fixed order.
std::string_view TakeHeaderLine(std::string_view& text, std::string_view name) {
    std::string_view line = TakeLine(text);
    if (TakeWord(line) != name) throw Error("\"" + std::string(name) + "\" is missing at its start");
    return line;
}

}  // namespace

std::string_view TakeLine(std::string_view& text) {
    // Without a line break, `find` returns the largest number, and the limit makes the rest of the
    // text the last line. An empty text gives an empty line.
    std::size_t end = std::min(text.find('\n'), text.size());
    std::string_view line = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return line;
}

std::string_view TakeWord(std::string_view& line) {
    // Removes one space at most, so two spaces in a row give an empty word. If no space is left,
    // the word is the whole line, which is then empty.
    std::size_t end = std::min(line.find(' '), line.size());
    std::string_view word = line.substr(0, end);
    line.remove_prefix(std::min(end + 1, line.size()));
    return word;
}

// `TakeHeader` reads these four lines in the same order.
std::string HeaderText(const Header& header) {
    return "play " + NumberText(Version) + "\nseed " + NumberText(header.Start.Seed) + "\ndate " +
           header.Start.Date.ToText() + "\nsize " + NumberText(header.Size.X) + " " +
           NumberText(header.Size.Y) + "\n";
}

Header TakeHeader(std::string_view& text) {
    // Checked before the other lines are read, as another version may have a different header.
    if (ReadNumber<int>(TakeHeaderLine(text, "play")) != Version) throw Error("it has a different version");
    Header header;
    header.Start.Seed = ReadNumber<std::uint64_t>(TakeHeaderLine(text, "seed"));
    std::optional<DateTime> date = DateTime::Parse(TakeHeaderLine(text, "date"));
    if (!date) throw Error("its date makes no sense");
    header.Start.Date = *date;
    std::string_view size = TakeHeaderLine(text, "size");
    header.Size.X = ReadNumber<int>(TakeWord(size));
    // Reads all that is left, so anything behind the height throws.
    header.Size.Y = ReadNumber<int>(size);
    return header;
}

std::string InputText(const InputEvent& event) {
    WordWriter words{EnumText(event.Kind)};
    VisitFields(words, event);
    return words.Text;
}

void ReadInput(std::string_view line, const std::function<void(const InputEvent&)>& receive) {
    WordReader words{line, {}};
    std::string_view name = TakeWord(words.Line);
    std::optional<InputKind> kind = ParseEnum<InputKind>(name);
    if (!kind) throw Error("no device sends \"" + std::string(name) + "\"");
    InputEvent event{.Kind = *kind};
    VisitFields(words, event);
    // The event's texts are views into `words`, which is gone when this function returns.
    receive(event);
}

}  // namespace Engine::PlayFile
