/*
 * Drives a field of one line and a field of several lines with simulated keys, typed text and
 * touches, then compares their text, labels and carets with the expected ones. The fixture puts
 * both fields under one canvas. Its helpers write events into the input state that the game's
 * systems share and then run frames, because the fields react only when the loop steps. Most tests
 * first tap a caret position, since text typed before a field is being edited doesn't reach it.
 */
#include "engine/data/Assets.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/PointerSystem.h"
#include "engine/ui/TextField.h"
#include "engine/ui/TextMarks.h"
#include "engine/ui/UiLabel.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The members are initialized in the order of their declaration, and later ones use earlier ones:
// `Input` needs `Game`, `Root` needs `Content`, `Game` and `Services`, and both fields need
// `Root`. The constructor's body runs last, when the fields already exist.
struct TextFieldTest : testing::Test {
    TextFieldTest() {
        Game.GetWorld().System<PointerSystem>();
        Game.GetWorld().System<FocusSystem>();
        RunFrame();
        RunFrame();
    }
    void RunFrame() {
        Game.Step(0.02);
        // Input ends its frame after the step, so events set before `RunFrame` are still new when
        // the game handles them.
        Input.EndFrame(0.02f);
    }
    // Holds all keys down together for a frame, so a modifier and a letter act as one shortcut.
    // The frame after their release makes each repetition a new press.
    void Press(std::initializer_list<Key> keys, int times = 1) {
        for (; times > 0; --times) {
            for (Key key : keys) Input.SetKey(key, true);
            RunFrame();
            for (Key key : keys) Input.SetKey(key, false);
            RunFrame();
        }
    }
    void Type(const char* text) {
        Input.TypeText(text);
        RunFrame();
    }
    // Returns the screen position of the caret with this index. Caret 0 is before the first letter.
    Vector2 CaretPoint(TextField& field, std::size_t caret) {
        // The layout gives the caret in the label's own space, so the point goes through world
        // space before the canvas's view turns it into a screen position.
        Vector2 point = field.Label->Layout().CaretBounds(caret).Center();
        return field.GetCanvas()->View().WorldToScreen(
            field.Label->Object().LocalToWorld().TransformPoint(point));
    }
    void Tap(Vector2 point) {
        Input.PressFinger(1, point);
        RunFrame();
        Input.LiftFinger(1);
        RunFrame();
        RunFrame();
    }
    void Drag(Vector2 from, Vector2 to) {
        Input.PressFinger(1, from);
        RunFrame();
        // The stop halfway gives the field a movement to follow before the finger reaches its end.
        Input.MoveFinger(1, Lerp(from, to, 0.5f));
        RunFrame();
        Input.MoveFinger(1, to);
        RunFrame();
        Input.LiftFinger(1);
        RunFrame();
    }

    Assets Content{"assets"};
    Window Screen{Window::Kind::None, {}};
    Loop Game{Workers::Mode::Repeatable};
    InputState& Input = Game.GetWorld().System<InputState>();
    Container Services;
    SceneObject& Root = *[this] {
        SceneObject& canvas = Game.GetWorld().Scene().AddChild("Canvas");
        canvas.Add<Canvas>();
        Content.Load<Template>("ui/TextField")->Instantiate(canvas, Services);
        SceneObject& area = Content.Load<Template>("ui/TextArea")->Instantiate(canvas, Services);
        UiRect::Of(area)->SetAnchoredPosition({0, -200});
        return &canvas;
    }();
    // The fields are found by index, so they depend on the order in which `Root` instantiates the
    // two templates.
    TextField& LineField = *Root.Child(0).Get<TextField>();
    TextField& AreaField = *Root.Child(1).Get<TextField>();
};

}  // namespace

TEST_F(TextFieldTest, TakesLettersKeysAndTheClipboard) {
    // No field is being edited yet, so this text must be lost and the hint must stay.
    Type("lost");
    Tap(CaretPoint(LineField, 0));
    ASSERT_TRUE(LineField.IsEditing());
    EXPECT_TRUE(LineField.Hint->IsActive());
    Type("Pelko digs क्षि");
    EXPECT_FALSE(LineField.Hint->IsActive());
    Press({Key::Backspace});
    EXPECT_EQ(LineField.Text().Value(), "Pelko digs ") << "a cluster is erased as one";
    // The caret jumps to the start of "digs", so the tag lands in front of that word. It is kept
    // as plain text.
    Press({Key::LeftControl, Key::Left});
    Type("<b>");
    Press({Key::Home});
    // The selection ends before the space. Cutting "Pelko" therefore leaves a space at the start
    // of the text.
    Press({Key::LeftShift, Key::LeftControl, Key::Right});
    Press({Key::LeftControl, Key::X});
    Press({Key::End});
    Press({Key::LeftControl, Key::V}, 2);
    EXPECT_EQ(LineField.Text().Value(), " <b>digs PelkoPelko");
    Press({Key::Enter});
    EXPECT_FALSE(LineField.IsEditing());
    EXPECT_FALSE(Input.IsTextInputActive());
}

