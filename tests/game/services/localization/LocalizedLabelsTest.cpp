/*
 * Checks how labels change their text, font, size and look with the language, their characters or
 * the connected controller. The fixture writes a small set of texts and fonts to a temporary
 * folder, and `MakeLabel` builds a label with the tested component from JSON. The tests then
 * change the language, the text or the input, and compare the label's `Appearance`. Changes of
 * language and controller show at once, but a font chosen by characters needs a `Game.Step` first.
 */
#include "engine/base/Format.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "game/input/glyphs/InputContextedLocalization.h"
#include "game/services/localization/FontByTextLocalization.h"
#include "game/services/localization/KeyLocalization.h"
#include "game/services/localization/TranslationLanguage.h"
#include "game/services/localization/TranslationManager.h"
#include "tests/engine/data/TestFolder.h"

#include <optional>

#include <gtest/gtest.h>

using namespace Engine;
using namespace Quarro;
using namespace Corvane::SDK::Localization;
using Quarro::Localization::InputContextedLocalization;
using enum TranslationLanguage;

namespace {

// Labels are created with the font "Key". In Japanese and Korean they get the font "Asian", 1.5 times as
// large. The font for Hindi, "Lost", can't be loaded.
struct LocalizedLabelsTest : testing::Test {
    LocalizedLabelsTest() {
        Folder.Write("Corvane/Settings/Corvane.SDK.Localization.LocalizationSettings.json", "{}");
        // The gaps are deliberate: Japanese has no "press", and Hindi, Korean and French have no
        // texts at all. In "press", the JSON text holds a backslash and an "n", not a line break.
        Folder.Write("texts/All.json", R"({"Translations": {
            "English": {"dig": "Dig!", "tap": "Tap", "press": "Press\\nA"},
            "Japanese": {"dig": "掘れ！", "tap": "タップ"}}})");
        Folder.Write("fonts/Key.json",
                     R"({"Name": "Key", "Families": [{"Regular": "NotoSans-Regular.ttf"}]})");
        Folder.Write("fonts/Asian.json",
                     R"({"Name": "Asian", "Families": [{"Regular": "NotoSansCJK-Regular.ttc#0"}]})");
        // A text stands where the other fonts have a list of families, so this font fails to load.
        Folder.Write("fonts/Lost.json", R"({"Name": "Lost", "Families": "none"})");
        for (const char* look : {"Thin", "Thick", "Other"}) {
            Folder.Write(std::string("fonts/") + look + ".json",
                         R"({"Name": ")" + std::string(look) + R"("})");
        }
        Folder.Write("fonts/Edge.json", "{}");
        // A style links the looks of different fonts. "Edge" is "Thin" in this font and "Thick" in
        // the Asian one, so a label with the look "Thin" gets "Thick" when it changes to the Asian
        // font. "Other" belongs to no style.
        Folder.Write(
            "fonts/localized/Key.json",
            R"({"Font": "fonts/Key", "Styles": [{"Style": "fonts/Edge", "Material": "fonts/Thin"}]})");
        Folder.Write("fonts/localized/Asian.json", R"({"Font": "fonts/Asian", "Scale": 1.5,
            "Styles": [{"Style": "fonts/Edge", "Material": "fonts/Thick"}]})");
        Folder.Write("fonts/localized/Lost.json", R"({"Font": "fonts/Lost"})");
        // `KeyFont` is the font by which a label is recognized as part of this family. French
        // isn't in the table, so its labels go back to that font.
        Folder.Write("fonts/families/All.json", R"({"KeyFont": "fonts/localized/Key", "Table": [
            {"Language": "English", "Font": "fonts/localized/Key"},
            {"Language": "Hindi", "Font": "fonts/localized/Lost"},
            {"Language": "Japanese", "Font": "fonts/localized/Asian"},
            {"Language": "Korean", "Font": "fonts/localized/Asian"}]})");
        // Created here rather than with the other members, because those are constructed before
        // the files above are written.
        Texts.emplace();
        Services.Bind<InputModel>().To(Input);
    }

    // Returns the component described by `component`, on a new object with a label that shows `text`.
    template <class T>
    T& MakeLabel(const std::string& component, const std::string& text = "",
                 const std::string& style = R"("Font": "fonts/Key", "Look": "fonts/Thin")") {
        // The arguments are pasted into the JSON as they are, so quotes and backslashes in them
        // must already be escaped.
        SceneObject& object =
            Template(Json::Parse(R"({"Components": [{"Type": "UiRect"}, {"Type": "UiLabel", "Text": ")" +
                                 text + R"(", "Style": {"Size": 20, )" + style + R"(}}, )" + component +
                                 "]}"))
                .Instantiate(Game.GetWorld().Scene(), Services);
        // `component` has to describe a `T`, or there is nothing to return.
        return *object.Get<T>();
    }
    // Returns a label's text, font, font size and look: "Dig! Key 20 Thin".
    static std::string Appearance(const Component& component) {
        const UiLabel& label = *component.Object().Get<UiLabel>();
        const TextStyle& style = label.Style();
        return label.Text() + " " + style.Font->Name() + " " + NumberText(style.Size) + " " +
               (style.Look ? style.Look->Name : "plain");
    }

    // Comes before the members that read from it, and so outlives them.
    TestFolder Folder;
    Assets Content{Folder / ""};
    Loop Game{Workers::Mode::Repeatable};
    std::optional<TranslationManager> Texts;
    InputModel Input;
    Container Services;
};

