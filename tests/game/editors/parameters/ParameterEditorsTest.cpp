/*
 * Instantiates the templates of the parameter editors and operates their buttons, sliders and
 * lists by the names of the child objects. Each test creates a parameter with constraints,
 * connects it to an editor through `CreateEditor`, and then compares what the editor shows with
 * what the parameter holds. Data flows both ways: the editor displays the initial value, may
 * correct it, and writes each choice back. Problems are logged instead of thrown, so the fixture
 * collects the log.
 */
#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Slider.h"
#include "engine/ui/UiLabel.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/parameters/BasicParameterEditor.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/events/UiEventsModel.h"
#include "tests/game/ui/SilentAudio.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// The declaration order, the numeric values and the order in the constraint below all differ on
// purpose of the checks: the list shows One Direction (1) before Ping Pong (2), though both the
// declaration and the constraint name 2 first.
NAMED_ENUM(MovementEnum, PingPong = 2, OneDirection = 1, Loop = 0)

struct ParameterEditorsTest : testing::Test {
    Assets Content{"assets"};
    Corvane::SDK::Localization::TranslationManager Texts;
    Loop Game{Workers::Mode::Repeatable};
    SilentAudio Audio;
    Container Services;
    std::string Errors;
    // This must stay below `Errors`, which the listener appends to, and the destructor must stop
    // it before `Errors` is destroyed.
    int ListenerId = Log::Listen([this](const LogLine& line) { Errors += line.Text + "\n"; });

    ParameterEditorsTest() {
        Services.Bind<SilentAudio>().To(Audio).As<IAudio>();
        Services.Bind<UiEventsModel>();
    }
    ~ParameterEditorsTest() override { Log::StopListening(ListenerId); }
    // The template decides which editor is used, not the parameter. If `Configure` rejects the
    // parameter, it only logs an error, so the editor is returned in that case, too.
    SceneObject& CreateEditor(const char* templateName, ObjectParameter& parameter) {
        auto editorTemplate = Content.Load<Template>(std::string("editors/parameters/") + templateName);
        SceneObject& editor = editorTemplate->Instantiate(Game.GetWorld().Scene(), Services);
        editor.Need<BasicParameterEditor>().Configure(parameter);
        return editor;
    }
    static std::string Text(SceneObject& editor, const char* label) {
        return editor.Find(label)->Need<UiLabel>().Text();
    }
    // This triggers the button directly, without simulating a pointer at its position.
    static void Press(SceneObject& editor, const char* button) { editor.Find(button)->Need<Button>().Use(); }
};

}  // namespace

TEST_F(ParameterEditorsTest, RangeEditorKeepsLimitsAndSteps) {
    // The initial value is too large, so it is corrected at once.
    FloatObjectParameter delay("Delay", "12", ConstraintExtensions::FloatRange(1, 10, 0.1f));
    SceneObject& editor = CreateEditor("Range", delay);
    EXPECT_EQ(delay.StringValue.Value(), "10");
    // The label has one decimal place to match the step of 0.1, while the stored text is just
    // "10".
    EXPECT_EQ(Text(editor, "Value"), "10.0");
    // This is the middle of the range: (1 + 10) / 2 = 5.5.
    EXPECT_EQ(Text(editor, "Mid"), "5.5");
    // The value is at its upper limit, so it can't be raised. One step down then gives 10 - 0.1 =
    // 9.9.
    EXPECT_FALSE(editor.Find("More")->Need<Button>().IsInteractable());
    Press(editor, "Less");
    EXPECT_EQ(Text(editor, "Value"), "9.9");
    // The lowest position of the slider stands for the minimum of 1, where "Less" is disabled in
    // turn.
    editor.Find("Slider")->Need<Slider>().Set(0);
    EXPECT_FLOAT_EQ(delay.FloatValue.Value(), 1);
    EXPECT_FALSE(editor.Find("Less")->Need<Button>().IsInteractable());

    ObjectParameterConstraints upTo100Constraints;
    upTo100Constraints.Add(ConstraintNames::Min, 0);
    upTo100Constraints.Add(ConstraintNames::Max, 100);
    // No step is given here either. For an integer, the buttons still change the value by 1, and
    // the label has no decimal places.
    IntObjectParameter count("Count", "7", upTo100Constraints);
    SceneObject& intEditor = CreateEditor("Range", count);
    Press(intEditor, "More");
    EXPECT_EQ(count.IntValue.Value(), 8);
    EXPECT_EQ(Text(intEditor, "Value"), "8");

    // Without steps there are two decimal places, and the buttons change the value by 1.
    FloatObjectParameter stepless("Stepless", "0.25", ConstraintExtensions::FloatRange(0, 5, 0));
    SceneObject& steplessEditor = CreateEditor("Range", stepless);
    EXPECT_EQ(Text(steplessEditor, "Value"), "0.25");
    Press(steplessEditor, "More");
    // The value moves by 1 from where it is and isn't rounded to a whole number.
    EXPECT_FLOAT_EQ(stepless.FloatValue.Value(), 1.25f);
    EXPECT_EQ(Errors, "");
}

