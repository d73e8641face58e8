#include "engine/flow/Disposables.h"
#include "game/level/hints/TutorialModel.h"

#include <gtest/gtest.h>

using namespace Quarro;

// When a tutorial ends its turn, the next one that is still waiting gets to teach.
TEST(TutorialModelTest, OnlyOneTutorialTeachesAtATime) {
    struct Hint : ITutorial {
        TutorialModel::Token Turn;
    } first, second, third, fourth;
    std::optional<TutorialModel> model(std::in_place);
    Disposables subscriptions;
    for (Hint* hint : {&first, &second, &third, &fourth}) {
        model->ShowTutorial.Execute(hint)
            .Subscribe([hint](const TutorialModel::Token& turn) { hint->Turn = turn; })
            .AddTo(subscriptions);
    }
    auto isTeaching = [](const Hint& hint) { return hint.Turn.Get() != nullptr; };
    EXPECT_TRUE(isTeaching(first) && !isTeaching(second));
    model->GiveUp(second);
    first.Turn->Dispose();
    first.Turn->Dispose();
    EXPECT_TRUE(isTeaching(third) && !isTeaching(second) && !isTeaching(fourth));
    // Destroying the token ends the turn, too.
    third.Turn = nullptr;
    EXPECT_TRUE(isTeaching(fourth));
    // A token may outlive the model.
    model.reset();
    fourth.Turn = nullptr;
}
