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

// Something that Pelko picks up. What is buried can't be had before its tile is gone.
class CollectableDropObject
    : public ComponentOf<CollectableDropObject, ConfigurableSceneObjectOf<CollectableItem>> {
public:
    static void Describe(Description<CollectableDropObject>& fields);
    void Construct(CollectableContextModel& context) { _context = &context; }

    // Where it is picked up, and how far that reaches from its place unless its record says so.
    Ref<InteractiveZone> Trigger;
    Rect Reach{-0.5f, -0.5f, 1, 1};
    // These may be missing.
    Ref<Rigidbody> Body;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Gone at a touch, and flying from then on.
    Ref<SceneObject> Halo;
    Ref<ParticleSystem> Sparks;
    // Earth on it, as long as any of its tile is there.
    std::vector<Ref<SpriteRenderer>> DropMask;

    void ProcessNeighbours(const GetTile& getTile) override;
    void LinkToTiles(const GetTile& getTile) override;
    void StartSimulation() override { _contract->Simulating.Set(true); }
    // In this frame.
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
    // In cells, from its own place.
    ReadOnlyProperty<Rect> _triggerRect{Rect()};
};

}  // namespace Quarro
