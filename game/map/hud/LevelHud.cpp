/*
 * Copies a level's data into its board. `Setup` sets the label and switches every part that exists
 * on or off, whatever it was before, so it can be called again to show a newer entry on the same
 * board.
 */
#include "game/map/hud/LevelHud.h"

#include "engine/scene/RegisterComponent.h"
#include "game/map/hud/MapHudModel.h"

namespace Quarro {

REGISTER_COMPONENT(LevelHud, SortingGroup);

void LevelHud::Describe(Description<LevelHud>& fields) {
    fields.Add("Selected", &LevelHud::Selected)
        .Add("NotCompleted", &LevelHud::NotCompleted)
        .Add("Completed", &LevelHud::Completed)
        .Add("ItemsCompletedSticker", &LevelHud::ItemsCompletedSticker)
        .Require("Label", &LevelHud::Label)
        .Add("Stars", &LevelHud::Stars);
}

void LevelHud::Setup(const LevelHUDData& data, bool skipAnimation) {
    Place(data.Cell);
    if (NotCompleted) NotCompleted->SetActive(!data.Completed);
    if (Completed) Completed->SetActive(data.Completed);
    if (ItemsCompletedSticker) ItemsCompletedSticker->SetActive(!data.ItemsCompleted);
    if (Selected) Selected->SetActive(data.Selected);
    Label->Text = data.Label;
    // With 2 stars, the objects at 0 and 1 are on and the one at 2 is off.
    for (std::size_t i = 0; i < Stars.size(); ++i) Stars[i]->SetActive(static_cast<int>(i) < data.Stars);
    Appear(skipAnimation);
}

}  // namespace Quarro
