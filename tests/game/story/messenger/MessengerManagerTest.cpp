#include "engine/data/Assets.h"
#include "game/app/App.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/messenger/MessengerManager.h"

#include <gmock/gmock.h>

using namespace Quarro;
using enum DialogIdEnum;
using testing::ElementsAre;

namespace {

// Starts the messenger with the game's own letters.
struct MessengerManagerTest : testing::Test {
    struct GameRun {
        explicit GameRun(TutorialSettingsPromise& settingsPromise) {
            Time.Construct(Model);
            Messenger.Construct(settingsPromise, Time, Model, nullptr);
        }
        void Deliver(DialogIdEnum dialog) { Messenger.AddDialog().Execute({dialog, nullptr}); }
        void ReadAll() {
            const auto& log = Messenger.MessagesLog();
            for (int i = 0; i < log.Count(); ++i) Messenger.MarkRead(log[i]);
        }
        // Returns the dialogs of the letters in the log, unread ones with a "!".
        std::string DescribeLetters() {
            std::string log;
            for (const auto& message : Messenger.MessagesLog())
                log +=
                    (log.empty() ? "" : " ") + EnumText(message->Id.DialogId) + (message->IsRead ? "" : "!");
            return log;
        }

        App Game{Workers::Mode::Repeatable};
        AppModel Model;
        TimeTools::TimeManagerModel Time;
        MessengerManager Messenger;
    };
    MessengerManagerTest() { SettingsPromise.Set(&Settings); }

    Assets Content{"assets"};
    Corvane::SDK::Localization::TranslationManager Texts;
    TutorialSettingsModel Settings;
    TutorialSettingsPromise SettingsPromise;
};

}  // namespace

// When the scene changes, unread letters that explain something are removed, and can be delivered again.
// Unread small talk counts as read. `HiddenSpaceMechanics` has three letters, `Chat13` has two.
TEST_F(MessengerManagerTest, SceneChangeLeavesNoUnreadLetters) {
    GameRun run(SettingsPromise);
    run.Deliver(HiddenSpaceMechanics);
    run.Deliver(Chat13);
    run.Deliver(Chat13);
    EXPECT_EQ(run.Messenger.MessagesLog().Count(), 5);
    run.Messenger.MarkRead(run.Messenger.MessagesLog()[0]);
    run.Model.CurrentSceneEnum.Set(GameSceneEnum::MapScene);
    EXPECT_EQ(run.DescribeLetters(), "Chat13 Chat13");
    EXPECT_THAT(std::vector(Settings.DialogsLog.begin(), Settings.DialogsLog.end()), ElementsAre(Chat13));

    run.Deliver(HiddenSpaceMechanics);
    run.Deliver(Chat13);
    run.ReadAll();
    EXPECT_TRUE(Settings.DialogsLog.Contains(HiddenSpaceMechanics));
    run.Model.CurrentSceneEnum.Set(GameSceneEnum::LevelScene);
    EXPECT_EQ(run.Messenger.MessagesLog().Count(), 5);
}

TEST_F(MessengerManagerTest, ForcedLettersOpenTheMessengerAndPauseTheGame) {
    GameRun run(SettingsPromise);
    run.Deliver(Chat13);
    EXPECT_EQ(run.Messenger.State().Value(), MessengerStateEnum::Closed);
    run.Deliver(DoorSwitchMechanics);
    EXPECT_EQ(run.Messenger.State().Value(), MessengerStateEnum::Chat);
    for (int i = 0; i < 10; ++i) run.Game.GetLoop().Step(0.1);
    EXPECT_EQ(Clocks::Current().TimeScale(), 0);
    run.Model.OnBeforeSceneChange.Next(GameSceneEnum::MapScene);
    EXPECT_EQ(run.Messenger.State().Value(), MessengerStateEnum::Closed);
}

// Letters from a different friend clear the log. After a restart, the letters of the last two dialogs that
// were read to the end are restored. Older dialogs that were read aren't delivered again.
TEST_F(MessengerManagerTest, RestoresTheLastReadLetters) {
    {
        GameRun run(SettingsPromise);
        for (DialogIdEnum dialog : {Chat11, Chat12, Chat13}) run.Deliver(dialog);
        run.ReadAll();
        run.Deliver(Chat16);
        EXPECT_EQ(run.DescribeLetters(), "Chat16! Chat16! Chat16!");
        EXPECT_EQ(run.Messenger.Channel().Value()->ChannelId, CharacterEnum::Brinna);
    }
    GameRun secondRun(SettingsPromise);
    EXPECT_EQ(secondRun.DescribeLetters(), "Chat12 Chat12 Chat12 Chat13 Chat13");
    secondRun.Deliver(Chat11);
    EXPECT_EQ(secondRun.DescribeLetters(), "Chat12 Chat12 Chat12 Chat13 Chat13");
}
