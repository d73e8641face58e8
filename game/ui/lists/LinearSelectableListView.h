#pragma once

#include "game/ui/lists/SelectableListView.h"

namespace Quarro {

NAMED_ENUM(OrientationEnum, Vertical = 0, Horizontal = 1)

// One row or one column. Keys go round its ends and pass over entries that are not there.
class LinearSelectableListView : public ComponentOf<LinearSelectableListView, SelectableListView> {
public:
    static void Describe(Description<LinearSelectableListView>& fields);

    void OnStarted() override;

protected:
    void ProcessNavigationInput(SystemInputEnum command) override;

private:
    // The entry at an index, or the next one by `step` that is there.
    int FixIndex(int index, int step);
    // Keeps the choice on an entry that is there.
    void Follow(int step);

    OrientationEnum _orientation = OrientationEnum::Vertical;
};

}  // namespace Quarro
