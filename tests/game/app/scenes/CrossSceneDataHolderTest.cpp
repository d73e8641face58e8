#include "engine/flow/Clocks.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/StageItem.h"

#include <gtest/gtest.h>

using namespace Quarro;
using namespace Quarro::Scenes::Model;

TEST(CrossSceneDataHolderTest, StoresASwappedLevelBeforeListenersAreNotified) {
    CrossSceneDataHolder holder;
    auto level = std::make_shared<const LevelData>();
    bool isKnown = false;
    Subscription playing =
        holder.SwapLevelData.Subscribe([&](const auto& swapped) { isKnown = holder.LevelData == swapped; });
    holder.SwapLevelData.Next(level);
    EXPECT_TRUE(isKnown);
}

TEST(CrossSceneDataHolderTest, WaitsUntilAValueIsSet) {
    Clocks clocks;
    auto nextFrame = [&] {
        clocks.BeginFrame(0.01);
        clocks.ResumeDue();
    };
    CrossSceneDataHolder holder;
    CancellationSource cancelled;
    auto stage = GetStageAsync(holder);
    auto map = GetMapDataAsync(holder, cancelled.Token());
    nextFrame();
    EXPECT_FALSE(stage.IsDone());
    holder.Stage = std::make_shared<const StageItem>();
    cancelled.Cancel();
    nextFrame();
    ASSERT_TRUE(stage.IsDone() && map.IsDone());
    EXPECT_EQ(stage.operator co_await().await_resume(), holder.Stage);
    EXPECT_EQ(map.operator co_await().await_resume(), nullptr);
    EXPECT_TRUE(GetStageAsync(holder).IsDone());
}
