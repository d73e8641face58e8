#pragma once

#include "game/audio/AudioDirector.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/level/play/gateways/GatewaySceneObject.h"

namespace Quarro {

class LevelBuilderModel;
class PlayerModel;

// Where Pelko leaves the level, which completes it. It can be used once the level has started.
class ExitObject : public ComponentOf<ExitObject, GatewaySceneObject> {
public:
    static void Describe(Description<ExitObject>& fields);
    void Construct(PlayerModel* player, LevelBuilderModel* level);

    // Pelko leaves when he is in this zone. While he runs, it only covers the middle of the light that falls
    // on the exit; while he stands still, it is wider.
    Ref<Quarro::InteractiveZone> InteractiveZone;
    // The width of the zone while Pelko stands still, in cells. As wide as the light.
    float LightWidth = 0;
    // The right edge of the zone once Pelko has stayed for a while, relative to the zone's object. This edge
    // lies behind the exit's sign.
    float SignEdge = 0;
    // When Pelko enters this wider zone, the exit plays a sound. Both are optional.
    Ref<Quarro::InteractiveZone> AudioTrigger;
    Ref<Quarro::AudioDirector> AudioDirector;

    // `Shaft` reaches up to the ceiling and `Opening` is the hole in it, through which `Light` falls. If
    // there is no ceiling in view, `Daylight` is shown instead of the light and the hole. The template draws
    // `Shaft` and `Daylight` as high as the item's `Height`.
    Ref<SceneObject> Shaft;
    Ref<SceneObject> Light;
    Ref<SceneObject> Daylight;
    Ref<SceneObject> Opening;

    void StartSimulation() override;
    // Removes the exit in this frame, while other objects are removed in the next.
    void RemoveFromScene() override;

    void OnStarted() override;

protected:
    void ConfigureInternal() override;

private:
    void FitToCeiling();
    void WidenZoneWhileIdle();
    void PlaySoundOnApproach();
    void Exit();

    PlayerModel* _player = nullptr;
    LevelBuilderModel* _level = nullptr;
};

}  // namespace Quarro
