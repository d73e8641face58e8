/*
 * Checks two helpers for animators that share one plan: one starts each of them at a different
 * point, the other deactivates an object whose animator enters a certain state. MakePlan builds
 * the plan from JSON, adds a looping clip in code and connects it.
 */
#include "engine/animation/Animator.h"
#include "engine/data/Describe.h"
#include "engine/scene/Loop.h"
#include "game/app/animation/AnimatorRandomizer.h"

#include <set>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

std::shared_ptr<AnimatorPlan> MakePlan() {
    auto plan = std::make_shared<AnimatorPlan>(FromJson<AnimatorPlan>(Json::Parse(R"({
        "Parameters": {"Hide": "Trigger"},
        "Layers": [{
            "States": [{"Name": "Sway"}, {"Name": "Hidden", "OnEnter": [{"type": "DisableOnStateEnter"}]}],
            "Transitions": [{"To": "Hidden", "Conditions": ["Hide"]}]
        }]})"),
                                                                      FieldContext(true)));
    auto clip = std::make_shared<Clip>();
    clip->Length = 1;
    clip->Loops = true;
    plan->Layers[0].States[0].Clip = clip;
    plan->Connect();
    return plan;
}

}  // namespace

TEST(AnimatorHelpers, StartAtRandomPointsAndDeactivateHiddenObjects) {
    Loop game(Workers::Mode::Repeatable);
    std::vector<Ref<Animator>> animators;
    auto plan = MakePlan();
    for (int i = 0; i < 4; ++i) {
        auto leaf = std::make_unique<SceneObject>("Leaf");
        leaf->Add<Animator>().Plan = plan;
        animators.push_back(game.GetWorld().Scene().Adopt(std::move(leaf)).Get<Animator>());
    }
    game.GetWorld().Scene().Add<Utils::Animation::AnimatorRandomizer>().Animators = animators;
    // A step of zero seconds lets the components start without moving the animations on, so
    // different positions can't come from elapsed time.
    game.Step(0);
    std::set<double> positions;
    for (const auto& animator : animators) positions.insert(animator->PositionInRounds());
    // A set drops duplicates, so four entries mean that no two leaves are in step.
    EXPECT_EQ(positions.size(), 4u);

    // The plan is shared, but the trigger belongs to one animator: the second leaf must stay
    // active.
    animators[0]->SetTrigger(AnimatorKey("Hide"));
    game.Step(0.1);
    EXPECT_FALSE(animators[0]->Object().IsActive());
    EXPECT_TRUE(animators[1]->Object().IsActive());
}
