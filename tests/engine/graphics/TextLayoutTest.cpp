/*
 * Checks how marked-up text is read, broken into lines, measured, given carets and turned into
 * quads. The RichText tests stop at the text and its runs of formatting. The others change Style,
 * pass it on together with a text through Set, and then ask Layout for the result; the box is set
 * on Layout directly and stays until it is replaced. The fixture has no window, so the tests that
 * draw create their own and look at its pixels.
 */
#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/graphics/GlyphAtlas.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/TextLayout.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/Window.h"

#include <cstdlib>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Makes a gold disc with a radius of 30 pixels and a darker rim beyond 22. Outside the disc all
// four channels are 0, which is fully transparent.
std::shared_ptr<Sprite> MakeCoin() {
    std::vector<std::uint8_t> pixels;
    for (int i = 0; i < 64 * 64; ++i) {
        // The columns and rows run from 0 to 63, so their middle is 31.5 and the coin is
        // symmetrical.
        float x = static_cast<float>(i % 64) - 31.5f, y = static_cast<float>(i / 64) - 31.5f;
        float distance = std::sqrt(x * x + y * y);
        bool isInside = distance < 30;
        bool isRim = distance > 22;
        for (int channel : {255, isRim ? 150 : 210, isRim ? 20 : 60, 255}) {
            pixels.push_back(static_cast<std::uint8_t>(isInside ? channel : 0));
        }
    }
    return std::make_shared<Sprite>(Texture::Create(64, 64, pixels.data()));
}

struct TextLayoutTest : testing::Test {
    TextLayoutTest() {
        Style.Size = 20;
        Layout.SetBox({0, 0, 400, 200});
    }
    void Set(std::string_view text) {
        Layout.SetStyle(Style);
        Layout.SetText(text);
    }
    // Returns the index of each line's first character.
    std::vector<std::uint32_t> LineStarts() {
        std::vector<std::uint32_t> starts;
        for (const TextLine& line : Layout.Lines()) starts.push_back(line.FirstCharacter);
        return starts;
    }
    Assets Content{"assets"};
    TextStyle Style;
    TextLayout Layout;
};

}  // namespace

TEST(RichText, ReadsNestedTagsAndKeepsOtherBrackets) {
    RichText text;
    // Tags needn't be nested properly: `</b>` ends the bold while the colour goes on to d. The
    // `</i>` that closes nothing vanishes, the two sizes multiply to 0.25, and the sprite takes up
    // one placeholder character.
    text.Read("a<b>b<color=#FF000080>c</b>d</color></i>e<size=50%><size=50%>f</size></size><sprite=3>");
    EXPECT_EQ(text.Text, U"abcdef\uFFFC");
    ASSERT_EQ(text.Runs.size(), 7u);
    EXPECT_TRUE(text.Runs[2].Formatting.Bold);
    EXPECT_FALSE(text.Runs[3].Formatting.Bold);
    ASSERT_TRUE(text.Runs[3].Formatting.Color);
    EXPECT_NEAR(text.Runs[3].Formatting.Color->A, 0.5f, 0.01f);
    EXPECT_EQ(text.Runs[4].Formatting, TagFormatting());
    EXPECT_EQ(text.Runs[5].Formatting.SizeFactor, 0.25f);
    EXPECT_EQ(text.Runs[6].Formatting.SpriteIndex, 3);

    // Unknown, incomplete or invalid tags stay in the text as they are. These strings are plain
    // ASCII, so widening their bytes gives the expected characters.
    for (std::string_view plain :
         {"<gold>5</gold>", "1 < 2 > 0", "<color=#12>", "<size=-1>", "<sprite=x>", "<<", "<b", ""}) {
        text.Read(plain);
        EXPECT_EQ(text.Text, std::u32string(plain.begin(), plain.end()));
    }
    // Broken UTF-8 gives one replacement character for \xff, one for the unfinished \xe0\x80 and
    // one for the sequence cut off by the end. The z also ends the escape \x80, as a b there would
    // be read as another hexadecimal digit.
    text.Read("a\xff\xe0\x80zb\xf0\x9f");
    EXPECT_EQ(text.Text, U"a\uFFFD\uFFFDzb\uFFFD");
}

