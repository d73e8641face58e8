#pragma once

#include "game/audio/AudioDirector.h"
#include "game/level/effects/TileBreakEffect.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/tiles/MechanicsTile.h"
#include "game/mechanics/tiles/MechanicsTileVisuals.h"

namespace Quarro {

// A special tile in place of an ordinary one, such as ice, a half-height stone, or one that can be passed
// from one side. Its kind depends on the colliders in its template and on the fields below.
class TileMechanicsObject : public ComponentOf<TileMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<TileMechanicsObject>& fields);

    Ref<MechanicsTile> Tile;
    // Optional. Picks one of several sprites for the tile, and shows it bursting when it breaks.
    Ref<MechanicsTileVisuals> Visuals;
    // False for a half-height tile.
    bool FillsCell = true;
    bool IsSlippery = false;
    // Whether a `HeavyObject` that comes to rest on the tile is fixed to it.
    bool HoldsHeavyObjects = false;

    void ProcessNeighbours(const GetTile& getTile) override;
    std::vector<Held<CTile>> GetTileOverrides() const override;

protected:
    void ConfigureInternal() override;
    CHealth& Health() const { return *_health; }

private:
    Held<CHealth> _health;
};

// A tile that breaks a moment after something has stepped or landed on it.
class BreakableTileMechanicsObject : public ComponentOf<BreakableTileMechanicsObject, TileMechanicsObject> {
public:
    static void Describe(Description<BreakableTileMechanicsObject>& fields);

    // The tile starts to break when it detects something at this height above its top, in cells.
    float DetectionHeight = 0.2f;
    // Plays from the moment something steps or lands on the tile until it breaks.
    Ref<TileBreakEffect> BreakEffect;
    Ref<Quarro::AudioDirector> AudioDirector;

    void OnFixedStep() override;

private:
    bool IsSteppedOn() const;
    Task<> BreakAfterDelay(float seconds);

    bool _isScanning = true;
};

}  // namespace Quarro
