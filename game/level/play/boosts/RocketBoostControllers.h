/*
 * Spawns a rocket when the boost starts and destroys it when the boost ends. The template does the
 * steps that both kinds share and leaves the launch to `ActivateRocket`, which receives the rocket
 * inactive and must activate it.
 */
#pragma once

#include "game/app/log/Log.h"
#include "game/content/items/boosts/BoostItems.h"
#include "game/economy/inventory/BoostController.h"
#include "game/level/play/boosts/RocketBoostObjects.h"
#include "game/player/PlayerModel.h"

namespace Quarro {

// Creates a rocket in the level. The boost lasts until the attempt ends, even if the rocket explodes earlier.
template <class Item, class Object>
class RocketBoostController : public BoostController<Item> {
public:
    using BoostController<Item>::BoostController;

protected:
    virtual void ActivateRocket(Object& rocket) = 0;
    // Falls back to 1 without a character, so that a rocket still has a direction to fly in.
    float LookDirectionX() const {
        const Held<ICharacterContext>& pelko = this->Player.CharacterContext.Value();
        return pelko ? ToVector2(pelko->LookDirection.Value()).X : 1;
    }

private:
    void ActivateInternal() final {
        Corvane::SDK::Core::Log::Info("Rocket boost used");
        auto* rocket = BoostObject::Spawn<Object>(this->Item->Rocket, this->Player);
        if (!rocket) return;
        // Stored before the launch, so that the boost can also destroy a rocket that is still
        // waiting.
        _object = rocket->Object();
        _object->SetActive(false);
        ActivateRocket(*rocket);
    }
    void DisposeInternal() final {
        // The rocket may be gone already, or may never have been spawned.
        if (_object) _object->Destroy();
    }

    Ref<SceneObject> _object;
};

// Creates a rocket that flies in the direction that Pelko is looking.
class HorizontalRocketBoostController final
    : public RocketBoostController<HorizontalRocketBoostItem, HorizontalRocketBoostObject> {
public:
    using RocketBoostController::RocketBoostController;

private:
    void ActivateRocket(HorizontalRocketBoostObject& rocket) override;
};

// Creates a rocket that is thrown in the direction that Pelko is looking, then flies up.
class VerticalRocketBoostController final
    : public RocketBoostController<VerticalRocketBoostItem, VerticalRocketBoostObject> {
public:
    using RocketBoostController::RocketBoostController;

private:
    void ActivateRocket(VerticalRocketBoostObject& rocket) override;
};

}  // namespace Quarro