TEST(RichText, EscapedTextIsNeverReadAsTags) {
    const std::string name = "<size=700>a</b> < <sprite=3>";
    RichText text;
    // The name holds a `</b>` of its own. A single bold run shows that it didn't end the bold
    // around it.
    text.Read("<b>" + RichText::EscapeTags(name) + "</b>");
    EXPECT_EQ(std::string(text.Text.begin(), text.Text.end()), name);
    ASSERT_EQ(text.Runs.size(), 1u);
    EXPECT_TRUE(text.Runs[0].Formatting.Bold);
}

// Letters that join must be shaped as one: क्षि is drawn as a single sign with its vowel in front.
TEST_F(TextLayoutTest, HindiSyllablesAreSingleCharacters) {
    Set("क्षि");
    ASSERT_EQ(Layout.Characters().size(), 1u);
    // The three characters are वि, द्या and र्थी.
    Set("विद्यार्थी");
    EXPECT_EQ(Layout.Characters().size(), 3u);
    TextShaper together, apart;
    together.Shape("क्ष", Style, false);
    // U+200C, the zero width non-joiner, keeps the two consonants from joining, so they need more
    // glyphs than the joined form.
    apart.Shape("क\u094D\u200Cष", Style, false);
    EXPECT_LT(together.Glyphs().size(), apart.Glyphs().size());
}

TEST_F(TextLayoutTest, LinesEndWhereReadersExpect) {
    // Measuring replaces the layout's text. That is why the loop below sets the box first and the
    // text of the case after it.
    auto widthOf = [&](std::string_view text) {
        Set(text);
        return Layout.PreferredSize().X;
    };
    // The box is just wide enough for `WidestLine`. `LineStarts` has the indexes of the lines' first
    // characters.
    struct Case {
        std::string_view Text, WidestLine;
        // A line's start can equal the number of characters: "a\n\nb\n" has five, and the empty
        // line after the last break starts at 5. Spaces at the end of a line don't cause a break,
        // so "one  " stays on one line.
        std::vector<std::uint32_t> LineStarts;
    } cases[] = {
        {"one two three", "one two", {0, 8}},
        {"one  ", "one", {0}},
        {"a\n\nb\n", "aaaa", {0, 2, 3, 5}},
        {"Quelle joie !", "Quelle joie", {0, 7}},            // the exclamation mark stays with its word
        {"你好世界。", "你好世界", {0, 3}},                  // no line begins with a full stop
        {"안녕 세계 친구", "안녕 세계 친", {0, 6}},          // Korean words stay whole
        {"abcdefgh", "abcde", {0, 5}},                       // a single long word has to break
        {"地面はただの提案です", "地面はただの提", {0, 6}},  // Japanese phrases stay whole
        {"Вода в пруду", "Вода в пр", {0, 5}},               // в stays with the next word
        {"one two — three", "one two", {0, 4, 10}},          // no line begins with a dash
    };
    for (const Case& test : cases) {
        Layout.SetBox({0, 0, widthOf(test.WidestLine), 200});
        Set(test.Text);
        EXPECT_EQ(LineStarts(), test.LineStarts) << test.Text;
    }
    // In centred text, the last word isn't left alone on its line.
    Layout.SetBox({0, 0, widthOf("one two three"), 200});
    // Filling the first line would leave "four" alone. Breaking at 8 instead gives "one two" and
    // "three four".
    Style.Align = TextAlign::Center;
    Set("one two three four");
    EXPECT_EQ(LineStarts(), (std::vector<std::uint32_t>{0, 8}));
}

