/*
 * Plays clips on a figure made of a body and an ear, and checks their poses, pictures and
 * completion messages after each few frames. The fixture gives the figure two clips, one that
 * lifts the body and one that turns it, and switches blending off so that poses are exact.
 * `Completed` gathers the names of finished clips, which lets the tests compare their order as one
 * text. Tests that change the lag, the skins or the start clip call `OnCreated` again afterwards.
 */
#include "engine/animation/Figure.h"
#include "engine/data/Describe.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/Loop.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct FigureTest : testing::Test {
    Assets Content{"assets"};
    Loop Game{Workers::Mode::Repeatable};
    SceneObject& Hero = Game.GetWorld().Scene().AddChild("Hero");
    SceneObject& Body = Hero.AddChild("Body");
    SceneObject& Ear = Hero.AddChild("Ear");
    SpriteRenderer& BodyRenderer = Body.Add<SpriteRenderer>();
    SpriteRenderer& EarRenderer = Ear.Add<SpriteRenderer>();
    Figure& HeroFigure = Hero.Add<Figure>();
    std::string Completed;
    Disposables Subscriptions;

    static std::shared_ptr<Clip> MakeClip(const char* name, const char* json) {
        auto clip = std::make_shared<Clip>(FromJson<Clip>(Json::Parse(json), FieldContext(true)));
        clip->Name = name;
        return clip;
    }
    FigureTest() {
        HeroFigure.BlendSeconds = 0;
        // "Up" holds the body at height 2 for half a second. "Turn" turns it evenly by 90 degrees
        // in one second and changes its picture halfway, but has no track for the height.
        HeroFigure.Clips = {
            MakeClip(
                "Up",
                R"({"Length": 0.5, "Tracks": {"Body": {"Position.Y": [[0, 2]]}, "Ear": {"Rotation": [[0, 90]]}}})"),
            MakeClip("Turn",
                     R"({"Length": 1, "Tracks": {"Body": {"Rotation": [[0, 0, 90, 90], [1, 90, 90, 90]],
                "Sprite": [[0, "art/pelko/PelkoEar"], [0.5, "art/pelko/PelkoTail"]]}}})")};
        Subscriptions.Add(
            HeroFigure.Completed.Subscribe([this](const Clip* clip) { Completed += clip->Name + "."; }));
    }
    void RunFrame(double seconds = 0.25) { Game.Step(seconds); }
    float Height() const { return Body.LocalPosition().Y; }
};

}  // namespace

TEST_F(FigureTest, PlaysOneClipAfterTheOther) {
    HeroFigure.Play(0, "Up");
    // "Turn" waits for half a second after "Up" has ended. "Up" ends at 0.5 s, so "Turn" starts at
    // 1 s, in the fourth frame.
    HeroFigure.Queue(0, "Turn", false, 0.5f);
    HeroFigure.Queue(0, "Up", true);
    RunFrame();
    EXPECT_EQ(Height(), 2);
    RunFrame();
    EXPECT_EQ(Completed, "Up.");
    // The last pose stays until the next clip comes.
    RunFrame();
    EXPECT_EQ(Height(), 2);
    RunFrame();
    EXPECT_EQ(HeroFigure.CurrentClip(0)->Name, "Turn");
    RunFrame();
    EXPECT_EQ(Height(), 0);
    // A quarter of the way to 90 degrees. The height is back at 0 because "Turn" doesn't set it.
    EXPECT_EQ(Body.LocalRotation(), 22.5f);
    // These frames lead from 1.25 s to 3.25 s. "Turn" ends at 2 s, and the looping "Up" reports
    // the end of each round, at 2.5 s and 3 s.
    for (int i = 0; i < 8; ++i) RunFrame();
    EXPECT_EQ(Completed, "Up.Turn.Up.Up.");
    HeroFigure.Clear(0);
    RunFrame();
    EXPECT_EQ(Height(), 0);
    EXPECT_EQ(HeroFigure.CurrentClip(0), nullptr);
}

TEST_F(FigureTest, ListenersCanStartAClipWhenOneEnds) {
    Subscriptions.Add(HeroFigure.Completed.Subscribe([this](const Clip* clip) {
        // Without this check, the end of "Turn" would start "Turn" again, and the queued "Up"
        // would never get its turn.
        if (clip->Name != "Up") return;
        HeroFigure.Play(0, "Turn");
        HeroFigure.Queue(0, "Up");
    }));
    HeroFigure.Play(0, "Up");
    for (int i = 0; i < 2; ++i) RunFrame();
    EXPECT_EQ(HeroFigure.CurrentClip(0)->Name, "Turn");
    for (int i = 0; i < 4; ++i) RunFrame();
    EXPECT_EQ(HeroFigure.CurrentClip(0)->Name, "Up");
    EXPECT_EQ(Completed, "Up.Turn.");
}

