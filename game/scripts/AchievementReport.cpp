#include "game/scripts/AchievementReport.h"

#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"

namespace Quarro {

void AchievementReport::Construct(EventCounterPromise& counters, AchievementsUiPromise& ui, World& world) {
    world.System<StateReport>()
        .Add([&ui] {
            AchievementsUiModel* const* model = ui.TryGet();
            int readyCount = model ? (*model)->ReminderCount().Value() : 0;
            return readyCount > 0 ? "feats ready " + std::to_string(readyCount) : "";
        })
        .AddTo(_disposables);
    world.System<ScriptRequests>()
        .Add("count",
             [&counters](std::string_view counts) {
                 EventCounterModel* const* model = counters.TryGet();
                 if (!model) return false;
                 FieldContext context(true);
                 DescriptionOf<EventCounterModel>().Read(*model, Json::Parse(counts), context);
                 return true;
             })
        .AddTo(_disposables);
}

}  // namespace Quarro
