/*
 * Checks how several tokens share one pointer: the target set first stays current unless a later
 * one is set as interrupting.
 */
#include "game/level/hints/TargetPointerModel.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(TargetPointerModel, ShowsTheFirstTargetUnlessALaterOneInterrupts) {
    TargetPointerModel pointer;
    SceneObject first, second, third;
    auto currentTarget = [&] { return pointer.CurrentTarget.Value().Get(); };
    TargetPointerModel::ControlToken firstToken = pointer.GetControl();
    {
        TargetPointerModel::ControlToken secondToken = pointer.GetControl();
        firstToken.SetTarget(first, false);
        secondToken.SetTarget(second, false);
        EXPECT_EQ(currentTarget(), &first);
        secondToken.SetTarget(third, true);
        EXPECT_EQ(currentTarget(), &third);
    }
    // Leaving the scope destroyed `secondToken` and withdrew its target, while `firstToken` still
    // holds `first`.
    EXPECT_EQ(currentTarget(), &first);
    firstToken.ReleaseTarget(second);
    firstToken.ReleaseTarget(first);
    EXPECT_EQ(currentTarget(), nullptr);
}
