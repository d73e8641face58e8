#include "engine/flow/Disposables.h"
#include "game/level/hints/TutorialModel.h"

#include <gtest/gtest.h>

using namespace Quarro;

// Whoever goes, by the end of his turn or because he no longer wants to wait, lets the next one teach.
TEST(TutorialModelTest, OneTeachesAtATime) {
    struct Hint : ITutorial {
        TutorialModel::Token Turn;
    } first, second, third, fourth;
    std::optional<TutorialModel> model(std::in_place);
    Disposables asking;
    for (Hint* hint : {&first, &second, &third, &fourth}) {
        model->ShowTutorial.Execute(hint)
            .Subscribe([hint](const TutorialModel::Token& turn) { hint->Turn = turn; })
            .AddTo(asking);
    }
    auto isTeaching = [](const Hint& hint) { return hint.Turn.Get() != nullptr; };
    EXPECT_TRUE(isTeaching(first) && !isTeaching(second));
    model->GiveUp(second);
    first.Turn->Dispose();
    first.Turn->Dispose();
    EXPECT_TRUE(isTeaching(third) && !isTeaching(second) && !isTeaching(fourth));
    // Dropped, not ended.
    third.Turn = nullptr;
    EXPECT_TRUE(isTeaching(fourth));
    model.reset();
    fourth.Turn = nullptr;
}
