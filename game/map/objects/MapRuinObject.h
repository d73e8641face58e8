#pragma once

#include "engine/flow/ObservableMap.h"
#include "game/content/objects/MapObject.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/progress/RuinProgressData.h"

namespace Quarro {

// A ruin in the earth. Digging it out takes time, and gives a reward.
class MapRuinObject : public ComponentOf<MapRuinObject, MapObject> {
public:
    static constexpr const char* RuinParameter = "ruinId";
    static void Describe(Description<MapRuinObject>& fields);

    // Shown until the ruin is dug out. All three views are optional.
    Ref<SceneObject> MainView;
    // Shown while the reward waits to be collected.
    Ref<SceneObject> ReadyToCollectView;
    // Shown once the reward has been collected.
    Ref<SceneObject> CompletedView;

    MapObjectEnum Kind() const override { return MapObjectEnum::Ruin; }
    // The id of the ruin's item and of its progress. Empty if it was never set.
    const std::string& RuinId() const { return _ruinIdParameter->StringValue.Value(); }

    // Shows the state that the ruin's record in `ruins` has, now and whenever the record changes.
    void BindProgress(const ObservableMap<std::string, RuinProgressData>& ruins);

protected:
    void ConfigureInternal() override;

private:
    enum class ViewStateEnum { Main = 1, ReadyToCollect = 2, Completed = 3 };
    static ViewStateEnum RuinProgressToState(const RuinProgressData& entry);

    void Show(const RuinProgressData& entry);
    void SwitchView(ViewStateEnum state, bool force);

    StringObjectParameter* _ruinIdParameter = nullptr;
    Property<ViewStateEnum> _state{ViewStateEnum::Main};
    // Checks every second whether the ruin has been dug out.
    Subscription _timer;
    Disposables _switchAnimations;
};

}  // namespace Quarro
