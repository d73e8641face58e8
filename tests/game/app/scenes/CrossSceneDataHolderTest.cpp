/*
 * Checks that swapped level data is stored before outside listeners hear of it, and that the
 * waiting functions end with a value or on cancellation.
 */
#include "engine/flow/Clocks.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/StageItem.h"

#include <gtest/gtest.h>

using namespace Quarro;
using namespace Quarro::Scenes::Model;

TEST(CrossSceneDataHolderTest, StoresASwappedLevelBeforeListenersAreNotified) {
    CrossSceneDataHolder holder;
    auto level = std::make_shared<const LevelData>();
    bool isStored = false;
    Subscription subscription = holder.SwapLevelData.Subscribe(
        [&](const auto& newLevel) { isStored = holder.LevelData == newLevel; });
    holder.SwapLevelData.Next(level);
    EXPECT_TRUE(isStored);
}

TEST(CrossSceneDataHolderTest, WaitsUntilAValueIsSet) {
    Clocks clocks;
    auto nextFrame = [&] {
        clocks.BeginFrame(0.01);
        clocks.ResumeDueWaits();
    };
    CrossSceneDataHolder holder;
    CancellationSource cancellation;
    auto stage = GetStageAsync(holder);
    auto map = GetMapDataAsync(holder, cancellation.Token());
    nextFrame();
    EXPECT_FALSE(stage.IsDone());
    holder.Stage = std::make_shared<const StageItem>();
    // Only the map's wait has the token. In the same frame, the stage's wait ends because its
    // value is set.
    cancellation.Cancel();
    nextFrame();
    ASSERT_TRUE(stage.IsDone() && map.IsDone());
    EXPECT_EQ(stage.operator co_await().await_resume(), holder.Stage);
    EXPECT_EQ(map.operator co_await().await_resume(), nullptr);
    // The stage is set by now, so no further frame is needed.
    EXPECT_TRUE(GetStageAsync(holder).IsDone());
}
