/*
 * Makes templates from JSON, given as text or as files in a folder, and checks the objects built
 * from them. The small door, button and bell components declare their fields through Describe; a
 * template sets these by name and writes references as paths, which lead to parts of the new copy.
 * Instantiate also hands services from a container to Construct. Faulty templates are refused with
 * a DataError that says where the fault is, while an optional reference left empty shows only when
 * it is used.
 */
#include "engine/data/DataError.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "tests/engine/data/TestFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::HasSubstr;

namespace {

class TestDoor : public ComponentOf<TestDoor> {
public:
    void Construct(int& size) { Size = size; }
    // Adds up instead of setting, so a press that reaches the wrong door, or the same door twice,
    // shows in Opened.
    void Open(float speed) { Opened += speed; }
    static void Describe(Description<TestDoor>& fields) {
        fields.Add("Speed", &TestDoor::Speed)
            .Add("Leaves", &TestDoor::Leaves)
            .Add("Posts", &TestDoor::Posts)
            .Method<&TestDoor::Open>("Open");
    }

    float Speed = 1;
    std::vector<Ref<SceneObject>> Leaves;
    std::array<Ref<SceneObject>, 2> Posts;
    float Opened = 0;
    int Size = 0;
};

class TestSlidingDoor : public ComponentOf<TestSlidingDoor, TestDoor> {
public:
    // Include takes over the fields and the method of TestDoor. So a template can set Speed on a
    // sliding door and name TestSlidingDoor.Open, although TestDoor defines both.
    static void Describe(Description<TestSlidingDoor>& fields) {
        fields.Include<TestDoor>().Add("Length", &TestSlidingDoor::Length);
    }
    int Length = 1;
};

class TestButton : public ComponentOf<TestButton> {
public:
    static void Describe(Description<TestButton>& fields) {
        fields.Add("OnPress", &TestButton::OnPress).Add("Door", &TestButton::Door);
    }
    SceneEvent OnPress;
    Ref<TestDoor> Door;
};

// Uses `Other` when it starts, even if no template has set it.
class TestBell : public ComponentOf<TestBell> {
public:
    static void Describe(Description<TestBell>& fields) {
        fields.Require("Door", &TestBell::Door).Add("Other", &TestBell::Other);
    }
    void OnStarted() override { Other->Open(1); }
    Ref<TestDoor> Door;
    Ref<TestDoor> Other;
};

// The second name is a component that must sit on the same object; a template with a bell alone is
// refused.
REGISTER_COMPONENT(TestBell, TestDoor);
REGISTER_COMPONENT(TestDoor);
REGISTER_COMPONENT(TestSlidingDoor);
REGISTER_COMPONENT(TestButton);

// Paths start at the object that holds the component: "." is that object, ".." its parent, and a
// bare name a child. So Leaves holds the child Leaf and the gate itself, and the button's Door is
// the sliding door of the gate.
constexpr const char* GateJson = R"({
    "Name": "Gate", "Position": {"x": 1, "y": 2, "z": 0},
    "Components": [{"Type": "TestSlidingDoor", "Speed": 1.5, "Leaves": ["Leaf", "."],
        "Posts": ["Leaf", "."]}],
    "Children": [
        {"Name": "Leaf"},
        {"Name": "Button", "Components": [{"Type": "TestButton", "Door": "..",
            "OnPress": [{"Target": "..", "Method": "TestSlidingDoor.Open", "Argument": 2}]}]}
    ]})";

struct TemplateTest : testing::Test {
    TemplateTest() { Services.Bind<int>().To(Size); }
    Loop Game{Workers::Mode::Repeatable};
    int Size = 5;
    Container Services;
};

// Returns an empty text if the template is accepted. As no expected reason is empty, such a case
// then fails its HasSubstr check.
std::string TemplateErrorText(std::string_view json) {
    try {
        Template refused(Json::Parse(json));
        return "";
    } catch (const DataError& error) {
        return error.what();
    }
}

}  // namespace

TEST_F(TemplateTest, ACopyRefersToItsOwnParts) {
    Template gate(Json::Parse(GateJson));
    SceneObject& first = gate.Instantiate(Game.GetWorld().Scene(), Services);
    // Copies a live object, not the template. Its references have to lead to its own parts and no
    // longer to those of the first gate.
    SceneObject& second = Instantiate(first, Game.GetWorld().Scene(), Services);
    for (SceneObject* copy : {&first, &second}) {
        TestSlidingDoor& door = *copy->Get<TestSlidingDoor>();
        TestButton& button = *copy->Find("Button")->Get<TestButton>();
        EXPECT_EQ(door.Speed, 1.5f);
        EXPECT_EQ(door.Size, 5);
        EXPECT_EQ(door.Leaves[0].Get(), copy->Find("Leaf"));
        EXPECT_EQ(door.Leaves[1].Get(), copy);
        EXPECT_EQ(door.Posts[1].Get(), copy);
        EXPECT_EQ(button.Door.Get(), &door);
        button.OnPress.Invoke();
        // Each button opens its own door once, with the argument 2 from the JSON. If the second
        // button still pointed at the first gate, the second door would stay at 0.
        EXPECT_EQ(door.Opened, 2);
    }
    first.DestroyNow();
    second.Find("Button")->Get<TestButton>()->OnPress.Invoke();
}

