/*
 * Plays small dialogs through a `DialogsManager`, and checks their lines, their reported states
 * and the log of seen dialogs. The constructor writes the dialogs into a temporary folder, which
 * `Content` reads together with the real assets. Tests pass time with `Run`, since a line's
 * minimum duration decides whether `Next` has an effect. `RecordStates` turns the states of every
 * dialog it is given into texts in one shared list, so their order across dialogs can be checked
 * too.
 */
#include "engine/data/Assets.h"
#include "game/app/App.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/dialogs/DialogsManager.h"
#include "tests/engine/data/TestFolder.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;

namespace {

struct DialogsManagerTest : testing::Test {
    DialogsManagerTest() {
        // Aldwen has a single emotion, and the picture for it doesn't exist.
        Folder.Write("story/characters/Aldwen.json",
                     R"({"Id": "Aldwen", "Emotions": [{"Emotion": "Sad", "SpriteRef": "Lost"}]})");
        Folder.Write("story/dialogs/MapIntro1.json", R"({"Id": "MapIntro1", "TriggerPolicy": "OncePerInstall",
            "Messages": [{"Id": "a", "Character": "Aldwen", "Emotion": "Sad", "TranslationKey": "one", "MinDuration": 0.3},
                         {"Character": "Pelko", "MinDuration": 0}]})");
        Folder.Write(
            "story/dialogs/MapFound.json",
            R"({"Id": "MapFound", "Messages": [{"Id": "c", "Character": "Aldwen", "TranslationKey": "three"}]})");
        // The promise is fulfilled before `Construct`, so the tests can show dialogs without first
        // waiting for the settings.
        SettingsPromise.Set(&Settings);
        Dialogs.Construct(SettingsPromise, Model);
    }

    void Run(double seconds) {
        for (; seconds > 0; seconds -= 0.05) Game.GetLoop().Step(0.05);
    }
    // Subscribes only after the dialog was shown, so the stream must still deliver the first state
    // to a late subscriber. States without a message end with a space, as in "DialogCompleted
    // MapIntro1 ".
    void RecordStates(const Stream<DialogState>& dialog) {
        dialog
            .Subscribe([this](const DialogState& state) {
                ReportedStates.push_back(EnumText(state.State) + " " + EnumText(state.Id) + " " +
                                         state.MessageId);
            })
            .AddTo(Subscriptions);
    }
    std::string CurrentLineId() {
        return Dialogs.CurrentMessage().Value() ? Dialogs.CurrentMessage().Value()->Id : "";
    }

    TestFolder Folder;
    Assets Content{"assets", Folder / ""};
    App Game{Workers::Mode::Repeatable};
    Corvane::SDK::Localization::TranslationManager Texts;
    AppModel Model;
    TutorialSettingsModel Settings;
    TutorialSettingsPromise SettingsPromise;
    DialogsManager Dialogs;
    std::vector<std::string> ReportedStates;
    // Declared last and so destroyed first: the callbacks write to `ReportedStates` and must end
    // before it does.
    Disposables Subscriptions;
};

}  // namespace

// Each line stays for its minimum duration. A dialog is recorded as seen before its end is reported.
TEST_F(DialogsManagerTest, PlaysLineByLineAndOnlyOnce) {
    RecordStates(Dialogs.ShowDialog(DialogIdEnum::MapIntro1));
    // Has no effect yet, as line "a" must stay for 0.3 seconds. After `Run(0.35)` the same call
    // moves on.
    Dialogs.Next().Execute();
    EXPECT_EQ(CurrentLineId(), "a");
    Run(0.35);
    Dialogs.Next().Execute();
    // The second message has no id in its file, so it gets one from the dialog's id and its
    // position, counted from one.
    EXPECT_EQ(CurrentLineId(), "MapIntro1_2");
    EXPECT_EQ(Dialogs.CurrentMessage().Value()->DisplayType, DisplayTypeEnum::Right);
    bool wasRecorded = false;
    // Looks at the log at the very moment when the line disappears. A check after `Next` couldn't
    // tell which of the two came first.
    Subscription lineSubscription = Dialogs.CurrentMessage().Subscribe([&](const auto& line) {
        if (!line) wasRecorded = Settings.DialogsLog.Contains(DialogIdEnum::MapIntro1);
    });
    Dialogs.Next().Execute();
    EXPECT_TRUE(wasRecorded);
    EXPECT_THAT(ReportedStates,
                ElementsAre("MessageShown MapIntro1 a", "MessageCompleted MapIntro1 a",
                            "MessageShown MapIntro1 MapIntro1_2", "MessageCompleted MapIntro1 MapIntro1_2",
                            "DialogCompleted MapIntro1 "));
    ReportedStates.clear();
    RecordStates(Dialogs.ShowDialog(DialogIdEnum::MapIntro1));
    // A dialog that was already seen still reports an end, though without an id, so whoever waits
    // for it isn't left waiting.
    EXPECT_THAT(ReportedStates, ElementsAre("DialogCompleted Undefined "));
    EXPECT_EQ(CurrentLineId(), "");
}

// A new dialog or question interrupts the current one, and so does a change of scene. Interrupted dialogs
// don't count as seen. The timer of an interrupted line must not let the player skip the new line too early.
TEST_F(DialogsManagerTest, InterruptedDialogsDontCountAsSeen) {
    RecordStates(Dialogs.ShowDialog(DialogIdEnum::MapIntro1));
    Run(0.2);
    RecordStates(Dialogs.ShowDialog(DialogIdEnum::MapIntro1));
    // `ShowDialog` ends the old dialog before the new one is subscribed to, so the old one's
    // states come first in the list.
    EXPECT_EQ(ReportedStates.at(2), "DialogCompleted MapIntro1 ");
    // 0.4 seconds have passed since the first dialog began, more than the 0.3 that "a" needs, but
    // the new "a" is only 0.2 seconds old. `Next` must therefore leave it in place.
    Run(0.2);
    Dialogs.Next().Execute();
    EXPECT_EQ(CurrentLineId(), "a");

    ConfirmationSettings question = ConfirmationSettings::Positive("Sure?", "Yes", true);
    Promise<ConfirmationResult> firstAnswer =
        Dialogs.ShowConfirmation(CharacterEnum::Aldwen, CharacterEmotionEnum::Sad, question);
    // A character speaks even if his face can't be loaded.
    ASSERT_EQ(CurrentLineId(), "confirmation");
    Promise<ConfirmationResult> secondAnswer =
        Dialogs.ShowConfirmation(CharacterEnum::Aldwen, CharacterEmotionEnum::Normal, question);
    // The replaced question is answered too, so its caller doesn't wait forever.
    EXPECT_EQ(*firstAnswer.TryGet(), ConfirmationResult::Aborted);
    Dialogs.CurrentMessage().Value()->Confirm(ConfirmationResult::Ok);
    EXPECT_EQ(*secondAnswer.TryGet(), ConfirmationResult::Ok);
    EXPECT_EQ(CurrentLineId(), "");

    RecordStates(Dialogs.ShowMessage(DialogIdEnum::MapFound, 0));
    Model.OnBeforeSceneChange.Next(GameSceneEnum::LevelScene);
    EXPECT_EQ(ReportedStates.back(), "DialogCompleted MapFound ");
    EXPECT_EQ(Settings.DialogsLog.Count(), 0);
}
