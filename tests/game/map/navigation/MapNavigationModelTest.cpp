#include "game/map/navigation/MapNavigationModel.h"

#include <gtest/gtest.h>

using namespace Quarro;

// While navigation is blocked, only forced requests move the camera. The last request is remembered, and can
// be repeated afterwards.
TEST(MapNavigationModelTest, BlocksHoldTheViewUntilTheLastOneEnds) {
    MapNavigationModel model;
    model.SelectInterestingCell.Execute({{1, 1}});
    Subscription one = model.GetNavigationBlock(), other = model.GetNavigationBlock();
    one.Dispose();
    // Has no effect, since this block has already ended.
    one.Dispose();
    EXPECT_FALSE(model.IsNavigationEnabled.Value());
    EXPECT_FALSE(model.SelectNextObject.CanExecute().Value());

    model.SelectInterestingCell.Execute({{2, 2}, true});
    model.SelectInterestingCell.Execute({{3, 3}});
    EXPECT_EQ(model.InterestingCell.Value(), Vector2Int(2, 2));
    EXPECT_EQ(model.InterestingCellBuffer.Value(), Vector2Int(3, 3));

    other.Dispose();
    EXPECT_TRUE(model.SelectNextObject.CanExecute().Value());
    model.ReclickInterestingCell.Execute();
    EXPECT_EQ(model.InterestingCell.Value(), Vector2Int(3, 3));
}
