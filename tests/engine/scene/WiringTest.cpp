/*
 * Checks how components receive their services through Construct, with small installers and a
 * scene made of windows. An object with a Wiring has a container of its own, filled by the
 * installer beside it, and the components on and below it draw on that one. Construct must run
 * once per component. It normally comes before OnCreated, but an object may also become active
 * first and be wired later by WireAll.
 */
#include "engine/scene/BoundObject.h"
#include "engine/scene/Installer.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Wiring.h"

#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct PageModel {
    std::string Title;
};

class TestPageInstaller : public ComponentOf<TestPageInstaller, Installer> {
public:
    void InstallBindings(Container& container) override {
        // The factory captures the installer, so the model must not be made after the installer is
        // gone. The title tells which window a model came from: below First it is "First".
        container.Bind<PageModel>().From([this](Container&) { return PageModel{Object().Name()}; });
    }
};

class TestPageTitle : public ComponentOf<TestPageTitle> {
public:
    // A pointer makes the service optional: it is null if no PageModel is bound. The reference in
    // TestNeedsPage makes it required, and wiring then fails with an InjectError.
    void Construct(PageModel* model) {
        Text = model ? model->Title : "none";
        ++TimesWired;
    }
    std::string Text;
    int TimesWired = 0;
};

class TestNeedsPage : public ComponentOf<TestNeedsPage> {
public:
    void Construct(PageModel&) {}
};

class TestHelper : public ComponentOf<TestHelper> {};

class TestSceneInstaller : public ComponentOf<TestSceneInstaller, Installer> {
public:
    void InstallBindings(Container& container) override {
        container.Bind<TestHelper>().From(CreateOnNewObject<TestHelper>).AtStart();
    }
};

// Records which neighbours it can reach while it is created.
class TestSeesNeighbours : public ComponentOf<TestSeesNeighbours> {
public:
    void Construct(PageModel& model) {
        ModelTitle = model.Title;
        // Reads the title above without a null check, so the object must already have its place
        // below one when it is wired.
        SeesAbove = &Object().GetAbove<TestPageTitle>()->GetWorld() == &GetWorld();
        SeesBelow = Object().GetBelow<TestPageTitle>() != nullptr;
    }
    // Reads the texts and not just the presence of the titles. They are filled only if the title
    // below was wired before this hook, and the two new ones while they were added.
    void OnCreated() override {
        Titles.push_back(Object().GetBelow<TestPageTitle>()->Text);
        Titles.push_back(Object().Add<TestPageTitle>().Text);
        Titles.push_back(Object().AddChild("more").Add<TestPageTitle>().Text);
    }
    std::string ModelTitle;
    bool SeesAbove = false;
    bool SeesBelow = false;
    // The texts of three titles: the one below this object, and two that `OnCreated` adds, to the object and
    // to a new child.
    std::vector<std::string> Titles;
};

// Uses the objects below it before they are wired.
class TestUsesChildrenEarly : public ComponentOf<TestUsesChildrenEarly> {
public:
    // Runs while the objects below are still unwired, so ContainerOf already has to supply the
    // container of First. The note is then wired through it, ahead of the regular pass.
    void Construct() {
        SceneObject& title = *Object().Find("Book/First/Title");
        Titles = Wiring::ContainerOf(title).Get<PageModel>().Title;
        Template note(Json::Parse(R"({"Name": "Note", "Components": [{"Type": "TestPageTitle"}]})"));
        Titles += " " + note.Instantiate(title, Wiring::ContainerOf(title)).Get<TestPageTitle>()->Text;
    }
    std::string Titles;
};

REGISTER_COMPONENT(TestSeesNeighbours);
REGISTER_COMPONENT(TestUsesChildrenEarly);
REGISTER_COMPONENT(TestNeedsPage);
REGISTER_COMPONENT(TestPageInstaller);
REGISTER_COMPONENT(TestPageTitle);
REGISTER_COMPONENT(TestSceneInstaller);

// Cover lies outside both windows, First has its title on a child, and Second has it on the same
// object as its Wiring.
constexpr const char* BookJson =
    R"({"Name": "Book", "Components": [{"Type": "TestSceneInstaller"}], "Children": [
    {"Name": "Cover", "Components": [{"Type": "TestPageTitle"}]},
    {"Name": "First", "Components": [{"Type": "Wiring"}, {"Type": "TestPageInstaller"}],
        "Children": [{"Name": "Title", "Components": [{"Type": "TestPageTitle"}]}]},
    {"Name": "Second", "Components": [{"Type": "Wiring"}, {"Type": "TestPageInstaller"}, {"Type": "TestPageTitle"}]}
]})";

}  // namespace

