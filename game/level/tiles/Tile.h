#pragma once

#include "engine/animation/Tween.h"
#include "engine/physics/Collider.h"
#include "game/app/pool/IPooled.h"
#include "game/content/tiles/CTile.h"
#include "game/level/bodies/CPlatform.h"
#include "game/level/ground/Mosaic.h"

namespace Quarro {

class DigTileEffect;

// A tile of the level: carries out the commands of its `CTile`, and shows how the tile disappears. Its
// sprites are chosen by `Ground`, since they depend on the neighbours.
class Tile : public ComponentOf<Tile>, public IPooled {
public:
    // Seconds that a tile takes to vanish when it is blown up.
    static constexpr float DestroyTime = 0.1f;

    static void Describe(Description<Tile>& fields);

    Ref<Engine::Collider> Collider;
    Ref<Mosaic> TileRenderer;

    const Held<CTile>& Contract() const { return _contract; }

    void OnCreated() override;

private:
    void Setup(const TileSettings& settings);
    void Show(const TileState& state);
    Task<> RunDig(DigParameters parameters);
    void Destroy();
    void MakeEmpty();
    void Recycle();
    // Stops the current dig. The tile stays at the stage that it has reached.
    void StopDig();
    void SetStage(TileStageEnum stage) { _contract->State.Set(_contract->State.Value().WithStage(stage)); }

    Held<CTile> _contract;
    Held<CPlatform> _platform;
    std::shared_ptr<const WorldItem> _world;
    Ref<DigTileEffect> _digTileEffect;
    Disposables _digTask;
    Tween _fadeTween;
};

}  // namespace Quarro
