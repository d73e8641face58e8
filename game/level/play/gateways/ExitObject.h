#pragma once

#include "game/audio/AudioDirector.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/level/play/gateways/GatewaySceneObject.h"

namespace Quarro {

class LevelBuilderModel;
class PlayerModel;

// Where Pelko leaves the level, which completes it. It opens when the level starts.
class ExitObject : public ComponentOf<ExitObject, GatewaySceneObject> {
public:
    static void Describe(Description<ExitObject>& fields);
    void Construct(PlayerModel* player, LevelBuilderModel* level);

    // Pelko leaves when he enters this zone. While he runs, only the middle of the light counts.
    Ref<Quarro::InteractiveZone> InteractiveZone;
    // How wide the zone is when he stands still.
    float LightWidth = 0;
    // How far to the right the zone reaches, behind the sign, when he stays there.
    float SignEdge = 0;
    // A wider zone where the exit makes itself heard, once per visit. Both are optional.
    Ref<Quarro::InteractiveZone> AudioTrigger;
    Ref<Quarro::AudioDirector> AudioDirector;

    // `Shaft` is as high as the way up to the ceiling, three cells in the template. `Light` falls through the
    // hole in the ceiling, `Daylight` from the open sky as far as the lawn. `Opening` is the hole.
    Ref<SceneObject> Shaft;
    Ref<SceneObject> Light;
    Ref<SceneObject> Daylight;
    Ref<SceneObject> Opening;

    void StartSimulation() override;
    // Takes effect in this frame.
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
