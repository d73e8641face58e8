#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/data/AssetField.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Template.h"
#include "game/audio/AudioDirector.h"
#include "game/content/items/ExplosiveSettings.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/explosions/Explosive.h"
#include "game/mechanics/tiles/MechanicsBodySwitcher.h"

namespace Quarro {

class BoostContextModel;
class PlayerModel;

// Base of what boosts bring into a level: it flies, trails something behind it, and blows up when it dies.
class BoostObject : public ComponentOf<BoostObject> {
public:
    static void Describe(Description<BoostObject>& fields);

    // A new one in the scene. Null if there is none to make, which the log tells.
    template <class T>
    static T* Spawn(const AssetRef<Template>& from, const PlayerModel& player) {
        SceneObject* made = Instantiate(from, player);
        return made ? &made->Need<T>() : nullptr;
    }
    // Beside Pelko; the offset leads to where he looks.
    void PlaceBeside(const PlayerModel& player, Vector2 offset);

    void OnCreated() override;

protected:
    // For its first moments it is on a layer where it doesn't touch Pelko.
    void ConfigureBase(const ExplosiveSettings& settings, int spawnLayer, BoostContextModel& context);
    void ReturnToLayer();
    // Up and to the side, as far as the force goes.
    void Throw(float side, float force);
    void SetTrailActive(bool isActive);

    Rigidbody& Body() const { return *_rigidbody; }
    CHealth& Health() const { return *_health; }
    void Hear(AudioEventEnum event) {
        if (_audio) _audio->Model().Event.Next(event);
    }
    void Hear(AudioEventEnum event, bool isOn) {
        if (_audio) _audio->Model().ToggleEvent.Next({event, isOn});
    }

private:
    static SceneObject* Instantiate(const AssetRef<Template>& from, const PlayerModel& player);

    Ref<Rigidbody> _rigidbody;
    Ref<Explosive> _explosive;
    Ref<MechanicsBodySwitcher> _bodySwitcher;
    std::vector<Ref<ParticleSystem>> _trailParticles;
    Ref<AudioDirector> _audio;
    Held<CHealth> _health;
    int _layer = 0;
};

}  // namespace Quarro
