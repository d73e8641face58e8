#pragma once

#include "engine/flow/ObservableMap.h"
#include "game/content/objects/MapObject.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/progress/RuinProgressData.h"

namespace Quarro {

// Something old in the earth that the player can have dug out.
class MapRuinObject : public ComponentOf<MapRuinObject, MapObject> {
public:
    static constexpr const char* RuinParameter = "ruinId";
    static void Describe(Description<MapRuinObject>& fields);

    // All are optional.
    Ref<SceneObject> MainView;
    Ref<SceneObject> ReadyToCollectView;
    Ref<SceneObject> CompletedView;

    MapObjectEnum Kind() const override { return MapObjectEnum::Ruin; }
    // The id of its item and its record. Empty if it was never set up.
    const std::string& RuinId() const { return _ruin->StringValue.Value(); }

    // `ruins` must outlive this.
    void BindProgress(const ObservableMap<std::string, RuinProgressData>& ruins);

protected:
    void ConfigureInternal() override;

private:
    enum class ViewStateEnum { Main = 1, ReadyToCollect = 2, Completed = 3 };
    static ViewStateEnum RuinProgressToState(const RuinProgressData& entry);

    void Show(const RuinProgressData& entry);
    void SwitchView(ViewStateEnum state, bool force);

    StringObjectParameter* _ruin = nullptr;
    Property<ViewStateEnum> _state{ViewStateEnum::Main};
    // Checks every second whether the ruin has been dug out.
    Subscription _timer;
    Disposables _switching;
};

}  // namespace Quarro
