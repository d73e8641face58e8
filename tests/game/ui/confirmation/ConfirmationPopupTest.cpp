/*
 * Asks questions through the dialog model and answers them in the popup by simulated keys. The
 * model is shared: `Ask` executes its command, the popup shows one question at a time, and the
 * result comes back through the subscription into `Answers`. The test first asks without a popup,
 * then queues three questions and has them confirmed, declined and cut off by a change of scene.
 */
#include "game/services/localization/TranslationManager.h"
#include "game/ui/confirmation/ConfirmationPopup.h"
#include "game/ui/events/UiEventsModel.h"
#include "tests/game/ui/windows/WindowsFixture.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;

namespace {

struct ConfirmationPopupTest : WindowsFixture {
    ConfirmationPopupTest() {
        Services.Bind<ConfirmationDialogModel>().To(Dialogs);
        Services.Bind<UiEventsModel>();
        Folder.Write("Databases/windows/Main.json", R"({"type": "WindowsDatabaseMaster", "Windows": [
            {"Window": "ConfirmationPopup", "Reference": "ui/confirmation/Confirmation"}]})");
    }
    // Returns at once. The answer is added when it arrives, so `Answers` shows the order of the
    // replies.
    void Ask(bool isModal) {
        ConfirmationSettings question = ConfirmationSettings::PositiveNegative("Sure?", "Yes", "No", isModal);
        Dialogs.Confirm.Execute(question)
            .Subscribe([this](ConfirmationResult result) { Answers.push_back(result); })
            .AddTo(Subscriptions);
    }

    Corvane::SDK::Localization::TranslationManager Texts;
    ConfirmationDialogModel Dialogs;
    std::vector<ConfirmationResult> Answers;
    // Declared last, so the subscriptions end before `Answers` is destroyed, and a late reply
    // can't write to it.
    Disposables Subscriptions;
};

}  // namespace

TEST_F(ConfirmationPopupTest, EachQuestionGetsItsAnswer) {
    using enum ConfirmationResult;
    // There is no popup yet, so the question is aborted.
    Ask(false);
    EXPECT_THAT(Answers, ElementsAre(Aborted));
    Answers.clear();

    // The popup has to be open before the next questions, or they would be aborted like the first.
    Start({"ConfirmationPopup"});
    RunFrames(60);
    Ask(false);
    Ask(true);
    Ask(true);
    RunFrames(30);
    // The first Ok answers the question. The second does nothing, as the popup has to close before it shows
    // the next question.
    Buttons.SystemInput.Next(SystemInputEnum::Ok);
    Buttons.SystemInput.Next(SystemInputEnum::Ok);
    EXPECT_THAT(Answers, ElementsAre(Ok));
    RunFrames(60);
    // A modal question can't be dismissed.
    Buttons.SystemInput.Next(SystemInputEnum::Escape);
    EXPECT_EQ(Answers.size(), 1u);
    // Moves the selection from "Yes" to "No", so the next Ok gives `Cancel`.
    Buttons.SystemInput.Next(SystemInputEnum::NavigationRight);
    Buttons.SystemInput.Next(SystemInputEnum::Ok);
    EXPECT_THAT(Answers, ElementsAre(Ok, Cancel));
    RunFrames(60);
    // The third question is still open. Ending the scene has to answer it, or whoever asked would
    // wait forever.
    Game.GetLoop().GetWorld().StartEmptyScene("");
    EXPECT_THAT(Answers, ElementsAre(Ok, Cancel, Aborted));
    EXPECT_EQ(Errors, "");
}