TEST(WiringTest, EachSceneAndWindowHasItsOwnContainer) {
    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "wiring";
    std::filesystem::create_directories(folder / "scenes");
    std::ofstream(folder / "scenes" / "Book.json") << BookJson;
    Assets content(folder);
    Loop game{Workers::Mode::Repeatable};
    World& world = game.GetWorld();
    Container appServices;
    // CreateOnNewObject is given nothing but the container, so the world for the new object has to
    // come from there.
    appServices.Bind<World>().To(world);
    Ref<TestHelper> appHelper = CreateOnNewObject<TestHelper>(appServices);

    OpenScene(world, appServices, "Book");
    SceneObject& book = *world.Scene().Find("Book");
    auto titleAt = [&](const char* path) { return book.Find(path)->Get<TestPageTitle>()->Text; };
    // Only the two windows bind a PageModel, so the title on the cover gets a null pointer.
    EXPECT_EQ(titleAt("Cover"), "none");
    EXPECT_EQ(titleAt("First/Title"), "First");
    EXPECT_EQ(titleAt("Second"), "Second");
    EXPECT_EQ(Wiring::ContainerOf(*book.Find("First/Title")).Get<PageModel>().Title, "First");

    // Wiring the same objects again must not call `Construct` again.
    WireAll(book, Wiring::ContainerOf(book));
    EXPECT_EQ(book.Find("Second")->Get<TestPageTitle>()->TimesWired, 1);

    // Objects bound in the scene's container end with the scene; those of the app stay.
    game.Step(0.02);
    Ref<TestHelper> sceneHelper = Wiring::ContainerOf(book).Get<TestHelper>();
    world.StartEmptyScene("");
    game.Step(0.02);
    EXPECT_FALSE(sceneHelper);
    EXPECT_TRUE(appHelper);
}

TEST(WiringTest, AnObjectFindsItsPlaceAndNeighboursWhileItIsCreated) {
    Loop game{Workers::Mode::Repeatable};
    PageModel model{"page"};
    Container services;
    services.Bind<PageModel>().To(model);
    SceneObject& house = game.GetWorld().Scene().AddChild("house");
    house.Add<TestPageTitle>();
    Template objectTemplate(Json::Parse(R"({"Components": [{"Type": "TestSeesNeighbours"}],
        "Children": [{"Name": "hat", "Components": [{"Type": "TestPageTitle"}]}]})"));
    const auto& wiredFirst = *objectTemplate.Instantiate(house, services).Get<TestSeesNeighbours>();
    EXPECT_EQ(wiredFirst.ModelTitle, "page");
    EXPECT_TRUE(wiredFirst.SeesAbove);
    EXPECT_TRUE(wiredFirst.SeesBelow);
    // The hat was wired before its parent's OnCreated ran, and the two titles made there were
    // wired as they were added. Otherwise some of these texts would be empty.
    EXPECT_EQ(wiredFirst.Titles, std::vector<std::string>(3, "page"));

    // An object may also become active first, and be wired later. Until then, its titles are empty.
    SceneObject& window = house.Adopt(CopyOf(objectTemplate.Root()));
    const auto& wiredLater = *window.Get<TestSeesNeighbours>();
    EXPECT_EQ(wiredLater.ModelTitle, "");
    EXPECT_EQ(wiredLater.Titles, std::vector<std::string>(3, ""));
    WireAll(window, services);
    EXPECT_EQ(wiredLater.ModelTitle, "page");
    EXPECT_TRUE(wiredLater.SeesAbove);
    // WireAll makes up for Construct but must not repeat OnCreated, which would push three more
    // texts.
    EXPECT_EQ(wiredLater.Titles.size(), 3u) << "it isn't created again";
    // This title was added by OnCreated before there was a container, and is now wired along with
    // the rest.
    EXPECT_EQ(window.Get<TestPageTitle>()->Text, "page");
}

TEST(WiringTest, AContainerCanBeUsedBeforeItsObjectsAreWired) {
    Loop game{Workers::Mode::Repeatable};
    Container services;
    services.Bind<World>().To(game.GetWorld());
    Template house(Json::Parse(R"({"Components": [{"Type": "TestUsesChildrenEarly"}], "Children": [)" +
                               std::string(BookJson) + "]}"));
    SceneObject& instance = house.Instantiate(game.GetWorld().Scene(), services);
    // The first word comes from the model in the container, the second from the note that was made
    // with it.
    EXPECT_EQ(instance.Get<TestUsesChildrenEarly>()->Titles, "First First");
    for (const char* path : {"Book/First/Title", "Book/First/Title/Note"}) {
        auto* title = instance.Find(path)->Get<TestPageTitle>();
        // The regular wiring has been over both objects by now. The note was wired early and must
        // not be constructed again, so its text and count give "First" and 1, like those of the
        // title.
        EXPECT_EQ(title->Text + std::to_string(title->TimesWired), "First1");
    }
}

TEST(WiringTest, ASceneThatCannotBeWiredLeavesAnEmptyOne) {
    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "wiring";
    std::filesystem::create_directories(folder / "scenes");
    // Nothing here binds a PageModel, so TestNeedsPage cannot be wired.
    std::ofstream(folder / "scenes" / "Torn.json")
        << R"({"Name": "Torn", "Components": [{"Type": "TestSceneInstaller"}, {"Type": "TestNeedsPage"}]})";
    Assets content(folder);
    Loop game{Workers::Mode::Repeatable};
    World& world = game.GetWorld();
    Container appServices;
    appServices.Bind<World>().To(world);

    EXPECT_THROW(OpenScene(world, appServices, "Torn"), InjectError);
    // The failed scene must leave neither objects nor its Wiring behind, and the world must still
    // be able to run the step below.
    EXPECT_EQ(world.Scene().ChildCount(), 0u);
    EXPECT_EQ(world.Scene().Get<Wiring>(), nullptr);
    game.Step(0.02);
}