TEST_F(TextLayoutTest, ShrinksToFitAndCutsOnlyIfAsked) {
    std::string_view text = "A long name that never fits into such a small box";
    // A minimum size allows the layout to reduce the font size, here from 20 to something above 5,
    // until the text fits the box.
    Style.MinSize = 5;
    Layout.SetBox({0, 0, 150, 40});
    Set(text);
    EXPECT_LT(Layout.FontSize(), 20);
    EXPECT_GT(Layout.FontSize(), 5);
    EXPECT_LE(Layout.Size().Y, 40.01f);
    EXPECT_LE(Layout.Size().X, 150.01f);

    // With a minimum of 0 the text isn't shrunk. It runs out of the box and is still shown to its
    // last character until Ellipsis is set.
    Style.MinSize = 0;
    Set(text);
    EXPECT_GT(Layout.Size().Y, 40);
    EXPECT_TRUE(Layout.Characters().back().IsShown);
    Style.Ellipsis = true;
    Set(text);
    EXPECT_LE(Layout.Size().Y, 40.01f);
    EXPECT_LE(Layout.Size().X, 150.01f);
    EXPECT_FALSE(Layout.Characters().back().IsShown);
    Set("Short");
    EXPECT_TRUE(Layout.Characters().back().IsShown);
    Set("");
    EXPECT_TRUE(Layout.Meshes().empty());
}

TEST_F(TextLayoutTest, FitsABoxOfItsPreferredSize) {
    Style.Wrap = true;
    Set("Measured <size=30>texts</size> do not wrap in a box of their own size.");
    for (float width : {1000.0f, 300.0f, 120.0f}) {
        // The size returned must be enough for the same line breaks. If it were slightly too
        // narrow, the last word of a line would wrap and the new layout would be higher.
        Vector2 size = Layout.PreferredSize(width);
        Layout.SetBox(Rect::Around({}, size));
        EXPECT_NEAR(Distance(Layout.Size(), size), 0, 0.01f) << width;
    }
}

TEST_F(TextLayoutTest, SingleCharactersCanFade) {
    auto look = std::make_shared<TextLook>();
    look->OutlineWidth = 0.1f;
    Style.Look = look;
    Set("ab cd");
    Layout.SetAlpha(0, 0.5f);
    // With an outline, a character has two quads. Both must fade, or the outline would stay
    // visible around a faint letter.
    ASSERT_EQ(Layout.Quads(0).size(), 2u);
    // The alpha is the highest byte of a tint, and 0.5 becomes 128.
    for (const TextQuad& quad : Layout.Quads(0)) EXPECT_EQ(Layout.Corners(quad)[2].Tint >> 24, 128u);
    EXPECT_EQ(Layout.Corners(Layout.Quads(1)[0])[0].Tint >> 24, 255u);
    // Another box means a new layout, which has to keep the alpha set before it.
    Layout.SetBox({0, 0, 300, 100});
    EXPECT_EQ(Layout.Corners(Layout.Quads(0)[0])[0].Tint >> 24, 128u) << "lost by a new layout";
}

TEST_F(TextLayoutTest, CaretsAreOnlyBetweenWholeCharacters) {
    Style.ReadsTags = false;
    std::string_view text = "é\r\nक्षि<b>";
    Set(text);
    // There are six characters and so seven carets: é has two bytes, \r\n counts as one character,
    // क्षि has twelve bytes, and the tag is three plain characters because ReadsTags is off. The
    // offsets are 0, 2, 4, 16, 17, 18 and 19.
    std::size_t bytes[] = {
        0, 2, 4, 4 + std::string_view("क्षि").size(), text.size() - 2, text.size() - 1, text.size()};
    ASSERT_EQ(Layout.Characters().size() + 1, std::size(bytes));
    for (std::size_t caret = 0; caret < std::size(bytes); ++caret) {
        EXPECT_EQ(Layout.ByteAt(caret), bytes[caret]);
        EXPECT_EQ(Layout.CaretAtByte(bytes[caret]), caret);
        EXPECT_EQ(Layout.CaretAt(Layout.CaretBounds(caret).Center()), caret);
    }
    Set("ab cd");
    EXPECT_EQ(Layout.CaretAt(Layout.CaretBounds(3).Center()), 3u);
    // A point far to the right gives the caret behind the last character.
    EXPECT_EQ(Layout.CaretAt({1000, 0}), 5u);
}

