#include "engine/data/Assets.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/MechanicsItem.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/spikes/SpikesMechanicsObjects.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct SpikesTest : testing::Test {
    Assets Content{"assets"};
    App Game;
    Container Services;
    MechanicsContextModel Context;

    SpikesTest() { Services.Bind<MechanicsContextModel>().To(Context); }
    PeriodicSpikesMechanicsObject& Add(const char* show, const char* hide, const char* start) {
        auto spikesTemplate = Assets::Current().Load<Template>("objects/spikes/TimedSpikes");
        auto& spikes = spikesTemplate->Instantiate(Game.GetLoop().GetWorld().Scene(), Services)
                           .Need<PeriodicSpikesMechanicsObject>();
        BasicObjectData data;
        auto& parameters = data.Parameters.emplace();
        parameters.Add("Show Duration", show);
        parameters.Add("Hide Duration", hide);
        parameters.Add("Start Time", start);
        spikes.Configure(Assets::Current().Load<MechanicsItem>("items/mechanics/TimedSpikes"), data,
                         std::make_shared<MechanicsVisualItem>());
        spikes.StartSimulation();
        return spikes;
    }
    void Run(double seconds) {
        // Each frame is slightly longer than a fixed step, so it always includes one.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

}  // namespace

// The spikes are out for 3 seconds, then in for 2. In the first second, only their tips are out, which hurt
// nobody. The test starts 4 seconds into the cycle.
TEST_F(SpikesTest, HurtOnlyWhileTheyAreOut) {
    auto& spikes = Add("3", "2", "4");
    for (auto [wait, hurts] :
         {std::pair(1.9, false), {0.2, true}, {1.8, true}, {0.3, false}, {2.7, false}, {0.2, true}}) {
        Run(wait);
        EXPECT_EQ(spikes.Collider->IsEnabled(), hurts);
    }
    EXPECT_NEAR(spikes.Object().Find("Ground/View")->LocalScale().Y, 1, 0.01f);
}

TEST_F(SpikesTest, StayAsTheyAreWithoutACycle) {
    auto& spikes = Add("0", "0", "3");
    Run(1);
    EXPECT_FALSE(spikes.Collider->IsEnabled());
}
