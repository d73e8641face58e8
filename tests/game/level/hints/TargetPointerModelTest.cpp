#include "game/level/hints/TargetPointerModel.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(TargetPointerModel, ShowsTheFirstTargetThatIsAskedFor) {
    TargetPointerModel pointer;
    SceneObject one, two, three;
    auto shown = [&] { return pointer.CurrentTarget.Value().Get(); };
    TargetPointerModel::ControlToken a = pointer.GetControl();
    {
        TargetPointerModel::ControlToken b = pointer.GetControl();
        a.SetTarget(one, false);
        b.SetTarget(two, false);
        EXPECT_EQ(shown(), &one);
        b.SetTarget(three, true);
        EXPECT_EQ(shown(), &three);
    }
    EXPECT_EQ(shown(), &one);
    a.ReleaseTarget(two);
    a.ReleaseTarget(one);
    EXPECT_EQ(shown(), nullptr);
}
