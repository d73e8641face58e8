/*
 * Tests how doors react to switch events of their colour. Events are published on `Context` and
 * change `IsOpen` at once, while the leaf needs the game loop to slide to its new place. Levers
 * flip the door with each event; buttons and binary switches keep it out of its initial state as
 * long as one of them is on.
 */
#include "engine/data/Assets.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/MechanicsItem.h"
#include "game/content/tiles/CTile.h"
#include "game/level/hints/HintModel.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/switches/DoorMechanicsObject.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// `Add` creates a door from the game's assets. Doors at x = 0 have colour 2, all others colour 4.
// `FirstSender` and `SecondSender` are doors of colour 4 that stand in for switches, since each event needs a
// sender.
struct DoorTest : testing::Test {
    Assets Content{"assets"};
    App Game;
    Container Services;
    MechanicsContextModel Context;
    HintModel Hints;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    Ref<MechanicsSceneObject> FirstSender, SecondSender;

    DoorTest() {
        Services.Bind<MechanicsContextModel>().To(Context);
        Services.Bind<HintModel>().To(Hints);
        // The services must be bound before this, since `Add` hands them to the template. Being of
        // colour 4, the senders ignore the events of colours 1 and 2 in the tests.
        FirstSender = Add(0, "False", -5);
        SecondSender = Add(0, "False", -9);
    }
    DoorMechanicsObject& Add(int rotation, const std::string& openText, float x = 0) {
        auto item = Assets::Current().Load<MechanicsItem>("items/mechanics/Door");
        auto doorTemplate = Assets::Current().Load<Template>("objects/switches/Door");
        auto& door = doorTemplate->Instantiate(Scene, Services).Need<DoorMechanicsObject>();
        BasicObjectData data{.GridPosition = {x, 0}, .Rotation = rotation};
        auto& parameters = data.Parameters.emplace();
        parameters.Add("Index", x == 0 ? "2" : "4");
        parameters.Add("Open", openText);
        door.Configure(item, data, Assets::Current().Load<MechanicsVisualItem>("items/visuals/Door"));
        door.StartSimulation();
        // Gives the door five frames to take up its initial position before a test looks at it.
        Run(0.1);
        return door;
    }
    // The 0.001 makes up for rounding errors in `time`, which could otherwise add a frame.
    void Run(double seconds) {
        // Each frame is slightly longer than a fixed step, so it always includes one.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

}  // namespace

TEST_F(DoorTest, LeversOfItsColorOpenAndCloseIt) {
    for (int rotation : {0, 90}) {
        auto& door = Add(rotation, "False");
        // The door opens upwards. A rotation of 90 degrees is counterclockwise, so up becomes
        // left.
        const Vector2 openPosition = rotation == 0 ? Vector2(0, 1) : Vector2(-1, 0);
        // The second override is for the cell that the leaf moves into when the door opens.
        EXPECT_EQ(static_cast<Vector2>(door.GetTileOverrides()[1]->Cell()), openPosition);
        // An event of another colour must leave the door closed.
        Context.Publish<StatelessSwitchEvent>(FirstSender, 1);
        Run(1);
        EXPECT_LT(Distance(door.Leaf->Position(), {}), 0.02f);
        Context.Publish<StatelessSwitchEvent>(FirstSender, 2);
        Run(1);
        EXPECT_LT(Distance(door.Leaf->Position(), openPosition), 0.05f);
        // The leaf's collider is off while the door is open and on again once it has closed.
        EXPECT_FALSE(door.LeafColliders[0]->IsEnabled());
        Context.Publish<StatelessSwitchEvent>(FirstSender, 2);
        Run(1);
        EXPECT_LT(Distance(door.Leaf->Position(), {}), 0.05f);
        EXPECT_TRUE(door.LeafColliders[0]->IsEnabled());
        // Both doors would have colour 2 and stand in the same place, so the first goes before the
        // next is added.
        door.Object().DestroyNow();
    }
}

TEST_F(DoorTest, LeavesItsInitialStateWhileAnySwitchIsOn) {
    for (bool isOpen : {false, true}) {
        auto& door = Add(0, isOpen ? "True" : "False");
        EXPECT_EQ(door.IsOpen.Value(), isOpen);
        EXPECT_NEAR(door.Leaf->Position().Y, isOpen ? 1 : 0, 0.05f);
        Context.Publish<ButtonEvent>(FirstSender, 2, true);
        Context.Publish<BinarySwitchEvent>(SecondSender, 2, true);
        // The button is off again but the binary switch is still on, so the door must remain in
        // the opposite of its initial state.
        Context.Publish<ButtonEvent>(FirstSender, 2, false);
        EXPECT_EQ(door.IsOpen.Value(), !isOpen);
        Run(1);
        EXPECT_NEAR(door.Leaf->Position().Y, isOpen ? 0 : 1, 0.05f);
        Context.Publish<BinarySwitchEvent>(SecondSender, 2, false);
        // Nothing is on any more, so the door returns to its initial state, whether that was open
        // or closed.
        EXPECT_EQ(door.IsOpen.Value(), isOpen);
        door.Object().DestroyNow();
    }
}
