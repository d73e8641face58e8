#pragma once

#include "game/content/items/StageItem.h"
#include "game/map/stages/StageView.h"
#include "game/ui/carousel/AdvancedScrollView.h"

namespace Engine {
class Template;
class UiGraphic;
}  // namespace Engine

namespace Quarro {

// An entry of the carousel. The last one has no stage: it says that more will follow.
struct StageOption {
    std::shared_ptr<const StageItem> Stage;
    bool operator==(const StageOption&) const = default;
};

// The carousel of all stages, arranged around a planet. The planet's colour blends between those of the two
// nearest stages.
class StagesScrollView : public ComponentOf<StagesScrollView, CircularScrollView<StageOption, StageView>> {
public:
    static void Describe(Description<StagesScrollView>& fields);

    void Configure(std::shared_ptr<const StageItem> initialStage,
                   const ReadOnlyProperty<bool>& isInteractable);

protected:
    std::vector<StageOption> GetItems() override;
    int CalculateInitialIndexInternal() override;
    Task<Ref<StageView>> LoadAndBindView(int index) override;

private:
    void UpdatePlanetColor(float position);

    std::shared_ptr<const Template> _toBeContinuedView;
    Ref<UiGraphic> _planet;

    std::shared_ptr<const StageItem> _initialStage;
};

}  // namespace Quarro
