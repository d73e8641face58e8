/*
 * Adds stars to a progress bar by copying a template, and lights them as the bar's value changes.
 * `Initialize` must run first, since it creates the stars and subscribes to `OnValueChange`.
 */
#include "game/ui/rewards/GradedProgressBar.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

namespace Quarro {

REGISTER_COMPONENT(GradedProgressBar);

void GradedProgressBar::Describe(Description<GradedProgressBar>& fields) {
    fields.Include<ProgressBar>()
        .Require("GradeTemplate", &GradedProgressBar::_gradeTemplate)
        .Add("GradePositions", &GradedProgressBar::_gradePositions);
}

void GradedProgressBar::Initialize() {
    if (std::exchange(_isInitialized, true)) return;
    SceneObject& pattern = _gradeTemplate->Object();
    for (float position : _gradePositions) {
        auto& grade = pattern.Parent()->Adopt(CopyOf(pattern)).Need<Grade>();
        UiRect& rect = grade.GetRect();
        rect.SetAnchors({position, rect.AnchorMin().Y}, {position, rect.AnchorMax().Y});
        // Puts the copy into its unlit state, as a `Grade` counts as lit at first.
        grade.SetState(false);
        _grades.push_back(grade);
    }
    pattern.SetActive(false);
    // Done before subscribing, so this reset doesn't reach `UpdateGrades`.
    SetProgress(0, true);
    OnValueChange.Subscribe([this](const ValueChange& change) { UpdateGrades(change.Old, change.New); })
        .AddTo(UntilDestroyed);
}

// From 0.5 to 0.7 only star 1 lights up, since 0.7 passes 2/3. A jump from 0 to 1 emits 0, 1 and 2
// in order.
void GradedProgressBar::UpdateGrades(float prev, float curr) {
    for (std::size_t i = 0; i < _grades.size(); ++i) {
        bool isOn = curr >= static_cast<float>(i + 1) / 3;
        if (isOn == _grades[i]->GetState()) continue;
        _grades[i]->SetState(isOn);
        if (prev < curr) OnGradeReached.Next(static_cast<int>(i));
    }
}

}  // namespace Quarro
