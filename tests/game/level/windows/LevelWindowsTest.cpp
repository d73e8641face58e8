/*
 * Opens the pause, game and result windows on their own and checks how they follow the models and
 * what they tell them. The fixture binds its own models, a fake audio and fake boosts into the
 * container, so a window and its test share the same objects. A test prepares the models, opens a
 * window from its template, steps the loop so that animations can run, and sends input straight to
 * the window. It then reads the models, the scene objects or the log of played sounds.
 */
#include "engine/data/Assets.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiLabel.h"
#include "game/app/App.h"
#include "game/content/items/CollectableItem.h"
#include "game/input/InputModel.h"
#include "game/input/SystemInputEnum.h"
#include "game/input/devices/ControllerMaps.h"
#include "game/input/glyphs/InputGlyphsManager.h"
#include "game/level/LevelManagerModel.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/play/hud/BoostPanel.h"
#include "game/level/play/hud/GameUiWindow.h"
#include "game/level/play/hud/PauseWindow.h"
#include "game/level/play/result/LevelResultWindow.h"
#include "game/level/play/run/LevelTranslationModel.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/level/rewards/DropModel.h"
#include "game/level/rewards/GoldRewardView.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/messenger/MessengerManager.h"
#include "game/ui/events/UiEventsModel.h"
#include "tests/game/audio/FakeAudio.h"

#include <algorithm>

#include <gtest/gtest.h>

using namespace Quarro;
using enum SystemInputEnum;

namespace {

// Has a single boost, whatever type is asked for. UseBoost does nothing, so the count changes only
// when a test sets Dynamite.
struct FakeBoosts : IBoostsToolset {
    Property<BoostData> Dynamite{BoostData(BoostTypeEnum::Dynamite, 0, 0, true)};

    ReadOnlyProperty<BoostData> ObserveBoost(BoostTypeEnum) const override { return Dynamite; }
    std::vector<ReadOnlyProperty<BoostData>> GetBoostsEnumerable() const override { return {Dynamite}; }
    bool UnlockBoost(BoostTypeEnum) override { return false; }
    bool UpgradeBoost(BoostTypeEnum) override { return false; }
    bool CanUseBoost(BoostTypeEnum) const override { return Dynamite.Value().Count() > 0; }
    void UseBoost(BoostTypeEnum, IBoostController&) override {}
    void ResetBoosts() override {}
    void RestoreBoost(BoostTypeEnum) override {}
};

struct FakeBoostsProvider : IBoostsToolsetProvider {
    // Until this is called the promise stays open, and a window finds no toolset yet. Only the
    // address is kept, so the boosts must outlive their use.
    void Give(IBoostsToolset& boosts) { _toolsetPromise.Set(&boosts); }
};

// Opens a level's windows without a level. The tests themselves change the models that the windows follow.
struct LevelWindowsTest : testing::Test {
    LevelWindowsTest() {
        // What is bound with To is a member of this fixture, which lets the tests change and read
        // the very models the windows use. The container is the last member and thus destroyed
        // first, before the objects it refers to.
        Services.Bind<IAudio>().To(Audio);
        Services.Bind<UiEventsModel>();
        Services.Bind<LevelTranslationModel>();
        Services.Bind<LevelUiModel>().To(Ui);
        Services.Bind<LevelManagerModel>().To(Manager);
        Services.Bind<SceneToLevelModel>().To(Scene);
        Services.Bind<DropModel>().To(Drops);
        Services.Bind<InputModel>().To(Input);
        Services.Bind<GlyphsCatalog>();
        Services.Bind<InputGlyphsManager>();
        Services.Bind<MessengerManager>().As<IMessenger>().To(Messenger);
        Services.Bind<IBoostsToolsetProvider>().To(BoostsProvider);
        Input.IsControlsVisibleProperty.Set(true);
    }
    // Removes the windows while the models they follow are still alive.
    ~LevelWindowsTest() override { Game.GetLoop().GetWorld().StartEmptyScene(""); }

