#include "engine/data/Assets.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/MechanicsItem.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/platforms/PeriodicPlatformMechanicsObject.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(PeriodicPlatformTest, BecomesSolidOrPassableASecondAfterItsAnimationStarts) {
    struct Case {
        // How far into its cycle the platform starts, in seconds. It is shown for 4 seconds, then hidden
        // for 4.
        const char* Start;
        // When the platform becomes passable and when it becomes solid, in seconds.
        double PassableAt, SolidAt;
    };
    for (const Case& one : {Case{"0", 5, 9}, Case{"3.5", 1.5, 5.5}, Case{"5", 8, 4}, Case{"8", 5, 9}}) {
        Assets content{"assets"};
        App game;
        Container services;
        MechanicsContextModel context;
        services.Bind<MechanicsContextModel>().To(context);
        auto platformTemplate = content.Load<Template>("objects/platforms/FadingPlatform");
        auto& platform = platformTemplate->Instantiate(game.GetLoop().GetWorld().Scene(), services)
                             .Need<PeriodicPlatformMechanicsObject>();
        BasicObjectData data;
        data.Parameters.emplace().Add("Start Time", one.Start);
        platform.Configure(content.Load<MechanicsItem>("items/mechanics/FadingPlatform"), data,
                           std::make_shared<MechanicsVisualItem>());
        platform.StartSimulation();
        double passableAt = 0, solidAt = 0;
        bool wasSolid = platform.Colliders[0]->IsEnabled();
        for (double seconds = 0; seconds < 9.3; seconds += 0.02) {
            // Each frame is slightly longer than a fixed step, so it always includes one.
            game.GetLoop().Step(0.0200001);
            const bool isSolid = platform.Colliders[0]->IsEnabled();
            if (std::exchange(wasSolid, isSolid) != isSolid) (isSolid ? solidAt : passableAt) = seconds;
        }
        EXPECT_NEAR(passableAt, one.PassableAt, 0.05) << one.Start;
        EXPECT_NEAR(solidAt, one.SolidAt, 0.05) << one.Start;
    }
}
