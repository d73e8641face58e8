/*
 * Builds a small world of JSON items in a temporary folder and checks what `SceneObjectFactory`
 * makes of them. The fixture binds the services, writes the items and their templates, and loads
 * the world; `Create` then asks the factory for an object by its item id. The tests go on to use
 * the created gateways, treasures and levers, with `Game.Step` moving time forward. Cutscenes are
 * replaced by ones that write to a log, so a test can tell which one was played.
 */
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Wiring.h"
#include "game/app/AppModel.h"
#include "game/content/objects/DecorationObject.h"
#include "game/content/tiles/CTile.h"
#include "game/level/LevelManagerModel.h"
#include "game/level/play/build/SceneObjectFactory.h"
#include "game/level/play/gateways/ExitObject.h"
#include "game/level/play/gateways/StartObject.h"
#include "game/level/rewards/CollectableContextModel.h"
#include "game/level/rewards/CollectableDropObject.h"
#include "game/level/rewards/DropState.h"
#include "game/level/rewards/IDropManager.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/story/ingame/IngameCutsceneManager.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Makes the protected side of a mechanics object reachable for a test: publishing through its
// context and reading whether it simulates.
class TestLever : public ComponentOf<TestLever, MechanicsSceneObject> {
public:
    void Pull() { Context().Publish<StatelessSwitchEvent>(*this, 3); }
    void Drop() { Context().Publish<FallEvent>(*this, Vector2(1, 2), 4.0f); }
    bool IsSimulating() const { return Contract().Simulating.Value(); }
};
// Lets the template of "Lever" name this class in its "Type" field.
REGISTER_COMPONENT(TestLever);

// A cutscene that logs its name and ends at once.
class LoggedCutscene : public IngameCutscene {
public:
    LoggedCutscene(std::string& log, std::string name, Callback onComplete = {})
        : IngameCutscene({}, std::move(onComplete)), _log(log), _name(std::move(name)) {}
    void BeginInternal() override {
        _log += _name + ";";
        // Ending inside the first call means that one step of the game is enough for a test to see
        // `onComplete` run.
        Stop();
    }

private:
    // Refers to the `Log` of the factory, which therefore has to outlive its cutscenes.
    std::string& _log;
    std::string _name;
};

// Logs the start and exit cutscenes and returns empty handles for the other kinds. Only the simple
// start passes on its `OnComplete`, which `ShowPlayer` needs to report that the player has
// entered.
class LoggedCutsceneFactory : public IngameCutsceneFactory {
public:
    std::string Log;

    using Cutscene = Held<IngameCutscene>;
    Cutscene CreateStartCutscene(StartConfig) override { return MakeHeld<LoggedCutscene>(Log, "start"); }
    Cutscene CreateSimpleStartCutscene(SimpleStartConfig config) override {
        return MakeHeld<LoggedCutscene>(Log, "simple start", config.OnComplete);
    }
    Cutscene CreateExitCutscene(ExitConfig) override { return MakeHeld<LoggedCutscene>(Log, "exit"); }
    Cutscene CreateSimpleExitCutscene(SimpleExitConfig) override {
        return MakeHeld<LoggedCutscene>(Log, "simple exit");
    }
    Cutscene CreateRunCutscene(RunConfig) override { return {}; }
    Cutscene CreateEmotionCutscene(EmoConfig) override { return {}; }
    Cutscene CreateCollectCutscene(CollectConfig) override { return {}; }
    Cutscene CreateCustomCutscene(CustomCutsceneConfig) override { return {}; }
};

// Ignores everything that Pelko picks up.
struct IdleDropManager : IDropManager {
    void Collect(CollectableDropObject&, Rigidbody*, AudioDirectorModel*) override {}
};

struct SceneObjectFactoryTest : testing::Test {
    TestFolder Folder;
    Assets Content{Folder / ""};
    Loop Game{Workers::Mode::Repeatable};
    Container Services;
    // Initialized from `Game`, so it must stay declared after it.
    SceneObject& Scene = Game.GetWorld().Scene();
    DropState Drops;
    std::shared_ptr<WorldItem> World;
    Disposables Owner;

