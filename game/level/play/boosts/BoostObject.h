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
    static T* Spawn(const AssetRef<Template>& templateRef, const PlayerModel& player) {
        SceneObject* object = Instantiate(templateRef, player);
        return object ? &object->Need<T>() : nullptr;
    }
    // Puts the object beside Pelko, offset in the direction that he is looking.
    void PlaceBeside(const PlayerModel& player, Vector2 offset);

    void OnCreated() override;

protected:
    // Sets up the explosion, and puts the object on `spawnLayer`, where it doesn't collide with Pelko.
    void ConfigureBase(const ExplosiveSettings& settings, int spawnLayer, BoostContextModel& context);
    // Puts the object back on its own layer after 0.1 s. By then it should be clear of Pelko.
    void RestoreLayerLater();
    // Throws the object diagonally up. `directionX` is 1 to the right, -1 to the left.
    void Throw(float directionX, float force);
    void SetTrailActive(bool isActive);

    Rigidbody& Body() const { return *_rigidbody; }
    CHealth& Health() const { return *_health; }
    void PlaySound(AudioEventEnum event) {
        if (_audio) _audio->Model().Event.Next(event);
    }
    void SetSoundPlaying(AudioEventEnum event, bool isPlaying) {
        if (_audio) _audio->Model().ToggleEvent.Next({event, isPlaying});
    }

private:
    static SceneObject* Instantiate(const AssetRef<Template>& templateRef, const PlayerModel& player);

    Ref<Rigidbody> _rigidbody;
    Ref<Explosive> _explosive;
    Ref<MechanicsBodySwitcher> _bodySwitcher;
    std::vector<Ref<ParticleSystem>> _trailParticles;
    Ref<AudioDirector> _audio;
    Held<CHealth> _health;
    int _ownLayer = 0;
};

}  // namespace Quarro
