#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/shutters/IShutter.h"
#include "game/ui/shutters/ShutterCurtain.h"

#include <memory>

namespace Engine {
class AudioClip;
class AudioSource;
}  // namespace Engine

namespace Quarro {

class IAudio;
class ShutterModel;

// Covers the screen with a curtain. A shutter of type `Scene` survives the change to the next scene, uncovers
// that scene, and is destroyed with it.
class Shutter : public ComponentOf<Shutter>, public IShutter {
public:
    static void Describe(Description<Shutter>& fields);

    // Registers the shutter with the model until the shutter is destroyed. A `Scene` shutter deregisters
    // earlier: as soon as it has uncovered the next scene.
    void Configure(ShutterModel& shutterModel, ShutterTypeEnum type, IAudio& audio);

    ReadOnlyProperty<ShutterStateEnum> State() const override { return _state; }
    Task<> ShowAsync(bool skipAnimation) override;
    Task<> HideAsync(bool skipAnimation) override;

    void OnDestroyed() override;

private:
    Task<> Show(float seconds);
    Task<> Hide(float seconds);
    void Play(const std::shared_ptr<AudioClip>& clip) const;

    // The visible part; inactive while the shutter is hidden.
    Ref<ShutterCurtain> _curtain;
    Ref<AudioSource> _audioSource;
    std::shared_ptr<AudioClip> _showAudioClip;
    std::shared_ptr<AudioClip> _hideAudioClip;
    float _showSeconds = 0.2f;
    float _hideSeconds = 0.2f;

    ShutterModel* _shutterModel = nullptr;
    ShutterTypeEnum _type = ShutterTypeEnum::Scene;
    Property<ShutterStateEnum> _state;
    Task<> _transition;
};

}  // namespace Quarro
