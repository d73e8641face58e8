#pragma once

#include "game/ui/rewards/Grade.h"
#include "game/ui/rewards/ProgressBar.h"

#include <vector>

namespace Quarro {

// A bar with stars that light up at each third.
class GradedProgressBar : public ComponentOf<GradedProgressBar, ProgressBar> {
public:
    static void Describe(Description<GradedProgressBar>& fields);

    // Once; makes the stars.
    void Initialize();
    bool IsInitialized() const { return _isInitialized; }

    // A star lights up while the bar fills: which one, from 0 on.
    Subject<int> OnGradeReached;

private:
    void UpdateGrades(float prev, float curr);

    Ref<Grade> _gradeTemplate;
    // Where they stand along the bar.
    std::vector<float> _gradePositions{0.3f, 0.6f, 0.9f};
    std::vector<Ref<Grade>> _grades;
    bool _isInitialized = false;
};

}  // namespace Quarro