TEST_F(FigureTest, StartsWithoutBlendingAfterItWasHidden) {
    HeroFigure.BlendSeconds = 0.2f;
    HeroFigure.Play(0, "Up");
    RunFrame();
    EXPECT_EQ(Height(), 2);
    Hero.SetActive(false);
    Hero.SetActive(true);
    HeroFigure.Play(0, "Turn");
    RunFrame(0.01);
    // If the figure still blended, the body would be close to height 2 after 0.01 s.
    EXPECT_EQ(Height(), 0);
}

TEST_F(FigureTest, LaterTracksOverrideEarlierOnes) {
    // The higher track is started first, so the result must depend on the track's number and not
    // on the order of the calls.
    HeroFigure.Play(1, "Up", true);
    HeroFigure.Play(0, "Turn");
    RunFrame();
    RunFrame();
    EXPECT_EQ(Height(), 2);
    // Half of the turn is done after 0.5 s, which is also when the second picture appears.
    EXPECT_EQ(Body.LocalRotation(), 45);
    EXPECT_EQ(BodyRenderer.Sprite, Content.Load<Sprite>("art/pelko/PelkoTail"));
}

// The pose never jumps, even if a new clip starts in the middle of a blend. The parts in `LagSeconds` lag
// behind.
TEST_F(FigureTest, BlendsFromClipToClip) {
    BodyRenderer.Sprite = Content.Load<Sprite>("art/pelko/PelkoBody");
    HeroFigure.LagSeconds = {{"Ear", 0.1f}};
    HeroFigure.BlendSeconds = 0.2f;
    HeroFigure.OnCreated();
    RunFrame(0.01);
    HeroFigure.Play(0, "Up");
    RunFrame(0.1);
    // Half of the blend is over, so the body is halfway to height 2.
    EXPECT_NEAR(Height(), 1, 0.01f);
    // The ear's lag of 0.1 s is split: it starts 0.05 s late, and its blend takes 0.05 s longer. So after
    // 0.1 s, it is a fifth of the way through, which easing makes about a tenth of 90 degrees.
    EXPECT_NEAR(Ear.LocalRotation(), 9, 1);
    HeroFigure.Play(0, "Turn");
    RunFrame(0.001);
    // The new blend starts from the height on display, not from the 2 that "Up" was heading for.
    EXPECT_NEAR(Height(), 1, 0.01f);
    RunFrame(0.2);
    EXPECT_EQ(Height(), 0);
}

TEST_F(FigureTest, ChangesItsSkin) {
    auto loadArt = [this](const char* name) {
        return Content.Load<Sprite>(std::string("art/pelko/Pelko") + name);
    };
    BodyRenderer.Sprite = loadArt("Body");
    auto& tail = Hero.AddChild("Tail").Add<SpriteRenderer>();
    tail.Sprite = loadArt("Tail");
    // The first list of a skin replaces pictures by their address, and the second one sets the
    // picture of a part by its name. Body and tail get the same picture here, so the old ones
    // can't be worked out from the new one when the skin is taken off.
    HeroFigure.Skins = {{"Bare", {}, {}},
                        {"Dressed",
                         {{"art/pelko/PelkoBody", loadArt("HeadJoy")},
                          {"art/pelko/PelkoTail", loadArt("HeadJoy")},
                          {"art/pelko/PelkoEar", loadArt("Collar")}},
                         {{"Ear", loadArt("PawNear")}}}};
    HeroFigure.Start = "Up";
    HeroFigure.OnCreated();
    EXPECT_EQ(HeroFigure.CurrentClip(0)->Name, "Up");
    EXPECT_EQ(HeroFigure.CurrentSkin(), "Bare");
    HeroFigure.SetSkin("Dressed");
    EXPECT_EQ(BodyRenderer.Sprite, loadArt("HeadJoy"));
    EXPECT_EQ(EarRenderer.Sprite, loadArt("PawNear"));
    // Clips show the skin's pictures too.
    HeroFigure.Play(0, "Turn");
    RunFrame();
    EXPECT_EQ(BodyRenderer.Sprite, loadArt("Collar"));
    HeroFigure.SetSkin("Bare");
    // Taking the skin off shows the clip's current picture at once, without a frame, and not the
    // one that the body had before the clip.
    EXPECT_EQ(BodyRenderer.Sprite, loadArt("Ear"));
    EXPECT_EQ(EarRenderer.Sprite, nullptr);
    EXPECT_EQ(tail.Sprite, loadArt("Tail"));
}