    SceneObjectFactoryTest() {
        Services.Bind<Engine::World>().To(Game.GetWorld());
        Services.Bind<AppModel>();
        Services.Bind<LevelManagerModel>();
        // Bound as the interface, yet still found under its own class, which `Log()` relies on.
        Services.Bind<LoggedCutsceneFactory>().As<IngameCutsceneFactory>();
        Services.Bind<IngameCutsceneManager>();
        Services.Bind<MechanicsContextModel>();
        Services.Bind<IdleDropManager>().As<IDropManager>();
        Services.Bind<CollectableContextModel>();
        Services.Bind<SceneObjectFactory>();
        Scene.Add<Wiring>();
        WireAll(Scene, Services);

        AddItem("gateways/Start", R"("type": "StartItem", "Height": 3)", R"({"Type": "StartObject"})");
        // The exit has two zones. "." refers to the exit's own object, whose zone opens the exit,
        // and "Near" to the child, whose zone only triggers the sound and may be used repeatedly.
        AddItem("gateways/Exit", R"("type": "ExitItem")",
                R"({"Type": "BoxCollider"}, {"Type": "InteractiveZone"}, {"Type": "AudioDirector"},
                   {"Type": "ExitObject", "InteractiveZone": ".", "AudioTrigger": "Near",
                    "AudioDirector": "."})",
                R"({"Name": "Near", "Components": [{"Type": "BoxCollider"},
                    {"Type": "InteractiveZone", "RepeatPolicy": "Multiple"}]})");
        AddItem("decorations/Bush", "", R"({"Type": "DecorationObject"})");
        AddItem("decorations/Start", "", R"({"Type": "DecorationObject"})");
        // Its template has no components at all, which makes creating it fail.
        AddItem("decorations/Bare", "", "");
        AddItem("visuals/Lever", "", R"({"Type": "TestLever"})");
        const std::string treasureComponents = R"({"Type": "BoxCollider"}, {"Type": "InteractiveZone"},
            {"Type": "CollectableDropObject", "Trigger": "."})";
        AddItem("collectables/Gold", "", treasureComponents);
        AddItem("collectables/Key", R"("RecollectPolicy": "OncePerItem")", treasureComponents);
        // Unlike the other items, this one names no template. The "Mechanics" list of the world
        // pairs it with "items/visuals/Lever", which does.
        Folder.Write("items/mechanics/Lever.json",
                     R"({"type": "ToggleSwitchMechanicsItem", "ResourceId": "Lever"})");
        Folder.Write("items/collections/All.json",
                     R"({"Elements": ["items/collectables/Gold", "items/collectables/Key"]})");
        Folder.Write("worlds/tiles/Soil.json", "{}");
        // Items reach the world in three ways: gateways and decorations by the folder that serves
        // as their label, treasures through a collection that lists them, and mechanics in pairs
        // of item and asset. A new treasure must therefore be added to "All.json" as well.
        Folder.Write("worlds/World.json", R"({"GatewaysLabel": "items/gateways",
            "DecorationsLabel": "items/decorations", "Collections": ["items/collections/All"],
            "Mechanics": [{"Mechanics": "items/mechanics/Lever", "Asset": "items/visuals/Lever"}],
            "TileGraphicsSets": [{"Type": 1, "Asset": "worlds/tiles/Soil"}]})");
        World = Content.Load<WorldItem>("worlds/World");
        // Takes the result without waiting, so the loading must already be complete here. No step
        // of the game runs in between.
        World->Load(Game.GetWorld()).operator co_await().await_resume();
    }
    // Adds an item and its template. The item's id is the last part of `path`.
    void AddItem(const std::string& path, const std::string& fields, const std::string& components,
                 const std::string& children = {}) {
        // Cuts after the first slash, so `path` should contain exactly one: "gateways/Start" gives
        // "Start".
        std::string name = path.substr(path.find('/') + 1);
        // The comma is written only if there are other fields, since JSON allows no leading one.
        // "decorations/Bush" becomes `{"ResourceId": "Bush", "TemplateRef":
        // "objects/decorations/Bush"}`.
        Folder.Write("items/" + path + ".json", "{" + fields + (fields.empty() ? "" : ", ") +
                                                    R"("ResourceId": ")" + name +
                                                    R"(", "TemplateRef": "objects/)" + path + "\"}");
        Folder.Write("objects/" + path + ".json",
                     R"({"Components": [)" + components + R"(], "Children": [)" + children + "]}");
    }
    SceneObjectFactory::Spawned Create(const std::string& itemId, const std::string& objectId = {}) {
        auto task = Services.Get<SceneObjectFactory>().Create(
            {.Id = objectId, .ItemId = itemId, .GridPosition = {4, 2}}, {*World, Drops, Scene});
        // Also rethrows what went wrong inside the task, which is how the error about "Bare"
        // reaches its test.
        return task.operator co_await().await_resume();
    }
    template <class T>
    T& CreateAs(const std::string& itemId) {
        // A cast to a reference throws if the object has another type, so a test stops here
        // instead of going on with a null pointer.
        return dynamic_cast<T&>(*Create(itemId).Object);
    }
    std::string& Log() { return Services.Get<LoggedCutsceneFactory>().Log; }
};

}  // namespace

