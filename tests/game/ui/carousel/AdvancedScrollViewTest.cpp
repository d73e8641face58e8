/*
 * Drives a carousel of five items by commands and by a simulated finger, and checks where it comes
 * to rest. `CreateCarousel` builds it from a template and runs a few frames, so the tests begin
 * with loaded views and a selected item. After each command or drag, the tests run enough frames
 * for the movement to end before they read the position. One test covers a carousel with ends, the
 * other one that wraps around.
 */
#include "engine/data/Json.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "game/ui/carousel/AdvancedScrollView.h"

#include <gmock/gmock.h>

using namespace Quarro;

namespace {

class TestView : public ComponentOf<TestView> {};
// Supplies fixed items and empty views, and records the order in which the views are requested.
class TestCarousel : public ComponentOf<TestCarousel, HorizontalScrollView<int, TestView>> {
public:
    std::vector<int> LoadedIndices;

protected:
    // Each item is ten times its index, so a test that mixes up items and indices fails.
    std::vector<int> GetItems() override { return {0, 10, 20, 30, 40}; }
    int CalculateInitialIndexInternal() override { return 2; }
    // Awaits nothing, so the view is ready as soon as it is requested.
    Task<Ref<TestView>> LoadAndBindView(int index) override {
        LoadedIndices.push_back(index);
        co_return GetViewParent(index).Add<TestView>();
    }
};
// Lets the template below create the carousel by its type name.
REGISTER_COMPONENT(TestCarousel);

struct AdvancedScrollViewTest : testing::Test {
    TestCarousel& CreateCarousel(bool canWrap) {
        Template canvasTemplate(
            Json::Parse(std::string(R"({"Components": [{"Type": "Canvas"}], "Children": [{"Components": [
            {"Type": "UiRect", "SizeDelta": [1200, 600]}, {"Type": "UiImage"},
            {"Type": "TestCarousel", "Spacing": 400, "CanWrapAround": )") +
                        (canWrap ? "true" : "false") + "}]}]}"));
        auto& carousel =
            *canvasTemplate.Instantiate(Game.GetWorld().Scene(), Services).GetBelow<TestCarousel>();
        carousel.InitScrollView();
        RunFrames(5);
        return carousel;
    }
    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            Game.Step(0.02);
            // Comes after the step, so that the step still sees the input of this frame.
            Input.EndFrame(0.02f);
        }
    }
    // Drags the carousel by `items` within `frames` frames, then lifts the finger.
    void Drag(float items, int frames) {
        Input.PressFinger(1, {640, 360});
        RunFrames(1);
        for (int i = 1; i <= frames; ++i) {
            // Items are 400 apart, so `Drag(1, 40)` moves the finger left by 10 per frame, from
            // 640 to 240. Moving left leads to higher indices.
            Input.MoveFinger(1,
                             {640 - items * 400 * static_cast<float>(i) / static_cast<float>(frames), 360});
            RunFrames(1);
        }
        Input.LiftFinger(1);
        RunFrames(1);
    }

    Window Screen{Window::Kind::None, {}};
    Loop Game{Workers::Mode::Repeatable};
    // Refers into `Game`, so it has to be declared after it.
    InputState& Input = Game.GetWorld().System<InputState>();
    Container Services;
};

}  // namespace

TEST_F(AdvancedScrollViewTest, RestsOnWholeItemsAndStaysWithinItsEnds) {
    TestCarousel& carousel = CreateCarousel(false);
    // Loading starts at the initial item and goes outwards, the next item before the previous one.
    EXPECT_THAT(carousel.LoadedIndices, testing::ElementsAre(2, 3, 1, 4, 0));
    EXPECT_EQ(*carousel.SelectedItem().Value(), 20);
    EXPECT_TRUE(carousel.SelectedView().Value());

    EXPECT_TRUE(carousel.ShowNext.Execute());
    RunFrames(8);
    // Between two items, none is selected.
    EXPECT_EQ(carousel.SelectedIndex().Value(), -1);
    RunFrames(60);
    EXPECT_EQ(carousel.SelectedIndex().Value(), 3);
    // After a slow drag by less than half an item, the carousel goes back.
    Drag(-0.35f, 60);
    // The carousel is still off its item after the drag, so the command is refused. Otherwise it
    // would end at 4 below.
    EXPECT_FALSE(carousel.ShowNext.Execute());
    RunFrames(100);
    EXPECT_EQ(carousel.SelectedIndex().Value(), 3);
    // The carousel can be dragged beyond its last item, which is at 4, but only by 0.3 items.
    Drag(2.5f, 10);
    // Without a limit, the drag would lead from 3 to 5.5. The extra 0.01 allows for rounding.
    EXPECT_LE(carousel.RawPosition().Value(), 4.31f);
    RunFrames(200);
    EXPECT_EQ(carousel.SelectedIndex().Value(), 4);
    carousel.ShowNext.Execute();
    RunFrames(100);
    EXPECT_EQ(carousel.SelectedIndex().Value(), 4);
}

TEST_F(AdvancedScrollViewTest, ACarouselCanWrapAround) {
    TestCarousel& carousel = CreateCarousel(true);
    // From the initial item 2, the three steps lead to 3, 4 and, around the end, 0.
    for (int i = 0; i < 3; ++i) {
        carousel.ShowNext.Execute();
        RunFrames(80);
    }
    EXPECT_EQ(carousel.SelectedIndex().Value(), 0);
    carousel.ShowPrev.Execute();
    RunFrames(80);
    EXPECT_EQ(carousel.SelectedIndex().Value(), 4);
    // The finger drags the carousel from 4 to 5. Once it has lifted, the carousel coasts on.
    Drag(1, 40);
    EXPECT_EQ(carousel.ControlMode().Value(), ControlModeEnum::Inertia);
    RunFrames(400);
    // The raw position isn't wrapped: three steps from 2 led to 5, `ShowPrev` back to 4, and the
    // drag to 5 again. Past 5.5, the nearest whole item is at least 6.
    EXPECT_GT(carousel.RawPosition().Value(), 5.5f);
    EXPECT_TRUE(carousel.IsLockedOnValue().Value());
}
