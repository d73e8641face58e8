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

    // Who runs through its middle is taken.
    Ref<Quarro::InteractiveZone> InteractiveZone;
    // So wide it is for who stands still.
    float LightWidth = 0;
    // How far to the right it reaches for who stays there, behind the sign.
    float SignEdge = 0;
    // A wider one, where it begins to be heard: it can be used once. Both may be missing.
    Ref<Quarro::InteractiveZone> AudioTrigger;
    Ref<Quarro::AudioDirector> AudioDirector;

    // What is as high as the way up to the ceiling, three cells in the template; the light that falls through
    // the hole in that, or from the open sky as far as the lawn; and the hole.
    Ref<SceneObject> Shaft;
    Ref<SceneObject> Light;
    Ref<SceneObject> Daylight;
    Ref<SceneObject> Opening;

    void StartSimulation() override;
    // In this frame.
    void RemoveFromScene() override;

    void OnStarted() override;

protected:
    void ConfigureInternal() override;

private:
    void ReachUp();
    void WidenForWhoStands();
    void HearWhoComes();
    void Exit();

    PlayerModel* _player = nullptr;
    LevelBuilderModel* _level = nullptr;
};

}  // namespace Quarro