    template <class T>
    T& Open(const char* address) {
        SceneObject& scene = Game.GetLoop().GetWorld().Scene();
        // Windows opened in the same scene share one canvas.
        if (!scene.Get<Canvas>()) scene.Add<Canvas>();
        T& window = Content.Load<Template>(address)->Instantiate(scene, Services).Need<T>();
        // Five steps let the window start up before a test touches it. The scene owns the window,
        // so the reference is good only while the scene lasts.
        Run(0.1);
        return window;
    }
    void Run(double seconds) {
        // Stops at 0.001 instead of 0, as the rounded remainder could otherwise cost one more
        // step. Run(0.04) is thus two steps.
        for (; seconds > 0.001; seconds -= 0.02) Game.GetLoop().Step(0.02);
    }
    // With wasCollected the drop counts as found in an earlier attempt. For something found in
    // this one, a test adds it without the flag and then calls Collect.
    void Add(const char* id, const char* item, bool wasCollected = false) {
        Drops.DropState.Objects.Set(id, {id, Content.Load<CollectableItem>(item), wasCollected, false});
    }
    // Counts the sounds whose names contain this text: "StarWon" also finds "StarWon2".
    int CountSounds(const std::string& sound) const {
        int count = 0;
        for (std::size_t pos = 0; (pos = Audio.Calls.find(sound, pos)) != std::string::npos; ++pos) ++count;
        return count;
    }

