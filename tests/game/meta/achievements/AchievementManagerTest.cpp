/*
 * Drives a real achievement manager through its event counters, collects rewards, and restarts the
 * simulated game to see what was kept. A `GameRun` holds the managers of one run, while the
 * economy, its phone and the fake service outlive it. Events raise the counters, the counters
 * decide an achievement's state, and collecting a reward pays the wallet and moves the state from
 * `RewardReady` to `Collected`. Some tests put a folder where the achievements file belongs, so
 * that a save fails at a chosen moment.
 */
#include "engine/device/GamesService.h"
#include "engine/flow/Clocks.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/zones/CInteractiveAgent.h"
#include "game/input/InputModel.h"
#include "game/level/BoostContextModel.h"
#include "game/level/SceneToLevelModel.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/meta/achievements/AchievementManager.h"
#include "game/meta/achievements/AppEventsBinder.h"
#include "game/meta/achievements/InGameEventsBinder.h"
#include "game/meta/engagement/GPGSocialManager.h"
#include "game/player/PlayerModel.h"
#include "tests/game/economy/TestEconomy.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum AchievementStateEnum;

namespace {

// Refuses sign-ins and achievements until `Works` is set.
struct FakeService : GamesService {
    bool IsAvailable() const override { return true; }
    bool IsSignedIn() const override { return false; }
    Task<bool> SignIn() override {
        // The answer comes after a suspension, so the manager has to cope with a service that
        // doesn't reply at once.
        co_await Yield();
        co_return Works;
    }
    // Takes the id by value, because the coroutine goes on after the call has returned. Accepted
    // ids are recorded even if they repeat, so a second report of the same achievement would show
    // in the list.
    Task<bool> UnlockAchievement(std::string id) override {
        co_await Yield();
        if (Works) UnlockedIds.push_back(id);
        co_return Works;
    }
    bool Works = false;
    std::vector<std::string> UnlockedIds;
};

struct AchievementManagerTest : testing::Test {
    struct GameRun {
        // The manager is given the social manager, and the binder is given the manager's counters,
        // so they are constructed in this order.
        GameRun(TestEconomy& economy, FakeService& service) {
            Container& services = economy.Services();
            Social.Construct(service);
            Manager.Construct(services.Get<IEncryptedObjectStorage>(), Social,
                              services.Get<IWalletToolsetProvider>(), services.Get<InventoryManager>(),
                              services.Get<IAppValidationModel>(), economy.Phone);
            Binder.Construct(Manager.GetEventsModelAsync(), services.Get<IWalletToolsetProvider>());
        }
        GPGSocialManager Social;
        AchievementManager Manager;
        AppEventsBinder Binder;
    };

    // The old run is destroyed before the economy starts again, because its managers were built
    // from the economy's services. References taken from the old run must not be used afterwards.
    void Start() {
        _run.reset();
        Economy.Start();
        _run.emplace(Economy, Service);
    }
    void SetUp() override { Start(); }

    AchievementManager& Manager() { return _run->Manager; }
    // The promise must already be fulfilled. The tests call this right after `Start`, without
    // letting any time pass.
    EventCounterModel& Counters() { return **Manager().GetEventsModelAsync().TryGet(); }
    AchievementsUiModel& Ui() { return **Manager().GetUiModelAsync().TryGet(); }
    // The id must be in the database, since the result is dereferenced unchecked. The database is
    // held by the fixture, so an item's address stays valid across restarts.
    const AchievementItem& Achievement(const char* id) { return *Achievements->GetLevelItem(id); }
    AchievementStateEnum StateOf(const char* id) {
        return (*Manager().GetProgressModelAsync().TryGet())->StateOf(Achievement(id));
    }
    std::string AchievementsFile() { return Economy.Phone.DataFolder() + "/data6.json"; }

    TestEconomy Economy;
    FakeService Service;
    std::shared_ptr<const AchievementGroupDatabase> Achievements = AchievementGroupDatabase::Instance();
    // Declared last and so destroyed first, while the economy and the service it was given still
    // exist.
    std::optional<GameRun> _run;
};

}  // namespace

