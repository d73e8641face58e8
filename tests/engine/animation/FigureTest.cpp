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
    SpriteRenderer& Picture = Body.Add<SpriteRenderer>();
    SpriteRenderer& EarPicture = Ear.Add<SpriteRenderer>();
    Figure& Dog = Hero.Add<Figure>();
    std::string Completed;
    Disposables Subscriptions;

    static std::shared_ptr<Clip> MakeClip(const char* name, const char* json) {
        auto clip = std::make_shared<Clip>(FromJson<Clip>(Json::Parse(json), FieldContext(true)));
        clip->Name = name;
        return clip;
    }
    FigureTest() {
        Dog.MixSeconds = 0;
        Dog.Clips = {
            MakeClip(
                "Up",
                R"({"Length": 0.5, "Tracks": {"Body": {"Position.Y": [[0, 2]]}, "Ear": {"Rotation": [[0, 90]]}}})"),
            MakeClip("Turn",
                     R"({"Length": 1, "Tracks": {"Body": {"Rotation": [[0, 0, 90, 90], [1, 90, 90, 90]],
                "Sprite": [[0, "art/pelko/PelkoEar"], [0.5, "art/pelko/PelkoTail"]]}}})")};
        Subscriptions.Add(
            Dog.Completed.Subscribe([this](const Clip* clip) { Completed += clip->Name + "."; }));
    }
    void RunFrame(double seconds = 0.25) { Game.Step(seconds); }
    float Height() const { return Body.LocalPosition().Y; }
};

}  // namespace

TEST_F(FigureTest, PlaysOneClipAfterTheOther) {
    Dog.Play(0, "Up");
    Dog.Queue(0, "Turn", false, 0.5f);
    Dog.Queue(0, "Up", true);
    RunFrame();
    EXPECT_EQ(Height(), 2);
    RunFrame();
    EXPECT_EQ(Completed, "Up.");
    // The last pose stays until the next clip comes.
    RunFrame();
    EXPECT_EQ(Height(), 2);
    RunFrame();
    EXPECT_EQ(Dog.Playing(0)->Name, "Turn");
    RunFrame();
    EXPECT_EQ(Height(), 0);
    EXPECT_EQ(Body.LocalRotation(), 22.5f);
    for (int i = 0; i < 8; ++i) RunFrame();
    EXPECT_EQ(Completed, "Up.Turn.Up.Up.");
    Dog.Clear(0);
    RunFrame();
    EXPECT_EQ(Height(), 0);
    EXPECT_EQ(Dog.Playing(0), nullptr);
}

TEST_F(FigureTest, ListenersCanStartAClipWhenOneEnds) {
    Subscriptions.Add(Dog.Completed.Subscribe([this](const Clip* clip) {
        if (clip->Name != "Up") return;
        Dog.Play(0, "Turn");
        Dog.Queue(0, "Up");
    }));
    Dog.Play(0, "Up");
    for (int i = 0; i < 2; ++i) RunFrame();
    EXPECT_EQ(Dog.Playing(0)->Name, "Turn");
    for (int i = 0; i < 4; ++i) RunFrame();
    EXPECT_EQ(Dog.Playing(0)->Name, "Up");
    EXPECT_EQ(Completed, "Up.Turn.");
}

TEST_F(FigureTest, StartsWithoutBlendingAfterItWasHidden) {
    Dog.MixSeconds = 0.2f;
    Dog.Play(0, "Up");
    RunFrame();
    EXPECT_EQ(Height(), 2);
    Hero.SetActive(false);
    Hero.SetActive(true);
    Dog.Play(0, "Turn");
    RunFrame(0.01);
    EXPECT_EQ(Height(), 0);
}

TEST_F(FigureTest, LaterTracksOverrideEarlierOnes) {
    Dog.Play(1, "Up", true);
    Dog.Play(0, "Turn");
    RunFrame();
    RunFrame();
    EXPECT_EQ(Height(), 2);
    EXPECT_EQ(Body.LocalRotation(), 45);
    EXPECT_EQ(Picture.Sprite, Content.Load<Sprite>("art/pelko/PelkoTail"));
}

// The pose never jumps, even if a new clip starts in the middle of a blend. The parts in `LagSeconds` lag
// behind.
TEST_F(FigureTest, BlendsFromClipToClip) {
    Picture.Sprite = Content.Load<Sprite>("art/pelko/PelkoBody");
    Dog.LagSeconds = {{"Ear", 0.1f}};
    Dog.MixSeconds = 0.2f;
    Dog.OnCreated();
    RunFrame(0.01);
    Dog.Play(0, "Up");
    RunFrame(0.1);
    EXPECT_NEAR(Height(), 1, 0.01f);
    // Half of the ear's lag delays its start, and the other half lengthens its blend to 0.25 s. So it is a
    // fifth of the way through, which easing makes about a tenth of 90 degrees.
    EXPECT_NEAR(Ear.LocalRotation(), 9, 1);
    Dog.Play(0, "Turn");
    RunFrame(0.001);
    EXPECT_NEAR(Height(), 1, 0.01f);
    RunFrame(0.2);
    EXPECT_EQ(Height(), 0);
}

TEST_F(FigureTest, ChangesItsSkin) {
    auto art = [this](const char* name) {
        return Content.Load<Sprite>(std::string("art/pelko/Pelko") + name);
    };
    Picture.Sprite = art("Body");
    auto& tail = Hero.AddChild("Tail").Add<SpriteRenderer>();
    tail.Sprite = art("Tail");
    Dog.Skins = {{"Bare", {}, {}},
                 {"Dressed",
                  {{"art/pelko/PelkoBody", art("HeadJoy")},
                   {"art/pelko/PelkoTail", art("HeadJoy")},
                   {"art/pelko/PelkoEar", art("Collar")}},
                  {{"Ear", art("PawNear")}}}};
    Dog.Start = "Up";
    Dog.OnCreated();
    EXPECT_EQ(Dog.Playing(0)->Name, "Up");
    EXPECT_EQ(Dog.CurrentSkin(), "Bare");
    Dog.SetSkin("Dressed");
    EXPECT_EQ(Picture.Sprite, art("HeadJoy"));
    EXPECT_EQ(EarPicture.Sprite, art("PawNear"));
    // Clips show the skin's pictures too.
    Dog.Play(0, "Turn");
    RunFrame();
    EXPECT_EQ(Picture.Sprite, art("Collar"));
    Dog.SetSkin("Bare");
    EXPECT_EQ(Picture.Sprite, art("Ear"));
    EXPECT_EQ(EarPicture.Sprite, nullptr);
    EXPECT_EQ(tail.Sprite, art("Tail"));
}
