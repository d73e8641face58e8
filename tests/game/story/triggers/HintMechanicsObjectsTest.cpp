#include "engine/physics/BoxCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/input/InputModel.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/player/PlayerModel.h"
#include "game/story/triggers/HintMechanicsObjects.h"
#include "tests/game/mechanics/GardenVisual.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;
using testing::IsEmpty;
using Hint = ControlHintEnum;

namespace {

// Creates hints from the game's templates, and moves `PelkoBody`, a simple stand-in for Pelko, through their
// areas. A hint's area is one cell wide, with its middle at `x`. The target of a "HintTarget" is the next
// cell to the right.
struct HintsTest : testing::Test {
    HintsTest() {
        Services.Bind<MechanicsContextModel>().To(Context);
        Services.Bind<TutorialModel>().To(Tutorials);
        Services.Bind<HintModel>().To(Hints);
        Services.Bind<PlayerModel>().To(Pelko);
        PelkoBody.Add<Rigidbody>().SetKinematic(true);
        PelkoBody.Add<BoxCollider>().SetSize({0.5f, 0.5f});
        Agent = CInteractiveAgent::GetOrCreate(PelkoBody);
        Agent->AddTo(Owner);
        Pelko.State.Set(PlayerStateEnum::Idle);
        MoveTo(50);
    }
    ~HintsTest() override { Game.GetLoop().GetWorld().StartEmptyScene(""); }
    // Set `hidesOutside` only for hints that have the parameter "Hide Outside".
    HintMechanicsObject& Add(const std::string& kind, float x, Hint controlHint = Hint::None,
                             bool hidesOutside = false) {
        auto item = Content.Load<MechanicsItem>("items/mechanics/" + kind);
        auto& hint = Content.Load<Template>("objects/story/" + kind)
                         ->Instantiate(Scene, Services)
                         .Need<HintMechanicsObject>();
        BasicObjectData data{.GridPosition = {x, 0}};
        auto& parameters = data.Parameters.emplace();
        if (controlHint != Hint::None) parameters.Add("Hint", std::to_string(static_cast<int>(controlHint)));
        if (hidesOutside) parameters.Add("Hide Outside", "True");
        hint.Configure(item, data, GardenVisual(*item));
        hint.StartSimulation();
        return hint;
    }
    // Moves Pelko, and returns the hints that are then shown.
    std::vector<Hint> MoveTo(float x) {
        PelkoBody.SetPosition({x, 0});
        for (int i = 0; i < 10; ++i) Game.GetLoop().Step(0.02);
        return ShownHints();
    }
    std::vector<Hint> ShownHints() const {
        return {Hints.ActiveControlHints.begin(), Hints.ActiveControlHints.end()};
    }

    Assets Content{"assets"};
    App Game{Workers::Mode::Repeatable};
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    Container Services;
    MechanicsContextModel Context;
    TutorialModel Tutorials;
    HintModel Hints;
    InputModel Input;
    PlayerModel Pelko{Input};
    SceneObject& PelkoBody = Scene.AddChild("PelkoBody");
    Held<CInteractiveAgent> Agent;
    Disposables Owner;
};

}  // namespace

// Hints stay until Pelko reaches their target. Those with "Hide Outside" are only shown while he is in their
// area.
TEST_F(HintsTest, StayUntilPelkoReachesTheirTarget) {
    Add("HintTarget", 0, Hint::Run, true);
    Add("HintTarget", 10, Hint::Jump);
    EXPECT_THAT(MoveTo(0), ElementsAre(Hint::Run));
    EXPECT_THAT(MoveTo(5), IsEmpty());
    EXPECT_THAT(MoveTo(0), ElementsAre(Hint::Run));
    EXPECT_THAT(MoveTo(1), IsEmpty());
    EXPECT_THAT(MoveTo(10), ElementsAre(Hint::Jump));
    EXPECT_THAT(MoveTo(5), ElementsAre(Hint::Jump));
    EXPECT_THAT(MoveTo(11), IsEmpty());
    EXPECT_THAT(MoveTo(10), IsEmpty());
}

// Once a switch is used, the hint that explains switches isn't shown again. The hint for digging still comes
// back when Pelko returns to its area.
TEST_F(HintsTest, OnlyUnlearnedHintsComeAgain) {
    Add("HintInteraction", 0);
    Add("HintTarget", 0, Hint::Dig, true);
    EXPECT_THAT(MoveTo(0), ElementsAre(Hint::Interaction));
    // The 2 is the colour of the switch. Any colour will do.
    Context.Publish<BinarySwitchEvent>(Ref<MechanicsSceneObject>(), 2, true);
    EXPECT_THAT(ShownHints(), ElementsAre(Hint::Dig));
    EXPECT_THAT(MoveTo(5), IsEmpty());
    EXPECT_THAT(MoveTo(0), ElementsAre(Hint::Dig));
}

// Each hint waits until the previous one is over. A destroyed hint doesn't hold up the others.
TEST_F(HintsTest, AppearOneAfterTheOther) {
    Add("HintInteraction", 0);
    HintMechanicsObject& destroyedHint = Add("HintTarget", 0, Hint::Jump);
    Add("HintTarget", 0, Hint::Dig);
    EXPECT_THAT(MoveTo(0), ElementsAre(Hint::Interaction));
    destroyedHint.Object().DestroyNow();
    Context.Publish<BinarySwitchEvent>(Ref<MechanicsSceneObject>(), 2, true);
    EXPECT_THAT(ShownHints(), ElementsAre(Hint::Dig));
}