    Assets Content{"assets"};
    App Game{Workers::Mode::Repeatable};
    Corvane::SDK::Localization::TranslationManager Texts;
    FakeAudio Audio;
    LevelUiModel Ui;
    LevelManagerModel Manager;
    SceneToLevelModel Scene;
    DropModel Drops;
    InputModel Input;
    MessengerManager Messenger;
    FakeBoosts Boosts;
    FakeBoostsProvider BoostsProvider;
    Disposables Subscriptions;
    Container Services;
};

TEST_F(LevelWindowsTest, PauseWindowFollowsTheModel) {
    PauseWindow& window = Open<PauseWindow>("ui/level/Pause");
    EXPECT_EQ(window.State(), CanvasStage::Closed);
    Ui.IsPaused.Set(true);
    // The window reacts in a later step, not inside Set, so it is still closed here and opening
    // two steps later.
    EXPECT_EQ(window.State(), CanvasStage::Closed);
    Run(0.04);
    EXPECT_EQ(window.State(), CanvasStage::Opening);
    // While the window is opening, its buttons do nothing. If the model changes, the window closes after the
    // animation.
    window.Resume();
    EXPECT_TRUE(Ui.IsPaused.Value());
    Ui.IsPaused.Set(false);
    Run(1);
    EXPECT_EQ(window.State(), CanvasStage::Closed);

    Ui.IsPaused.Set(true);
    Run(0.5);
    // Once the window is fully open, Cancel changes the model at once, while the closing animation
    // still needs its time.
    window.ProcessSystemInput(Cancel);
    EXPECT_FALSE(Ui.IsPaused.Value());
    Run(0.5);
    EXPECT_EQ(window.State(), CanvasStage::Closed);
}

TEST_F(LevelWindowsTest, UnpaidRestartKeepsTheGamePaused) {
    bool isPaid = false;
    Ui.Restart
        .Subscribe([&](const auto& request) {
            // Answers with the value isPaid has at that moment, so the same subscription first
            // refuses the restart and later grants it.
            request.Next(isPaid);
            request.Complete();
        })
        .AddTo(Subscriptions);
    PauseWindow& window = Open<PauseWindow>("ui/level/Pause");
    Ui.IsPaused.Set(true);
    Run(0.5);
    // Moves from the button selected first to the one for restarting. The selection stays there,
    // so the second attempt needs Ok alone.
    window.ProcessSystemInput(NavigationLeft);
    window.ProcessSystemInput(Ok);
    Run(0.2);
    EXPECT_TRUE(Ui.IsPaused.Value());
    isPaid = true;
    window.ProcessSystemInput(Ok);
    Run(0.5);
    EXPECT_FALSE(Ui.IsPaused.Value());
    EXPECT_EQ(window.State(), CanvasStage::Closed);
}

TEST_F(LevelWindowsTest, EarlierStarsMakeNoSound) {
    // Only "a" was collected before, so the first star is already there when the window opens.
    for (const char* id : {"a", "b", "c"}) Add(id, "items/collectables/Gold", *id == 'a');
    Open<GameUiWindow>("ui/level/GameUi");
    Run(1.2);
    EXPECT_EQ(CountSounds("StarWon"), 0);
    Drops.DropState.Collect("b");
    Run(1.2);
    // "b" brings the second star, so its sound has the number 2 although it is the first one
    // heard.
    EXPECT_EQ(CountSounds("StarWon2"), 1);
    Drops.DropState.Collect("c");
    Run(1.2);
    // Two in all: one for "b" and one for "c". Star 1, from earlier, stays silent to the end.
    EXPECT_EQ(CountSounds("StarWon"), 2);
}

TEST_F(LevelWindowsTest, BoostsUnfoldAndAreUsed) {
    Boosts.Dynamite.Set(BoostData(BoostTypeEnum::Dynamite, 0, 1, true));
    BoostsProvider.Give(Boosts);
    GameUiWindow& window = Open<GameUiWindow>("ui/level/GameUi");
    std::vector<BoostTypeEnum> used;
    Scene.UseBoost.Subscribe([&](BoostTypeEnum type) { used.push_back(type); }).AddTo(Subscriptions);
    Scene.CanUseBoost.Set(true);

    window.ProcessSystemInput(ActionL1);
    Run(0.5);
    EXPECT_TRUE(Ui.IsInventoryFocused.Value());
    // While the boosts are unfolded, Escape only folds them. It must not pause the game with the
    // same press.
    window.ProcessSystemInput(Escape);
    EXPECT_FALSE(Ui.IsInventoryFocused.Value());
    EXPECT_FALSE(Ui.IsPaused.Value());

    window.ProcessSystemInput(ActionL1);
    Run(0.5);
    window.ProcessSystemInput(Ok);
    // Ok uses the selected boost once and folds the panel again. With nothing unfolded, the next
    // Escape pauses the game.
    EXPECT_EQ(used, std::vector{BoostTypeEnum::Dynamite});
    EXPECT_FALSE(Ui.IsInventoryFocused.Value());
    window.ProcessSystemInput(Escape);
    EXPECT_TRUE(Ui.IsPaused.Value());
}

TEST_F(LevelWindowsTest, BoostButtonShowsItsKeyWhileBoostsRemain) {
    Boosts.Dynamite.Set(BoostData(BoostTypeEnum::Dynamite, 0, 1, true));
    BoostsProvider.Give(Boosts);
    Input.DevicesMap.Set({.OrderedControllers = {ControllerMapOf(ControllerTypeEnum::PcKeyboard)}});
    SceneObject& window = Open<GameUiWindow>("ui/level/GameUi").Object();
    SceneObject& key = *window.Find("Hud/Boosts/Open/Key");
    Run(1);
    EXPECT_EQ(key.Find("Key/Text")->Need<UiLabel>().Text(), "⇥");
    // The key is shown and hidden through its scale. A second is enough for the change to end, so
    // the values can be compared exactly.
    EXPECT_EQ(key.LocalScale().X, 1);
    Boosts.Dynamite.Set(BoostData(BoostTypeEnum::Dynamite, 0, 0, true));
    Run(1);
    EXPECT_EQ(key.LocalScale().X, 0);
}

TEST_F(LevelWindowsTest, WithoutBoostsNothingUnfolds) {
    // The toolset is there but its boost has a count of 0, so the panel is switched off and the
    // button that unfolds it has no effect.
    BoostsProvider.Give(Boosts);
    GameUiWindow& window = Open<GameUiWindow>("ui/level/GameUi");
    EXPECT_FALSE(window.Object().GetBelow<BoostPanel>(true)->Object().IsActive());
    window.ProcessSystemInput(ActionL1);
    EXPECT_FALSE(Ui.IsInventoryFocused.Value());
}

// A failed attempt loses the piece again, so the map still shows that one is missing.
TEST_F(LevelWindowsTest, PiecesOfALostAttemptDontCount) {
    Add("old", "items/collectables/dog/Gear", true);
    Add("new", "items/collectables/dog/Key");
    Drops.DropState.Collect("new");
    // Builds two results from the same drop state, so the outcome alone makes the difference:
    // "new" counts after a win and is lost after a failure, while "old" was found earlier.
    auto areAllPiecesFound = [this](LevelResultEnum result) {
        return LevelResult(result, LevelRewardContainer(), Drops.DropState, 0, 0).ItemsCompleted();
    };
    EXPECT_FALSE(areAllPiecesFound(LevelResultEnum::Fail));
    EXPECT_TRUE(areAllPiecesFound(LevelResultEnum::Success));
}

TEST_F(LevelWindowsTest, WinShowsTheLootBeforeTheMapButton) {
    for (const char* id : {"a", "b", "c"}) Add(id, "items/collectables/Gold");
    // Despite its id, this piece isn't marked as found earlier. It is collected below, so the
    // window has a piece to show after the gold.
    Add("old", "items/collectables/dog/Gear");
    LevelResultWindow& window = Open<LevelResultWindow>("ui/level/Result");
    std::vector<bool> exits;
    Ui.Exit.Subscribe([&](bool isWon) { exits.push_back(isWon); }).AddTo(Subscriptions);
    for (const char* id : {"old", "a", "b", "c"}) Drops.DropState.Collect(id);
    // Time stands still after a win.
    Game.GetLoop().Time().SetTimeScale(0);
    Ui.ShowResult.Execute(std::make_shared<const LevelResult>(LevelResultEnum::Success,
                                                              LevelRewardContainer(), Drops.DropState, 0, 3));
    auto isButtonActive = [&](const char* name) {
        return window.Object().Find(std::string("Stage/Buttons/") + name)->IsActiveSelf();
    };
    // Checked before any step has run: the success sound comes at once, but the button for the map
    // waits for the loot.
    EXPECT_FALSE(isButtonActive("Map/Button"));
    EXPECT_EQ(CountSounds("LevelSuccess"), 1);
    const auto& bar = *window.Object().GetBelow<GoldRewardView>();
    const auto& amount = bar.Object().Find("Amount")->Need<UiLabel>();
    const auto total = static_cast<float>(Drops.DropState.GetGoldData(true).TotalGold);
    for (int tenth = 0; tenth < 80; ++tenth) {
        Run(0.1);
        // The label shows whole numbers, so it may be up to 0.5 away from the bar: half of 75 is
        // 37.5, shown as 37 or 38. The remaining 0.01 is for rounding. ASSERT ends the test at the
        // first mismatch instead of reporting up to 80.
        ASSERT_NEAR(std::stof(amount.Text()), bar.Progress() * total, 0.51f) << tenth;
    }
    // Gold first, then the piece.
    EXPECT_EQ(CountSounds("GoldCounts"), 3);
    EXPECT_EQ(CountSounds("PieceKept2"), 1);
    // Compares the last gold sound with the first piece sound, so no gold may be counted once the
    // piece appears.
    EXPECT_LT(Audio.Calls.rfind("GoldCounts"), Audio.Calls.find("PieceKept2"));
    for (const char* star : {"StarWon1", "StarWon2", "StarWon3"}) EXPECT_EQ(CountSounds(star), 1) << star;
    EXPECT_TRUE(isButtonActive("Map/Button"));
    EXPECT_FALSE(isButtonActive("MoreGold"));
    EXPECT_FALSE(isButtonActive("Restart"));
    window.ProcessSystemInput(Ok);
    // Ok presses the map button without any navigation before it, and the exit is reported once,
    // as a win.
    EXPECT_EQ(exits, std::vector{true});
}

TEST_F(LevelWindowsTest, WinWithoutLootShowsTheButtonsAtOnce) {
    // The only gold was found earlier, so this win brings nothing new to count. The bag stays
    // hidden and the buttons are there without a single step in between.
    Add("a", "items/collectables/Gold", true);
    Input.DevicesMap.Set({.OrderedControllers = {ControllerMapOf(ControllerTypeEnum::PcKeyboard)}});
    LevelResultWindow& window = Open<LevelResultWindow>("ui/level/Result");
    Ui.ExtraRewardState.Set(ExtraRewardEnum::Right);
    Ui.ShowResult.Execute(std::make_shared<const LevelResult>(LevelResultEnum::Success,
                                                              LevelRewardContainer(), Drops.DropState, 3, 0));
    EXPECT_FALSE(window.Object().Find("Stage/Loot/Bag")->IsActive());
    SceneObject& buttons = *window.Object().Find("Stage/Buttons");
    EXPECT_TRUE(buttons.Find("Map/Button")->IsActiveSelf());
    EXPECT_TRUE(buttons.Find("MoreGold")->IsActiveSelf());
    // The button for more gold must be the last child, which with four buttons means index 3.
    EXPECT_EQ(buttons.Find("MoreGold")->SiblingIndex(), buttons.ChildCount() - 1);

    const SceneObject& key = *buttons.Find("Map/Button/Glyph");
    Run(1);
    EXPECT_EQ(key.LocalScale().X, 1);
    // Selects the button for more gold; the first of the two key presses only makes the selection visible.
    // Enter now presses that button, so the map button no longer shows the key.
    window.ProcessSystemInput(NavigationRight);
    window.ProcessSystemInput(NavigationRight);
    Run(1);
    EXPECT_EQ(key.LocalScale().X, 0);
}

}  // namespace