struct TestController : IControllerMap {
    explicit TestController(ControllerTypeEnum type) : Type(type) {}
    ControllerTypeEnum Controller() const override { return Type; }
    ControllerTypeEnum Type;
};

}  // namespace

TEST_F(LocalizedLabelsTest, FollowTheLanguageWhileShown) {
    auto& label = MakeLabel<KeyLocalization>(R"({"Type": "KeyLocalization", "LocalizationKey": "dig"})");
    // The rounds show that sizes don't add up: 20 becomes 30 and then 20 again, never 45. French
    // at the end of a round has neither a font nor a text of its own, which brings back the
    // original font and the English text for the next round.
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(Appearance(label), "Dig! Key 20 Thin");
        TranslationManager::SetLanguage(Japanese);
        EXPECT_EQ(Appearance(label), "掘れ！ Asian 30 Thick");
        // The font for Hindi can't be loaded, so the label keeps the Japanese font. There is no Hindi text
        // either, so the label shows the English text.
        TranslationManager::SetLanguage(Hindi);
        EXPECT_EQ(Appearance(label), "Dig! Asian 30 Thick");
        TranslationManager::SetLanguage(French);
    }
    // A hidden label isn't translated until it is shown again.
    label.Object().SetActive(false);
    TranslationManager::SetLanguage(Japanese);
    EXPECT_EQ(Appearance(label), "Dig! Key 20 Thin");
    label.Object().SetActive(true);
    EXPECT_EQ(Appearance(label), "掘れ！ Asian 30 Thick");
    // A new key takes effect at once, in the current language.
    label.SetLocalizationKey("tap");
    EXPECT_EQ(label.Text(), "タップ");
}

TEST_F(LocalizedLabelsTest, KeepLooksWithoutAStyleAndFontsWithoutAFamily) {
    // Its look belongs to no style, so there is no counterpart in the new font. The font and size
    // change, but the look stays.
    auto& labelWithoutStyle =
        MakeLabel<KeyLocalization>(R"({"Type": "KeyLocalization", "LocalizationKey": "dig"})", "",
                                   R"("Font": "fonts/Key", "Look": "fonts/Other")");
    // Its font isn't the `KeyFont` of a family, so only the text is translated. The size stays 20,
    // without the factor 1.5.
    auto& labelWithoutFamily = MakeLabel<KeyLocalization>(
        R"({"Type": "KeyLocalization", "LocalizationKey": "dig"})", "", R"("Font": "fonts/Asian")");
    TranslationManager::SetLanguage(Japanese);
    EXPECT_EQ(Appearance(labelWithoutStyle), "掘れ！ Asian 30 Other");
    EXPECT_EQ(Appearance(labelWithoutFamily), "掘れ！ Asian 20 plain");
}

