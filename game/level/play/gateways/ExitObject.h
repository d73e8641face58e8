#pragma once

#include "game/audio/AudioDirector.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/level/play/gateways/GatewaySceneObject.h"

namespace Quarro {

class LevelBuilderModel;
class PlayerModel;

// The exit of a level. Pelko completes the level by leaving through it. Usable once the level has started.
class ExitObject : public ComponentOf<ExitObject, GatewaySceneObject> {
public:
    static void Describe(Description<ExitObject>& fields);
    void Construct(PlayerModel* player, LevelBuilderModel* builder);

    // Pelko leaves when he is in this zone. It only covers the middle of the light that falls on the exit,
    // but widens while he stands still.
    Ref<Quarro::InteractiveZone> InteractiveZone;
    // The width of the light in cells, and of the zone while Pelko stands still. If 0, the zone never widens.
    float LightWidth = 0;
    // If Pelko stays for a second, even beside the light, the zone widens again, to cover the exit's sign.
    // This is its right edge then, relative to the zone's object.
    float SignRightEdge = 0;
    // `AudioTrigger` is a larger zone around the exit. When Pelko enters it, `AudioDirector` plays a sound.
    // Both are optional.
    Ref<Quarro::InteractiveZone> AudioTrigger;
    Ref<Quarro::AudioDirector> AudioDirector;

    // Holds `Light`, and the mask within which `Rope` is visible. Stretched up to the ceiling. In the
    // template, `Shaft` and `Daylight` must be as high as `GatewayItem::Height`.
    Ref<SceneObject> Shaft;
    // The light that falls through `Opening`.
    Ref<SceneObject> Light;
    // Shown instead of `Light` and `Opening` if there is no ceiling in view.
    Ref<SceneObject> Daylight;
    // A hole in the ceiling.
    Ref<SceneObject> Opening;

    void StartSimulation() override;
    // Destroys the exit in this frame, while the base class would wait for the next one.
    void RemoveFromScene() override;

    void OnStarted() override;

protected:
    void ConfigureInternal() override;

private:
    void FitToCeiling();
    void WidenZoneWhilePelkoStays();
    void PlaySoundOnApproach();
    void Exit();

    PlayerModel* _player = nullptr;
    LevelBuilderModel* _builder = nullptr;
};

}  // namespace Quarro
