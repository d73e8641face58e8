/*
 * Checks that a new subscriber first receives the hints that are already active, in the order in
 * which they were added, and then the later changes.
 */
#include "game/level/hints/HintModel.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;
using Hint = ControlHintEnum;

TEST(HintModel, LateSubscribersGetTheActiveHints) {
    HintModel hints;
    hints.ActiveControlHints.Add(Hint::Run);
    hints.ActiveControlHints.Add(Hint::Jump);
    std::vector<ControlHintChange> changes;
    Subscription subscription =
        hints.CreateHintSequence().Subscribe([&](ControlHintChange change) { changes.push_back(change); });
    // From here on changes arrive live, and `false` marks a removal.
    hints.ActiveControlHints.Remove(Hint::Run);
    hints.ActiveControlHints.Add(Hint::Dig);
    EXPECT_THAT(changes,
                ElementsAre(ControlHintChange{Hint::Run, true}, ControlHintChange{Hint::Jump, true},
                            ControlHintChange{Hint::Run, false}, ControlHintChange{Hint::Dig, true}));
}