TEST_F(TextLayoutTest, AnUnchangedTextIsNotBuiltAgain) {
    Set("Still");
    // Called so that the meshes are built before the version is read; otherwise the first build
    // could be mistaken for a change.
    Layout.Meshes();
    std::uint32_t version = Layout.Version();
    Set("Still");
    Layout.SetBox(Layout.Box());
    Layout.Meshes();
    EXPECT_EQ(Layout.Version(), version);
    // The meshes refer to letter images in the shared atlas. Once these are gone, Meshes has to
    // build the text again, although neither text, style nor box has changed.
    GlyphAtlas::Shared().Clear();
    EXPECT_FALSE(Layout.Meshes().empty());
    EXPECT_NE(Layout.Version(), version);
}

TEST_F(TextLayoutTest, MissingFontsAreLoggedOnceAndTheTextIsStillShown) {
    int loggedLines = 0;
    int listener = Log::Listen([&](const LogLine&) { ++loggedLines; });
    Style.Font =
        std::make_shared<Font>("Lost", std::vector<FontFamily>{{"NoSuchFont.ttf"}, {"CMakeLists.txt"}});
    Set("Hello");
    EXPECT_EQ(Layout.Meshes().size(), 1u);
    Set("Hello again");
    Layout.Meshes();
    // One line for the file that doesn't exist and one for the file that isn't a font. The second
    // text adds none.
    EXPECT_EQ(loggedLines, 2);
    EXPECT_FALSE(Style.Font->HasCharacters("H"));
    // The listener refers to the local `loggedLines`, so it has to be removed before the test
    // returns.
    Log::StopListening(listener);
}

TEST_F(TextLayoutTest, TheDefaultFontHasTheCharactersOfAllLanguages) {
    // The line break at the end counts as present too, although no letter is drawn for it.
    EXPECT_TRUE(Font::Default()->HasCharacters("Hé привет 你好 こんにちは 안녕 नमस्ते\n"));
    EXPECT_FALSE(Font::Default()->HasCharacters("\U0002FFFD"));
}

TEST_F(TextLayoutTest, RestsOnWholePixelsAndGrowsWithoutNewLetterImages) {
    Window screen(Window::Kind::Offscreen, {.Size = {200, 60}});
    RenderQueue queue;
    Set("Sharp");
    auto drawAt = [&](Matrix transform) {
        screen.Clear(Color::Black());
        // The view is 60 units high on 60 pixels, so one unit is one pixel and X = 20.4 lies
        // between two pixels.
        queue.Begin({.Position = {100, 30}, .OrthographicSize = 30, .ScreenSize = {200, 60}});
        Layout.Draw(queue, {}, transform);
        queue.Draw();
        return screen.TakeScreenshot().Pixels;
    };
    // Text that has moved is at rest again when it is drawn in the same place twice.
    auto drawnAtRest = drawAt({.X = 20, .Y = -150});
    EXPECT_NE(drawAt({.X = 20.4f, .Y = -150}), drawnAtRest);
    // The second draw in the same place moves the text to the whole pixel at 20, so the picture
    // equals the first one.
    EXPECT_EQ(drawAt({.X = 20.4f, .Y = -150}), drawnAtRest);
    std::uint32_t version = Layout.Version();
    // While the scale keeps changing, the existing letter images are stretched; making new ones at
    // every step would be wasteful.
    for (float scale = 1; scale < 1.5f; scale += 0.1f) drawAt({.A = scale, .D = scale, .Y = -150 * scale});
    EXPECT_EQ(Layout.Version(), version);
    drawAt({.A = 1.5f, .D = 1.5f, .Y = -225});
    // Only the repeated scale shows that the growth has ended. The letters are then made anew for
    // the larger size, which changes the version.
    drawAt({.A = 1.5f, .D = 1.5f, .Y = -225});
    EXPECT_NE(Layout.Version(), version);
}