TEST_F(SceneObjectFactoryTest, CreatesEveryKindOfItemById) {
    // There is a decoration with the id "Start" too, but gateways come first.
    EXPECT_TRUE(dynamic_cast<StartObject*>(Create("Start").Object));
    EXPECT_TRUE(dynamic_cast<DecorationObject*>(Create("Bush").Object));
    EXPECT_TRUE(dynamic_cast<CollectableDropObject*>(Create("Gold").Object));
    TestLever& lever = CreateAs<TestLever>("Lever");
    EXPECT_EQ(lever.Item().ResourceId, "Lever");
    EXPECT_EQ(lever.Object().Position().XY(), Vector2(4, 2));
    // An unknown id is an ordinary result, whereas a known item with an unsuitable template
    // throws.
    EXPECT_EQ(Create("Nothing").Result, SpawnResult::NotFound);
    try {
        Create("Bare");
        ADD_FAILURE();
    } catch (const std::exception& error) {
        EXPECT_STREQ(error.what(), "the template of Bare has no DecorationObject");
    }
}

TEST_F(SceneObjectFactoryTest, CollectedItemsReturnOnlyIfTheirPolicyAllowsIt) {
    // Records object "1" as collected gold and object "2" as a collected key. Gold is tracked by
    // object, so "5" may still appear. The key's policy is "OncePerItem", so "5" is ignored
    // although only "2" was collected.
    Drops.Objects.Set("1", {"1", World->GetCollectable("Gold"), true});
    Drops.Objects.Set("2", {"2", World->GetCollectable("Key"), true});
    EXPECT_EQ(Create("Gold", "1").Result, SpawnResult::Ignored);
    EXPECT_EQ(Create("Gold", "5").Result, SpawnResult::Ok);
    EXPECT_EQ(Create("Key", "5").Result, SpawnResult::Ignored);
}

TEST_F(SceneObjectFactoryTest, TheStartKeepsItsColumnFreeAndLetsThePlayerIn) {
    StartObject& start = CreateAs<StartObject>("Start");
    std::string cells, emptied;
    for (const ObjectCell& cell : start.Cells().Value()) cells += cell.ToString();
    // The item's height of 3 gives the base in row 2 and two occupied cells above it, in rows 3
    // and 4.
    EXPECT_EQ(cells, "(Base 4, 2)(Occupied 4, 3)(Occupied 4, 4)");

    Held<CTile> tile = MakeHeld<CTile>();
    tile->MakeEmptyCommand.Subscribe([&] { emptied += "x"; }).AddTo(Owner);
    // Each cell is answered with the same tile. The callback logs the row and the tile's command
    // logs an "x", so "2x3x4x" shows that every requested tile was emptied before the next was
    // requested.
    start.ProcessNeighbours([&](Vector2 cell) -> CTile& {
        emptied += std::to_string(static_cast<int>(cell.Y));
        return *tile;
    });
    EXPECT_EQ(emptied, "2x3x4x");

    bool hasEntered = false;
    start.ShowPlayer([&] { hasEntered = true; });
    Game.Step(0);
    EXPECT_TRUE(hasEntered);
    EXPECT_EQ(Log(), "simple start;");
}

