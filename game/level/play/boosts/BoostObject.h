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

// Base of the objects that boosts bring into a level, such as rockets: they fly, leave a trail, and explode
// when they die.
class BoostObject : public ComponentOf<BoostObject> {
public:
    static void Describe(Description<BoostObject>& fields);

    // Creates the object in Pelko's scene. Returns null if there is no Pelko, or if the template can't be
    // loaded. Throws if the template has no `T`.
    template <class T>
    static T* Spawn(const AssetRef<Template>& from, const PlayerModel& player) {
        SceneObject* made = Instantiate(from, player);
        return made ? &made->Need<T>() : nullptr;
    }
    // Puts the object beside Pelko, offset in the direction that he is looking.
    void PlaceBeside(const PlayerModel& player, Vector2 offset);

    void OnCreated() override;

protected:
    // Sets up the explosion, and puts the object on `spawnLayer`, where it doesn't collide with Pelko.
    void ConfigureBase(const ExplosiveSettings& settings, int spawnLayer, BoostContextModel& context);
    // Puts the object back on its own layer a moment later, when it is clear of Pelko.
    void RestoreLayerLater();
    // Throws the object up and to the side: 1 for right, -1 for left.
    void Throw(float side, float force);
    void SetTrailActive(bool isActive);

    Rigidbody& Body() const { return *_rigidbody; }
    CHealth& Health() const { return *_health; }
    void PlaySound(AudioEventEnum event) {
        if (_audio) _audio->Model().Event.Next(event);
    }
    void PlaySound(AudioEventEnum event, bool isOn) {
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
