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
        container.Bind<PageModel>().From([this](Container&) { return PageModel{Object().Name()}; });
    }
};

class TestPageTitle : public ComponentOf<TestPageTitle> {
public:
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
        container.Bind<TestHelper>().From(OnNewObject<TestHelper>).AtStart();
    }
};

// Records what it finds while it is created, such as "page above page page page". In this order:
// - the model's title
// - "above", if the `TestPageTitle` above it is in the same world
// - "nobody", if there is no `TestPageTitle` below it
// - the text of the `TestPageTitle` below it
// - the texts of two more that it adds, one on its own object and one on a new child.
// `Construct` records the first three, `OnCreated` the others.
class TestGuest : public ComponentOf<TestGuest> {
public:
    void Construct(PageModel& model) {
        Seen = model.Title + (&Object().GetAbove<TestPageTitle>()->GetWorld() == &GetWorld() ? " above" : "");
        if (!Object().GetBelow<TestPageTitle>()) Seen += " nobody";
    }
    void OnCreated() override {
        Seen += " " + Object().GetBelow<TestPageTitle>()->Text;
        Seen += " " + Object().Add<TestPageTitle>().Text;
        Seen += " " + Object().AddChild("more").Add<TestPageTitle>().Text;
    }
    std::string Seen;
};

// Uses the objects below it before they are wired.
class TestHost : public ComponentOf<TestHost> {
public:
    void Construct() {
        SceneObject& title = *Object().Find("Book/First/Title");
        Seen = Wiring::Of(title).Get<PageModel>().Title;
        Template note(Json::Parse(R"({"Name": "Note", "Components": [{"Type": "TestPageTitle"}]})"));
        Seen += " " + note.Instantiate(title, Wiring::Of(title)).Get<TestPageTitle>()->Text;
    }
    std::string Seen;
};

REGISTER_COMPONENT(TestGuest);
REGISTER_COMPONENT(TestHost);
REGISTER_COMPONENT(TestNeedsPage);
REGISTER_COMPONENT(TestPageInstaller);
REGISTER_COMPONENT(TestPageTitle);
REGISTER_COMPONENT(TestSceneInstaller);

constexpr const char* Book = R"({"Name": "Book", "Components": [{"Type": "TestSceneInstaller"}], "Children": [
    {"Name": "Cover", "Components": [{"Type": "TestPageTitle"}]},
    {"Name": "First", "Components": [{"Type": "Wiring"}, {"Type": "TestPageInstaller"}],
        "Children": [{"Name": "Title", "Components": [{"Type": "TestPageTitle"}]}]},
    {"Name": "Second", "Components": [{"Type": "Wiring"}, {"Type": "TestPageInstaller"}, {"Type": "TestPageTitle"}]}
]})";

}  // namespace

TEST(WiringTest, EachSceneAndWindowHasItsOwnContainer) {
    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "wiring";
    std::filesystem::create_directories(folder / "scenes");
    std::ofstream(folder / "scenes" / "Book.json") << Book;
    Assets content(folder);
    Loop game{Workers::Mode::Repeatable};
    World& world = game.GetWorld();
    Container appServices;
    appServices.Bind<World>().To(world);
    Ref<TestHelper> lasting = OnNewObject<TestHelper>(appServices);

    OpenScene(world, appServices, "Book");
    SceneObject& book = *world.Scene().Find("Book");
    auto title = [&](const char* path) { return book.Find(path)->Get<TestPageTitle>()->Text; };
    EXPECT_EQ(title("Cover"), "none");
    EXPECT_EQ(title("First/Title"), "First");
    EXPECT_EQ(title("Second"), "Second");
    EXPECT_EQ(Wiring::Of(*book.Find("First/Title")).Get<PageModel>().Title, "First");

    // Wiring the same objects again must not call `Construct` again.
    WireAll(book, Wiring::Of(book));
    EXPECT_EQ(book.Find("Second")->Get<TestPageTitle>()->TimesWired, 1);

    // Objects bound in the scene's container end with the scene; those of the app stay.
    game.Step(0.02);
    Ref<TestHelper> helper = Wiring::Of(book).Get<TestHelper>();
    world.ReplaceScene("");
    game.Step(0.02);
    EXPECT_FALSE(helper);
    EXPECT_TRUE(lasting);
}

TEST(WiringTest, AnObjectFindsItsPlaceAndNeighboursWhileItIsCreated) {
    Loop game{Workers::Mode::Repeatable};
    PageModel model{"page"};
    Container services;
    services.Bind<PageModel>().To(model);
    SceneObject& house = game.GetWorld().Scene().AddChild("house");
    house.Add<TestPageTitle>();
    Template pattern(Json::Parse(R"({"Components": [{"Type": "TestGuest"}],
        "Children": [{"Name": "hat", "Components": [{"Type": "TestPageTitle"}]}]})"));
    EXPECT_EQ(pattern.Instantiate(house, services).Get<TestGuest>()->Seen, "page above page page page");

    // An object may also become active first, and be wired later. Until then, its titles are empty.
    SceneObject& window = house.Adopt(CopyOf(pattern.Pattern()));
    EXPECT_EQ(window.Get<TestGuest>()->Seen, "   ");
    WireAll(window, services);
    EXPECT_EQ(window.Get<TestGuest>()->Seen, "page above");
    EXPECT_EQ(window.Get<TestPageTitle>()->Text, "page");
}

TEST(WiringTest, AContainerCanBeUsedBeforeItsObjectsAreWired) {
    Loop game{Workers::Mode::Repeatable};
    Container services;
    services.Bind<World>().To(game.GetWorld());
    Template house(
        Json::Parse(R"({"Components": [{"Type": "TestHost"}], "Children": [)" + std::string(Book) + "]}"));
    SceneObject& made = house.Instantiate(game.GetWorld().Scene(), services);
    EXPECT_EQ(made.Get<TestHost>()->Seen, "First First");
    for (const char* path : {"Book/First/Title", "Book/First/Title/Note"}) {
        auto* title = made.Find(path)->Get<TestPageTitle>();
        EXPECT_EQ(title->Text + std::to_string(title->TimesWired), "First1");
    }
}

TEST(WiringTest, ASceneThatCannotBeWiredLeavesAnEmptyOne) {
    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "wiring";
    std::filesystem::create_directories(folder / "scenes");
    std::ofstream(folder / "scenes" / "Torn.json")
        << R"({"Name": "Torn", "Components": [{"Type": "TestSceneInstaller"}, {"Type": "TestNeedsPage"}]})";
    Assets content(folder);
    Loop game{Workers::Mode::Repeatable};
    World& world = game.GetWorld();
    Container appServices;
    appServices.Bind<World>().To(world);

    EXPECT_THROW(OpenScene(world, appServices, "Torn"), InjectError);
    EXPECT_EQ(world.Scene().ChildCount(), 0u);
    EXPECT_EQ(world.Scene().Get<Wiring>(), nullptr);
    game.Step(0.02);
}