TEST_F(ParameterEditorsTest, InvalidParametersAreReportedAndLeftAlone) {
    // With 5 as both minimum and maximum there is nothing to choose, so the range is rejected. The
    // value 3 is outside it but stays, unlike the 12 in the test above, which was corrected to fit
    // a valid range.
    FloatObjectParameter constant("Constant", "3", ConstraintExtensions::FloatRange(5, 5));
    CreateEditor("Range", constant);
    EXPECT_THAT(Errors, HasSubstr("Unable to config editor for parameter Constant. Invalid constraints:\n"));
    EXPECT_EQ(constant.StringValue.Value(), "3");

    BoolObjectParameter flag("Open", "True", ConstraintExtensions::Toggle());
    CreateEditor("Range", flag);
    EXPECT_THAT(Errors,
                HasSubstr("Parameter Open has incompatible type BoolObjectParameter! RangeParameterEditor "
                          "only accepts parameters of type IntObjectParameter, FloatObjectParameter and "
                          "StringObjectParameter!"));
}

TEST_F(ParameterEditorsTest, ListsOfferWhatTheConstraintsAllow) {
    ObjectParameterConstraints levelConstraints;
    levelConstraints.EditorType = ParameterEditorTypeEnum::StringSelector;
    // The first text is what the list shows, the second is what the parameter stores.
    levelConstraints.Add("Level 3 (Forest)", "id3");
    StringObjectParameter level("level", "gone", levelConstraints);
    auto& levelDropdown = CreateEditor("Dropdown", level).Find("Choice")->Need<DropDown>();
    EXPECT_THAT(levelDropdown.Options(), ElementsAre("<select>", "Level 3 (Forest)"));
    // The stored value "gone" matches no option, so nothing is selected and the label falls back
    // to the placeholder. The value itself is kept until the user chooses something.
    EXPECT_EQ(levelDropdown.Selected().Value(), -1);
    EXPECT_EQ(levelDropdown.Label->Text(), "<select>");
    EXPECT_EQ(level.StringValue.Value(), "gone");
    // Index 0 is the placeholder, so the options from the constraints start at 1.
    levelDropdown.Select(1);
    EXPECT_EQ(level.StringValue.Value(), "id3");
    levelDropdown.Select(0);
    EXPECT_EQ(level.StringValue.Value(), "");

    ObjectParameterConstraints movementConstraints;
    // Only the values 2 and 1 are allowed, so `Loop` is missing from the list.
    movementConstraints.Add(ConstraintNames::Values, std::vector<int>{2, 1});
    EnumObjectParameterOf<MovementEnum> movement("Way", "2", movementConstraints);
    auto& movementDropdown = CreateEditor("Enum", movement).Find("Choice")->Need<DropDown>();
    EXPECT_THAT(movementDropdown.Options(), ElementsAre("One Direction", "Ping Pong"));
    // The value 2 is Ping Pong, which is at index 1. This list has no placeholder, so index 0 is
    // already a real value.
    EXPECT_EQ(movementDropdown.Selected().Value(), 1);
    movementDropdown.Select(0);
    EXPECT_EQ(movement.EnumValue(), MovementEnum::OneDirection);
    EXPECT_EQ(Errors, "");
}

TEST_F(ParameterEditorsTest, ColorsAreChosenByIndex) {
    IntObjectParameter color("Colour", "3", ConstraintExtensions::LinkColor());
    SceneObject& editor = CreateEditor("Colour", color);
    SceneObject& row = *editor.Find("Colours");
    // The row contains the toggles' hidden template and a toggle for each of the five colours.
    ASSERT_EQ(row.ChildCount(), 6u);
    // Child 0 is the template, so the toggle of colour n is child n + 1. Child 1 therefore stores
    // 0, which differs from the initial 3.
    row.Child(1).Need<Button>().Use();
    EXPECT_EQ(color.IntValue.Value(), 0);
    // Clicking the chosen colour again changes nothing.
    row.Child(1).Need<Button>().Use();
    EXPECT_EQ(color.IntValue.Value(), 0);
}
