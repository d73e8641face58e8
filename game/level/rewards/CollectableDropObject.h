#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/items/CollectableItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/mechanics/CMechanics.h"

namespace Engine {
class Rigidbody;
}

namespace Quarro {

class AudioDirector;
class CollectableContextModel;

// An object for Pelko to pick up. If it is buried, he can't get it until its tile is gone.
class CollectableDropObject
    : public ComponentOf<CollectableDropObject, ConfigurableSceneObjectOf<CollectableItem>> {
public:
    static void Describe(Description<CollectableDropObject>& fields);
    void Construct(CollectableContextModel& context) { _context = &context; }

    // The zone where Pelko picks up the object.
    Ref<InteractiveZone> Trigger;
    // The zone's default area, relative to the object. A level can set a different one for each object.
    Rect DefaultPickupArea{-0.5f, -0.5f, 1, 1};
    // `Body` and `AudioDirector` are optional.
    Ref<Rigidbody> Body;
    Ref<Quarro::AudioDirector> AudioDirector;
    // When the object is picked up, the halo disappears and sparks fly. Both are optional.
    Ref<SceneObject> Halo;
    Ref<ParticleSystem> Sparks;
    // The earth that covers a buried object. Visible as long as any of its tile is left.
    std::vector<Ref<SpriteRenderer>> DropMask;

    void ProcessNeighbours(const GetTile& getTile) override;
    void LinkToTiles(const GetTile& getTile) override;
    void StartSimulation() override { _contract->Simulating.Set(true); }
    // Destroys the object in this frame, not in the next one as the base class does.
    void RemoveFromScene() override;

    void OnCreated() override;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    void Collect();
    void PlaceTrigger(const Rect& area, const Vector3& position);

    CollectableContextModel* _context = nullptr;
    Held<CMechanics> _contract;
    // The area of `Trigger`, in cells, relative to the object's position.
    ReadOnlyProperty<Rect> _triggerRect{Rect()};
};

}  // namespace Quarro