TEST_F(TextFieldTest, SelectsByDragAndDoubleTap) {
    LineField.SetText("one two three");
    Tap(CaretPoint(LineField, 3));
    // Carets 4 to 13 enclose "two three", which the typed "2" replaces.
    Drag(CaretPoint(LineField, 4), CaretPoint(LineField, 13));
    Type("2");
    EXPECT_EQ(LineField.Text().Value(), "one 2");
    // These 0.6 seconds separate the drag from the double tap, which has to select just the word
    // "one".
    for (int i = 0; i < 30; ++i) RunFrame();
    Tap(CaretPoint(LineField, 1));
    Tap(CaretPoint(LineField, 1));
    Type("1");
    EXPECT_EQ(LineField.Text().Value(), "1 2");
    Tap({10, 10});
    EXPECT_FALSE(LineField.IsEditing());
}

TEST_F(TextFieldTest, ShowsTextThatAnInputMethodIsComposing) {
    LineField.SetText("ab");
    Tap(CaretPoint(LineField, 1));
    Input.Compose("にほ");
    Press({Key::Backspace});
    EXPECT_EQ(LineField.Label->Text(), "aにほb");
    EXPECT_EQ(LineField.Text().Value(), "ab") << "keys belong to the input method";
    Type("日本");
    EXPECT_EQ(LineField.Text().Value(), "a日本b");
}

TEST_F(TextFieldTest, LongTextsMoveWithTheCaret) {
    Tap(CaretPoint(LineField, 0));
    Type("A very long name that no field of this width could ever show as a whole");
    const UiRect& view = *UiRect::Of(*LineField.Label->Object().Parent());
    // The label moves within its parent, which is the visible part of the field. Both are compared
    // in world space.
    auto isCaretVisible = [&] {
        const Rect& caret = LineField.Marks->Caret;
        return view.Contains(LineField.Label->Object().LocalToWorld().TransformPoint(caret.Center()));
    };
    EXPECT_LT(LineField.Label->Area().AnchoredPosition().X, -100);
    EXPECT_TRUE(isCaretVisible());
    Press({Key::Home});
    EXPECT_TRUE(isCaretVisible());
    EXPECT_EQ(LineField.Label->Area().AnchoredPosition().X, 0);
}

TEST_F(TextFieldTest, UpAndDownMoveBetweenLines) {
    Tap(CaretPoint(AreaField, 0));
    Type("first");
    Press({Key::Enter});
    Type("2");
    Press({Key::Enter});
    Type("third");
    // The caret goes from the end of "third" through "2", which has one column, to the end of
    // "first".
    Press({Key::Up}, 2);
    Type("!");
    EXPECT_EQ(AreaField.Text().Value(), "first!\n2\nthird") << "the column is kept through a short line";
    // Two presses reach the last line. The other three must leave the caret at its end.
    Press({Key::Down}, 5);
    Type(".");
    EXPECT_EQ(AreaField.Text().Value(), "first!\n2\nthird.");
    for (int i = 0; i < 8; ++i) Press({Key::Enter});
    const UiRect& view = *UiRect::Of(*AreaField.Label->Object().Parent());
    EXPECT_TRUE(view.Contains(
        AreaField.Label->Object().LocalToWorld().TransformPoint(AreaField.Marks->Caret.Center())));
}

TEST_F(TextFieldTest, KeepsToItsLengthAndToOneLine) {
    LineField.MaxCharacters = 4;
    Tap(CaretPoint(LineField, 0));
    Type("ну что");
    // The limit counts characters, including the space, and not bytes: these four take 7 bytes in
    // UTF-8.
    EXPECT_EQ(LineField.Text().Value(), "ну ч");
    Press({Key::LeftControl, Key::A});
    // The selected text is replaced, which makes room for four characters. The line break becomes
    // a space and the tab is dropped.
    Type("a\nb\tc");
    EXPECT_EQ(LineField.Text().Value(), "a bc") << "one line, without control characters";
}