TEST_F(AchievementManagerTest, TheHundredthJumpIsAnAchievementThatPaysOnce) {
    // One jump short of the first goal. The same counter also feeds "jump-2", which needs 1000.
    Increment(Counters().Jumps, 99);
    EXPECT_EQ(StateOf("jump-1"), InProgress);
    EXPECT_EQ(Manager().GetDetailedProgress(Achievement("jump-2")).Value(),
              AchievementProgressData(99, 1000));
    Increment(Counters().Jumps);
    EXPECT_EQ(StateOf("jump-1"), RewardReady);
    EXPECT_EQ(Ui().ReminderCount().Value(), 1);
    EXPECT_EQ(Ui().AchievementToShow().Value(), "jump-1");
    // Gives the new state time to be saved before the restart. Afterwards the reward is still
    // waiting, but the achievement isn't shown as new a second time.
    Economy.Run(1);
    Start();
    EXPECT_EQ(StateOf("jump-1"), RewardReady);
    EXPECT_EQ(Ui().AchievementToShow().Value(), "");

    // Only the first request pays its reward of 20 gold. The second asks for the same reward again, and
    // "jump-2" isn't complete yet.
    Manager().CollectReward.Execute(&Achievement("jump-1"));
    Manager().CollectReward.Execute(&Achievement("jump-1"));
    Manager().CollectReward.Execute(&Achievement("jump-2"));
    EXPECT_EQ(Economy.Amount(CurrencyEnum::Gold), 20);
    EXPECT_EQ(Ui().ReminderCount().Value(), 0);
    // If the game is killed a moment later, neither the payment nor the achievement's state is lost.
    Economy.Run(0.25);
    // Done by hand and not with `Start`, because the economy has to be killed here and not started
    // in the ordinary way.
    _run.reset();
    Economy.KillAndRestart();
    _run.emplace(Economy, Service);
    EXPECT_EQ(Economy.Amount(CurrencyEnum::Gold), 20);
    EXPECT_EQ(StateOf("jump-1"), Collected);
}

// The gold is saved before the achievement's new state. A folder in place of the state's file makes the
// second save fail, as if the game had been killed between the two.
TEST_F(AchievementManagerTest, ARewardThatWasPaidIsNotPaidAgain) {
    Increment(Counters().Jumps, 100);
    Economy.Run(1);
    // Keeps the file as it was before the reward was collected, with the achievement still at
    // `RewardReady`.
    std::optional<std::string> savedContent = SafeFile::Read(AchievementsFile());
    SafeFile::Remove(AchievementsFile());
    std::filesystem::create_directory(AchievementsFile());
    Manager().CollectReward.Execute(&Achievement("jump-1"));
    Economy.Run(1);
    _run.reset();
    // The economy is stopped before the file is put back, so that it can't write over the old
    // content. The disk then holds the paid gold next to a state that knows nothing of the
    // payment.
    Economy.Stop();
    std::filesystem::remove(AchievementsFile());
    SafeFile::Write(AchievementsFile(), *savedContent);
    Start();
    EXPECT_EQ(StateOf("jump-1"), RewardReady);
    // The request is accepted and the state moves on, but the gold stays at 20. The achievements
    // file was restored from before the payment, so the payment must have been recognised from
    // something stored elsewhere.
    Manager().CollectReward.Execute(&Achievement("jump-1"));
    EXPECT_EQ(StateOf("jump-1"), Collected);
    EXPECT_EQ(Economy.Amount(CurrencyEnum::Gold), 20);
}

TEST_F(AchievementManagerTest, EachAchievementIsReportedOnce) {
    // 1000 jumps complete both achievements, at 100 and at 1000.
    Increment(Counters().Jumps, 1000);
    Economy.Run(1);
    // The service still refuses, so nothing is recorded. The reports have to be made up for after
    // a successful sign-in.
    EXPECT_TRUE(Service.UnlockedIds.empty());
    Service.Works = true;
    Task<bool> signInTask = _run->Social.Authenticate();
    Economy.Run(2);
    EXPECT_EQ(Service.UnlockedIds, (std::vector<std::string>{"jump-1", "jump-2"}));
    Start();
    signInTask = _run->Social.Authenticate();
    Economy.Run(2);
    // A new run signs in again but reports nothing, so the earlier reports must have been
    // remembered across the restart.
    EXPECT_EQ(Service.UnlockedIds.size(), 2u);
}

TEST_F(AchievementManagerTest, ResetIsDisabledButWouldClearEverything) {
    Increment(Counters().Jumps, 1000);
    // Raises the counter of earned gold above 0, so that the 0 at the end shows that it was
    // cleared.
    Economy.Wallet().Add(CurrencyAmount::Gold(120), false);
    Manager().CollectReward.Execute(&Achievement("jump-1"));
    EXPECT_FALSE(Manager().ResetAllAchievements.Execute());
    EXPECT_EQ(StateOf("jump-1"), Collected);

    // `Execute` returns false and changes nothing while the command is disabled. `ForceExecute`
    // runs it all the same, and the restart below shows that the cleared state was also saved.
    Manager().ResetAllAchievements.ForceExecute();
    Economy.Run(1);
    Start();
    EXPECT_EQ(StateOf("jump-1"), InProgress);
    EXPECT_EQ(StateOf("jump-2"), InProgress);
    EXPECT_EQ(Manager().GetDetailedProgress(Achievement("jump-2")).Value(), AchievementProgressData(0, 1000));
    EXPECT_EQ(Counters().GetEarned(CurrencyEnum::Gold).Value(), 0);
}