TEST_F(LocalizedLabelsTest, CopiesKnowTheOriginalFont) {
    auto& label = MakeLabel<KeyLocalization>(R"({"Type": "KeyLocalization", "LocalizationKey": "dig"})");
    auto& name = MakeLabel<FontByTextLocalization>(R"({"Type": "FontByTextLocalization"})", "ペルコ");
    TranslationManager::SetLanguage(Japanese);
    // The name gets its Asian font only in a frame. Without this step, it would be copied with its
    // original font, and the test would prove nothing.
    Game.Step(0.02);
    SceneObject& scene = Game.GetWorld().Scene();
    // The originals already have the Asian font at size 30. A copy that took these for its own
    // original values couldn't return to "Key" and 20 below.
    auto& labelCopy = *Instantiate(label.Object(), scene, Services).Get<KeyLocalization>();
    auto& nameCopy = *Instantiate(name.Object(), scene, Services).Get<FontByTextLocalization>();
    EXPECT_EQ(Appearance(labelCopy), "掘れ！ Asian 30 Thick");
    TranslationManager::SetLanguage(English);
    nameCopy.Object().Get<UiLabel>()->SetText("Pelko");
    Game.Step(0.02);
    EXPECT_EQ(Appearance(labelCopy), "Dig! Key 20 Thin");
    EXPECT_EQ(Appearance(nameCopy), "Pelko Key 20 Thin");
}

TEST_F(LocalizedLabelsTest, UseTheirInitialTextAsKey) {
    // There is no key in the JSON, so the text "dig" serves as one. It has to be remembered,
    // because the translation replaces it in the label right away.
    auto& label = MakeLabel<KeyLocalization>(R"({"Type": "KeyLocalization"})", "dig");
    EXPECT_EQ(label.Text(), "Dig!");
    TranslationManager::SetLanguage(Japanese);
    EXPECT_EQ(label.Text(), "掘れ！");
}

TEST_F(LocalizedLabelsTest, BreakLinesIfAsked) {
    // Without `ReplaceNewLine`, the backslash and the "n" stay two visible characters. With it,
    // each such pair becomes a line break, even at the end of the text.
    EXPECT_EQ(MakeLabel<KeyLocalization>(R"({"Type": "KeyLocalization", "LocalizationKey": "press"})").Text(),
              "Press\\nA");
    auto& label = MakeLabel<FontLocalization>(R"({"Type": "FontLocalization", "ReplaceNewLine": true})");
    label.SetText("a\\nb\\n");
    EXPECT_EQ(label.Text(), "a\nb\n");
}

TEST_F(LocalizedLabelsTest, GetAFontThatHasTheirCharacters) {
    // The language stays the same throughout, so only the characters decide. "Pelko" brings back
    // the label's original font instead of leaving the Asian one in place.
    auto& label = MakeLabel<FontByTextLocalization>(R"({"Type": "FontByTextLocalization"})");
    UiLabel& uiLabel = *label.Object().Get<UiLabel>();
    // Neither font has Hindi characters, so the label keeps its font when it gets the last text.
    for (auto [text, expected] : {std::pair{"ペルコ", "ペルコ Asian 30 Thick"},
                                  {"Pelko", "Pelko Key 20 Thin"},
                                  {"한국", "한국 Asian 30 Thick"},
                                  {"हिन्दी", "हिन्दी Asian 30 Thick"}}) {
        uiLabel.SetText(text);
        Game.Step(0.02);
        EXPECT_EQ(Appearance(label), expected);
    }
}

TEST_F(LocalizedLabelsTest, ShowTheTextForTheConnectedController) {
    auto& label = MakeLabel<InputContextedLocalization>(
        R"({"Type": "InputContextedLocalization", "DefaultLocalizationKey": "tap",
            "LocalizationMap": {"XBoxOne": "press"}, "ReplaceNewLine": true})");
    // No controller is connected yet, so the default key applies.
    EXPECT_EQ(label.Text(), "Tap");
    auto plug = [&](ControllerTypeEnum type) {
        // Replaces the whole device map, and the label reacts without a frame in between.
        Input.DevicesMap.Set(
            {.HasGamepad = true, .OrderedControllers = {std::make_shared<TestController>(type)}});
    };
    plug(ControllerTypeEnum::XBoxOne);
    EXPECT_EQ(label.Text(), "Press\nA");
    // This controller isn't in the label's map, so the label returns to the default key, which
    // then follows the language as usual.
    plug(ControllerTypeEnum::DualShock4);
    TranslationManager::SetLanguage(Japanese);
    EXPECT_EQ(label.Text(), "タップ");
}