TEST_F(TextLayoutTest, TwelveLanguagesCanBeRead) {
    Window screen(Window::Kind::Offscreen, {.Size = {1280, 720}});
    RenderQueue queue;
    screen.Clear({0.36f, 0.55f, 0.42f, 1});
    // With the camera in the middle of the window, units are pixels and (0, 0) is the lower left
    // corner.
    queue.Begin({.Position = {640, 360}, .OrthographicSize = 360, .ScreenSize = {1280, 720}});
    std::string_view texts[] = {
        "Dig deep, Pelko! You found <sprite=0> <color=#FFD94A>250</color> coins.",
        "Копай глубже, Пелко! Найдено <sprite=0> <color=#FFD94A>250</color> монет.",
        "Creuse, Pelko ! Tu as trouvé <sprite=0> <color=#FFD94A>250</color> pièces.",
        "Scava, Pelko! Hai trovato <sprite=0> <color=#FFD94A>250</color> monete: è così!",
        "Cava, Pelko! Você achou <sprite=0> <color=#FFD94A>250</color> moedas. Atenção!",
        "Grab tiefer, Pelko! Du hast <sprite=0> <color=#FFD94A>250</color> Münzen gefunden.",
        "Gali terus, Pelko! Kamu menemukan <sprite=0> <color=#FFD94A>250</color> koin.",
        "挖吧，佩尔科！你找到了 <sprite=0> <color=#FFD94A>250</color> 枚金币。快去商店看看！",
        "掘れ、ペルコ！コインを <sprite=0> <color=#FFD94A>250</color> 枚見つけたよ。",
        "더 깊이 파, 펠코! 동전 <sprite=0> <color=#FFD94A>250</color>개를 찾았어요.",
        "¡Cava, Pelko! ¿Has visto las <sprite=0> <color=#FFD94A>250</color> monedas?",
        "खोदो, पेल्को! तुम्हें <sprite=0> <color=#FFD94A>250</color> सिक्के मिले। विद्यार्थी की शक्ति!"};
    TextStyle style{.Look = Content.Load<TextLook>("ui/looks/Outlined"),
                    .Sprites = std::make_shared<TextSprites>(TextSprites{{MakeCoin()}}),
                    .Size = 30};
    // Twelve layouts form two columns of six rows, from y = 600 down to 120. The last one lies
    // below them and shows styles and cases without a proper result, such as a missing character,
    // a sprite index that isn't there and an unknown tag.
    std::vector<TextLayout> layouts(13);
    for (int i = 0; i < 12; ++i) {
        style.Align = i % 2 == 0 ? TextAlign::Left : TextAlign::Center;
        style.Anchor = TextAnchor::Middle;
        layouts[i].SetStyle(style);
        layouts[i].SetText(texts[i]);
        layouts[i].SetBox(
            {30.0f + 620 * static_cast<float>(i % 2), 600 - 96 * static_cast<float>(i / 2), 590, 90});
    }
    layouts[12].SetStyle({.Size = 17, .Align = TextAlign::Center});
    layouts[12].SetBox({30, 20, 1220, 80});
    layouts[12].SetText(
        "Small and plain: <b>bold</b>, <i>slanted</i>, <b><i>both</i></b>, <size=150%>large</size>, "
        "<b>साहस</b>, "
        "<i>勇気</i>, missing \U0002FFFD, <sprite=9>, <gold>unknown tag</gold>.\nThe quick brown dog digs "
        "under the lazy fox; 0123456789 % + − × “quoted” … AVAWA fi ffl");
    for (TextLayout& layout : layouts) layout.Draw(queue, {}, {});
    queue.Draw();
    Bitmap screenshot = screen.TakeScreenshot();
    int brightPixels = 0;
    // Counts pixels by their red value alone. The background's is about 92, so only bright letters
    // and coins pass 240.
    for (std::size_t i = 0; i < screenshot.Pixels.size(); i += 4) brightPixels += screenshot.Pixels[i] > 240;
    EXPECT_GT(brightPixels, 20000);
    if (const char* folder = std::getenv("PICTURES"))
        screenshot.SavePng(std::string(folder) + "/TwelveLanguages.png");
}