TEST_F(AchievementManagerTest, SavesCountersAfterLevelsAndInTheBackground) {
    Economy.Run(1);
    std::optional<std::string> savedContent = SafeFile::Read(AchievementsFile());
    Increment(Counters().CellsDigged, 5);
    Economy.Run(1);
    // Counting alone doesn't write the file: a second later its content is still the same.
    EXPECT_EQ(SafeFile::Read(AchievementsFile()), savedContent);

    // A folder in place of the file makes the first save fail. The next one tries again.
    SafeFile::Remove(AchievementsFile());
    std::filesystem::create_directory(AchievementsFile());
    // The failed save must not lose the count or block later saves. The 5 cells are still in
    // memory when the second request comes.
    Counters().Save.Execute(false);
    Economy.Run(1);
    std::filesystem::remove(AchievementsFile());
    Counters().Save.Execute(false);
    Economy.Run(1);
    Start();
    EXPECT_EQ(Counters().CellsDigged.Value(), 5);

    // A game in the background may be closed before its level ends.
    Increment(Counters().CellsDigged, 1);
    // No time passes between this and the restart, so the sixth cell must be saved during the call
    // itself.
    Economy.Phone.SaveAll();
    Start();
    EXPECT_EQ(Counters().CellsDigged.Value(), 6);
}

TEST_F(AchievementManagerTest, CountsEarnedAndSpentGold) {
    IWalletToolset& wallet = Economy.Wallet();
    wallet.Add(CurrencyAmount::Gold(120), false);
    wallet.Withdraw(CurrencyAmount::Gold(25));
    wallet.Add(CurrencyAmount::Crystal(7), false);
    // Earned and spent gold are separate totals: withdrawing 25 doesn't lower the 120. The
    // crystals added above leave their own counter at 0.
    EXPECT_EQ(Counters().GetEarned(CurrencyEnum::Gold).Value(), 120);
    EXPECT_EQ(Counters().GetSpent(CurrencyEnum::Gold).Value(), 25);
    EXPECT_EQ(Counters().GetEarned(CurrencyEnum::Crystal).Value(), 0);
}

TEST_F(AchievementManagerTest, CountsPelkosActionsInLevels) {
    InputModel input;
    PlayerModel player(input);
    MechanicsContextModel mechanics;
    BoostContextModel boosts;
    SceneToLevelModel scene;
    InGameEventsBinder binder;
    binder.Construct(player, mechanics, Manager().GetEventsModelAsync(), scene, boosts);
    auto pelko = MakeHeld<PlayerContext>(MakeHeld<CHealth>(), MakeHeld<CInteractiveAgent>());
    player.CharacterContext.Set(pelko);
    // The seven rounds begin at 0, 0.25 and so on up to 1.5 seconds. The failed attempt at 0
    // counts, those up to 1.25 come too early, and the one at 1.5 counts again, which makes 2.
    // Successful digs have no such pause, so all 7 count, although the same cached event may be
    // sent again and again.
    for (int i = 0; i < 7; ++i) {
        pelko->CharacterEvent.Next(UnableToDigEvent::Cached(DirectionEnum::Down));
        pelko->CharacterEvent.Next(DigEvent::Cached());
        Economy.Run(0.25);
    }
    // The counter goes up without an enemy object being given.
    mechanics.Publish<EnemyKilledEvent>(nullptr);
    boosts.Publish<HorizontalRocketLaunchEvent>();
    boosts.Publish<VerticalRocketLaunchEvent>();
    // Failed attempts to dig count at most once every 1.5 seconds.
    EXPECT_EQ(Counters().UnableToDig.Value(), 2);
    EXPECT_EQ(Counters().CellsDigged.Value(), 7);
    EXPECT_EQ(Counters().EnemiesKilled.Value(), 1);
    // Either kind of rocket counts towards this condition, so one horizontal and one vertical
    // launch reach its goal of 2.
    AchievementCondition anyRocket{ConditionTypeEnum::AnyRocket, 2};
    EXPECT_TRUE(anyRocket.CreateProgressObservable(Counters()).Value().IsComplete);
}
