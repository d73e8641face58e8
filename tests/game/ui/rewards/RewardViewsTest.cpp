/*
 * Checks two reward views, a progress bar with stars and a collection of pieces, with the game
 * running and paused. `Make` builds a view from JSON in a scene with a canvas and runs a frame;
 * `Run` then lets time pass. Both tests set the time scale to 0 midway, after which the views
 * still have to reach their final state, but without the pulse. They also check that repeated
 * setup doesn't create more child objects than needed.
 */
#include "engine/data/Assets.h"
#include "engine/inject/Container.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "game/app/App.h"
#include "game/content/items/CollectableItem.h"
#include "game/level/rewards/CollectionView.h"
#include "game/ui/rewards/GradedProgressBar.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct RewardViewsTest : testing::Test {
    // `T` has to be a component of the outermost object in `json`. The scene owns the result, so
    // the reference is valid as long as the object is.
    template <class T>
    T& Make(const char* json) {
        SceneObject& scene = Game.GetLoop().GetWorld().Scene();
        if (!scene.Get<Canvas>()) scene.Add<Canvas>();
        auto& made = Template(Json::Parse(json)).Instantiate(scene, Services).Need<T>();
        Game.GetLoop().Step(0.02);
        return made;
    }
    void Run(double seconds) {
        // Repeated subtraction leaves a small rounding error. The limit of 0.001 keeps it from
        // adding a step, so `Run(0.5)` makes 25.
        for (; seconds > 0.001; seconds -= 0.02) Game.GetLoop().Step(0.02);
    }

    Assets Content{"assets"};
    App Game{Workers::Mode::Repeatable};
    Container Services;
};

// The anchors of "Fill" decide its width: the left one is fixed at 0, and the tests read the right
// one as the share filled. "Star" is copied for each star.
constexpr const char* BarJson = R"({"Components": [{"Type": "UiRect"},
    {"Type": "GradedProgressBar", "ProgressBarFill": "Fill", "GradeTemplate": "Star"}],
    "Children": [{"Name": "Fill", "Components": [{"Type": "UiRect", "AnchorMin": [0, 0]}]},
                 {"Name": "Star", "Components": [{"Type": "UiRect"},
                     {"Type": "Grade", "ActiveView": "On", "InactiveView": "Off"}],
                  "Children": [{"Name": "On", "Components": [{"Type": "UiRect"}]}, {"Name": "Off"}]}]})";

TEST_F(RewardViewsTest, TheBarFillsWhilePausedAndReportsItsStars) {
    GradedProgressBar& bar = Make<GradedProgressBar>(BarJson);
    UiRect& fill = *UiRect::Of(*bar.Object().Find("Fill"));
    std::vector<int> stars;
    Subscription subscription = bar.OnGradeReached.Subscribe([&](int star) { stars.push_back(star); });
    bar.Initialize();
    // A second call must not add the stars again.
    bar.Initialize();
    // The fill, the hidden template of the stars, and three stars.
    EXPECT_EQ(bar.Object().ChildCount(), 5u);
    // Without progress, a tenth of the bar is still filled.
    EXPECT_FLOAT_EQ(fill.AnchorMax().X, 0.1f);
    EXPECT_TRUE(fill.Object().IsActiveSelf());

    // The bar also fills during a pause.
    Game.GetLoop().Time().SetTimeScale(0);
    // With `false` the bar moves to its value over time; with `true` it jumps there. After 0.5
    // seconds it is on its way, after 1.1 seconds it has passed two stars.
    bar.SetProgress(0.7f, false);
    Run(0.5);
    EXPECT_GT(bar.ProgressBarValue(), 0.1f);
    EXPECT_LT(bar.ProgressBarValue(), 0.7f);
    Run(0.6);
    EXPECT_EQ(stars, (std::vector{0, 1}));
    // The first star has landed by now. It doesn't pulse while the game is paused.
    EXPECT_FLOAT_EQ(bar.Object().Child(2).Find("On")->LocalScale().X, 1);
    // Going back reports nothing, but it resets the stars, so the next rise reports them from 0
    // again.
    bar.SetProgress(0, true);
    EXPECT_EQ(stars.size(), 2u);
    // Progress above 1 fills the bar just to 1. The jump still reports each star, in order.
    bar.SetProgress(1.5f, true);
    EXPECT_EQ(stars, (std::vector{0, 1, 0, 1, 2}));
    EXPECT_FLOAT_EQ(fill.AnchorMax().X, 1);
}

TEST_F(RewardViewsTest, PieceViewsAreReusedAndRevealedWhilePaused) {
    CollectionView& view = Make<CollectionView>(R"({"Components": [{"Type": "UiRect"},
        {"Type": "CollectionView", "CollectionEntryTemplate": "Piece"}],
        "Children": [{"Name": "Piece", "Components": [{"Type": "UiRect"},
            {"Type": "CollectionEntry", "ActiveView": "On", "InactiveView": "Off", "Icon": "Icon"}],
          "Children": [{"Name": "On", "Components": [{"Type": "UiRect"}, {"Type": "UiImage"}]},
                       {"Name": "Off", "Components": [{"Type": "UiRect"}, {"Type": "UiImage"}]},
                       {"Name": "Icon", "Components": [{"Type": "UiRect"}, {"Type": "UiImage"}]}]}]})");
    auto gear = Content.Load<CollectableItem>("items/collectables/dog/Gear");
    // The flag marks pieces that are shown as found from the start; without it, a piece starts as
    // missing.
    view.Configure({{"a", gear, true}, {"b", gear}, {"c", gear}});
    // Configures the same view for another level, so the views of "a" and "b" now show "d" and
    // "e".
    view.Configure({{"d", gear, true}, {"e", gear}});
    // Child 0 is the hidden template, so piece 0 is child 1.
    auto isShown = [&](std::size_t piece, const char* part) {
        return view.Object().Child(piece + 1).Find(part)->IsActive();
    };
    // The hidden template, and three pieces. The second level has only two, so the third is hidden.
    EXPECT_EQ(view.Object().ChildCount(), 4u);
    EXPECT_TRUE(isShown(0, "On"));
    EXPECT_FALSE(isShown(1, "On"));
    // The third piece is hidden as a whole, so not even its "Off" part counts as active.
    EXPECT_FALSE(isShown(2, "Off"));
    // Pieces are revealed even while the game is paused, but don't pulse. "c" isn't in this level, so
    // revealing it does nothing.
    Game.GetLoop().Time().SetTimeScale(0);
    view.RevealObject("c");
    view.RevealObject("e");
    Run(1);
    EXPECT_FLOAT_EQ(view.Object().Child(2).Find("On")->LocalScale().X, 1);
    EXPECT_TRUE(isShown(1, "On"));
    EXPECT_FALSE(isShown(1, "Off"));
    // The third view showed "c" before. Revealing "c" must not bring it back.
    EXPECT_FALSE(isShown(2, "On"));
}

}  // namespace
