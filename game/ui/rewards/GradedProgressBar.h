#pragma once

#include "game/ui/rewards/Grade.h"
#include "game/ui/rewards/ProgressBar.h"

#include <vector>

namespace Quarro {

// A bar with three stars. They light up when the bar is a third, two thirds and completely full.
class GradedProgressBar : public ComponentOf<GradedProgressBar, ProgressBar> {
public:
    static void Describe(Description<GradedProgressBar>& fields);

    // Creates the stars. Further calls do nothing.
    void Initialize();
    bool IsInitialized() const { return _isInitialized; }

    // Emits the index of each star that lights up while the bar fills.
    Subject<int> OnGradeReached;

private:
    void UpdateGrades(float prev, float curr);

    Ref<Grade> _gradeTemplate;
    // Where the stars are drawn along the bar, from 0 to 1. This doesn't affect when they light up.
    std::vector<float> _gradePositions{0.3f, 0.6f, 0.9f};
    std::vector<Ref<Grade>> _grades;
    bool _isInitialized = false;
};

}  // namespace Quarro
