#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/ObservableMap.h"
#include "game/content/objects/MapObject.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/progress/GateProgressData.h"

namespace Quarro {

// Bars the way to something until the player has enough stars.
class MapGateObject : public ComponentOf<MapGateObject, MapObject> {
public:
    static constexpr const char* StarsParameterName = "stars";
    static void Describe(Description<MapGateObject>& fields);

    // Everything visible of the gate; hidden once it is open.
    Ref<SceneObject> View;

    MapObjectEnum Kind() const override { return MapObjectEnum::Gate; }
    int StarsRequired() const { return _stars->IntValue.Value(); }

    // `gates` must outlive this.
    void BindProgress(const ObservableMap<std::string, GateProgressData>& gates);
    void Hide(bool force);

protected:
    void ConfigureInternal() override;

private:
    IntObjectParameter* _stars = nullptr;
    Tween _hiding;
};

}  // namespace Quarro
