#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/ObservableMap.h"
#include "game/content/objects/MapObject.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/progress/GateProgressData.h"

namespace Quarro {

// Blocks the land behind it until the player opens it, for which he needs enough stars.
class MapGateObject : public ComponentOf<MapGateObject, MapObject> {
public:
    static constexpr const char* StarsParameterName = "stars";
    static void Describe(Description<MapGateObject>& fields);

    // All visible parts of the gate. Hidden once the gate is open.
    Ref<SceneObject> View;

    MapObjectEnum Kind() const override { return MapObjectEnum::Gate; }
    int StarsRequired() const { return _starsParameter->IntValue.Value(); }

    // Hides the gate as soon as its record in `gates` says that it is unlocked.
    void BindProgress(const ObservableMap<std::string, GateProgressData>& gates);
    // With `force`, hides the gate at once, without animation.
    void Hide(bool force);

protected:
    void ConfigureInternal() override;

private:
    IntObjectParameter* _starsParameter = nullptr;
    Tween _hideAnimation;
};

}  // namespace Quarro