TEST_F(TemplateTest, ATemplateOverridesPartsOfItsBase) {
    TestFolder folder;
    folder.Write("Gate.json", GateJson);
    // An entry changes the base's child of the same name, unless Remove drops that child or New
    // adds another.
    folder.Write("Changed.json", R"({"Base": "Gate",
        "Components": [{"Type": "TestSlidingDoor", "Length": 3}],
        "Children": [{"Name": "Button", "Remove": true}, {"Name": "Leaf", "Rotation": 90},
            {"Name": "Handle", "New": true}, {"Name": "Shadow", "New": "Leaf"}]})");
    // Gate has no child of this name and the entry lacks New, so loading has to fail rather than
    // quietly add a child.
    folder.Write("Wrong.json", R"({"Base": "Gate", "Children": [{"Name": "Laef"}]})");
    Assets content(folder / "");
    auto changed = content.Load<Template>("Changed");
    const SceneObject& pattern = changed->Root();
    EXPECT_EQ(pattern.Get<TestSlidingDoor>()->Length, 3);
    EXPECT_EQ(pattern.Get<TestSlidingDoor>()->Speed, 1.5f);
    // Gate has two children; one is removed and two are new: 2 - 1 + 2 = 3. Shadow, made from
    // Leaf, stands directly before it, and Handle comes last.
    ASSERT_EQ(pattern.ChildCount(), 3u);
    EXPECT_EQ(pattern.Child(0).Name(), "Shadow");
    EXPECT_EQ(pattern.Child(1).LocalRotation(), 90);
    EXPECT_EQ(pattern.Child(2).Name(), "Handle");
    EXPECT_THROW(content.Load<Template>("Wrong"), DataError);
}

TEST_F(TemplateTest, BuildsOnTemplatesInOtherFiles) {
    TestFolder folder;
    folder.Write("Gate.json", GateJson);
    folder.Write("Wide.json", R"({"Base": "Gate", "Name": "Wide"})");
    // Yard takes its child from Wide, which takes everything but its name from Gate, so Speed has
    // to come through two files.
    folder.Write("Yard.json", R"({"Name": "Yard", "Children": [{"Base": "Wide", "Rotation": 5}]})");
    // Contains itself; without a check, building it would never end.
    folder.Write("Loop.json", R"({"Children": [{"Base": "Loop"}]})");
    Assets content(folder / "");
    auto yard = content.Load<Template>("Yard");
    EXPECT_EQ(yard->Root().Child(0).Name(), "Wide");
    EXPECT_EQ(yard->Root().Child(0).Get<TestSlidingDoor>()->Speed, 1.5f);
    EXPECT_EQ(content.Load<Template>("Yard"), yard);
    EXPECT_THROW(content.Load<Template>("Loop"), DataError);
    EXPECT_EQ(content.TryLoad<Template>("Missing"), nullptr);

    // The error names the faulty template, not the one that builds on it.
    folder.Write("Torn.json", R"({"Children": [{"Name": "A", "Children": [{"Name": "B", "Components": [
        {"Type": "TestDoor", "Sped": 1}]}]}]})");
    folder.Write("House.json", R"({"Children": [{"Name": "Gate", "Base": "Torn"}]})");
    try {
        content.Load<Template>("House");
        ADD_FAILURE();
    } catch (const DataError& error) {
        EXPECT_EQ(error.what(),
                  content.PathOf("Torn", ".json") + ": A.B.TestDoor.Sped: there is no such field");
    }
}

TEST_F(TemplateTest, LogsWhichReferenceIsEmpty) {
    Template(
        Json::Parse(
            R"({"Name": "tower", "Components": [{"Type": "TestDoor"}, {"Type": "TestBell", "Door": "."}]})"))
        .Instantiate(Game.GetWorld().Scene(), Services);
    // Capturing starts after Instantiate, so it catches only what the step logs. The step runs
    // OnStarted, which follows the empty Other; this must end in a message and not in a crash.
    testing::internal::CaptureStderr();
    Game.Step(0.02);
    EXPECT_THAT(testing::internal::GetCapturedStderr(),
                HasSubstr("TestBell of \"tower\" (Other): it refers to no TestDoor"));
}

TEST_F(TemplateTest, RejectsFaultyTemplatesAndSaysWhere) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Speed": 1})", "Speed: there is no such field"},
        {R"({"Layer": "Moon"})", "there is no layer \"Moon\""},
        {R"({"Components": [{"Type": "Nothing"}]})", "there is no component \"Nothing\""},
        {R"({"Components": [{"Type": "TestDoor", "Speed": "fast"}]})", "TestDoor.Speed: expected a number"},
        {R"({"Children": [{"Name": "A", "Components": [{"Type": "TestButton", "Door": "../B"}]}]})",
         "A.TestButton.Door: there is no object \"../B\""},
        {R"({"Components": [{"Type": "TestButton", "Door": "."}]})", "has no TestDoor"},
        {R"({"Components": [{"Type": "TestButton"}, {"Type": "TestDoor"}, {"Type": "TestButton",
            "OnPress": [{"Target": ".", "Method": "TestDoor.Open", "Argument": "far"}]}]})",
         "OnPress[0]: expected a number"},
        {R"({"Components": [{"Type": "TestDoor"}, {"Type": "TestBell"}]})", "TestBell.Door: it must be set"},
        {R"({"Components": [{"Type": "TestBell"}]})", "TestBell: it needs a TestDoor on the same object"},
        {R"([])", "expected"},
    };
    for (auto& [json, reason] : cases) EXPECT_THAT(TemplateErrorText(json), HasSubstr(reason)) << json;
}