TEST_F(SceneObjectFactoryTest, TheExitOpensWhenTheLevelStartsAndSoundsWhenPelkoIsNear) {
    ExitObject& exit = CreateAs<ExitObject>("Exit");
    Game.Step(0.02);
    // The zone refuses to be used until the simulation starts.
    EXPECT_FALSE(exit.InteractiveZone->Interact.Execute());
    exit.StartSimulation();
    EXPECT_TRUE(exit.InteractiveZone->Interact.Execute());
    Game.Step(0);
    EXPECT_EQ(Log(), "simple exit;");

    // The sound plays 0.3 seconds after its zone was last used.
    int sounds = 0;
    exit.AudioDirector->Model().Event.Subscribe([&] { ++sounds; }).AddTo(Owner);
    // Uses the zone every 0.04 seconds for 0.4 seconds in all. That is longer than the delay, but
    // each use starts the wait again, so nothing is heard until the zone is left alone.
    for (int frame = 0; frame < 10; ++frame) {
        exit.AudioTrigger->Interact.Execute();
        Game.Step(0.04);
    }
    EXPECT_EQ(sounds, 0);
    for (int frame = 0; frame < 10; ++frame) Game.Step(0.04);
    EXPECT_EQ(sounds, 1);

    // Walking past is enough to play the sound, since the dog uses its zone as soon as he enters. The zone is
    // then switched off until he leaves, so it never competes with other zones.
    SceneObject& dog = Scene.AddChild("Dog");
    dog.SetPosition({50, 0});
    // Kinematic, so that only the test moves the dog and gravity doesn't pull him out of the zone.
    dog.Add<Rigidbody>().SetKinematic(true);
    dog.Add<BoxCollider>();
    Held<CInteractiveAgent> agent = CInteractiveAgent::GetOrCreate(dog);
    agent->AddTo(Owner);
    exit.AudioTrigger->RepeatPolicy = InteractionRepeatPolicyEnum::Single;
    exit.InteractiveZone->IsInteractive.Set(false);
    // Each visit lasts 20 * 0.04 = 0.8 seconds, well beyond the delay, yet adds only one sound.
    // The second visit shows that leaving makes the zone usable again.
    for (int expectedSounds = 2; expectedSounds < 4; ++expectedSounds) {
        dog.SetPosition(exit.Object().Position());
        for (int frame = 0; frame < 20; ++frame) Game.Step(0.04);
        EXPECT_EQ(sounds, expectedSounds);
        EXPECT_EQ(agent->GetZone(), nullptr);
        dog.SetPosition({50, 0});
        for (int frame = 0; frame < 20; ++frame) Game.Step(0.04);
    }

    Ref<ExitObject> reference = exit;
    exit.RemoveFromScene();
    // Removal is completed by the next step, even one of no duration. Only then does the weak
    // reference become empty.
    Game.Step(0);
    EXPECT_FALSE(reference);
}

TEST_F(SceneObjectFactoryTest, MechanicsSendEventsThroughTheirContext) {
    TestLever& lever = CreateAs<TestLever>("Lever");
    lever.StartSimulation();
    EXPECT_TRUE(lever.IsSimulating());
    std::string eventLog;
    auto& context = Services.Get<MechanicsContextModel>();
    context.ObserveEvents<StatelessSwitchEvent>()
        .Subscribe([&](const auto& event) { eventLog += "switch " + std::to_string(event->Index) + ";"; })
        .AddTo(Owner);
    // Subscribing to an interface delivers the events that implement it: the fall at (1, 2) logs
    // "at 2", while the switch event has no position and is not logged here.
    context.ObserveEvents<ISpatialEvent>()
        .Subscribe([&](const auto& event) {
            eventLog += "at " + std::to_string(static_cast<int>(event->Position.Y)) + ";";
        })
        .AddTo(Owner);
    lever.Pull();
    lever.Drop();
    EXPECT_EQ(eventLog, "switch 3;at 2;");

    lever.RemoveFromScene();
    // Simulation ends at once, while the object itself is so far only marked for destruction and
    // can still be read.
    EXPECT_FALSE(lever.IsSimulating());
    EXPECT_TRUE(lever.Object().IsBeingDestroyed());
}
