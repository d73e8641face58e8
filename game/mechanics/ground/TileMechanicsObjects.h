#pragma once

#include "game/audio/AudioDirector.h"
#include "game/level/effects/TileBreakEffect.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/tiles/MechanicsTile.h"
#include "game/mechanics/tiles/MechanicsTileVisuals.h"

namespace Quarro {

// A tile unlike those of the ground, in the place of one: ice, half a stone, one that can be passed from one
// side. What makes it so are the colliders in its template.
class TileMechanicsObject : public ComponentOf<TileMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<TileMechanicsObject>& fields);

    Ref<MechanicsTile> Tile;
    // Optional: gives it one of several looks, and lets it burst.
    Ref<MechanicsTileVisuals> Visuals;
    // Off for one of half the height.
    bool FillsCell = true;
    bool IsSlippery = false;
    // Things that lie on it are tied to it.
    bool HoldsHeavyObjects = false;

    void ProcessNeighbours(const GetTile& getTile) override;
    std::vector<Held<CTile>> GetTileOverrides() const override;

protected:
    void ConfigureInternal() override;
    CHealth& Health() const { return *_health; }

private:
    Held<CHealth> _health;
};

// Bears once: it breaks some time after somebody has stepped on it.
class BreakableTileMechanicsObject : public ComponentOf<BreakableTileMechanicsObject, TileMechanicsObject> {
public:
    static void Describe(Description<BreakableTileMechanicsObject>& fields);

    // How far above its top somebody is found.
    float DetectionHeight = 0.2f;
    // Plays until it breaks.
    Ref<TileBreakEffect> BreakEffect;
    Ref<Quarro::AudioDirector> AudioDirector;

    void OnFixedStep() override;

private:
    bool IsSteppedOn() const;
    Task<> Break(float seconds);

    bool _isScanning = true;
};

}  // namespace Quarro
