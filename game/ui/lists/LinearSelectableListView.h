#pragma once

#include "game/ui/lists/SelectableListView.h"

namespace Quarro {

NAMED_ENUM(OrientationEnum, Vertical = 0, Horizontal = 1)

// A list in one row or one column. Keys wrap around at its ends and skip entries that aren't enabled.
class LinearSelectableListView : public ComponentOf<LinearSelectableListView, SelectableListView> {
public:
    static void Describe(Description<LinearSelectableListView>& fields);

    void OnStarted() override;

protected:
    void ProcessNavigationInput(SystemInputEnum command) override;

private:
    // Returns the index of the first enabled entry, starting at `index` and moving by `step`. Wraps around.
    int FixIndex(int index, int step);
    // Moves the selection by `step`, and on to the next enabled entry if needed.
    void MoveSelection(int step);

    OrientationEnum _orientation = OrientationEnum::Vertical;
};

}  // namespace Quarro
