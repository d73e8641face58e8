#pragma once

#include "engine/animation/Tween.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/level/grid/LevelGrid.h"
#include "game/level/ground/Mosaic.h"
#include "game/mechanics/MechanicsSceneObject.h"

namespace Engine {
class AudioClip;
}

namespace Quarro {

class IAudio;
class IMask;
class LevelMaskBuilder;

// A secret room: rock lies over it until Pelko walks in. A draught at its edge gives it away.
class HiddenSpaceMechanicsObject : public ComponentOf<HiddenSpaceMechanicsObject, MechanicsSceneObject> {
public:
    HiddenSpaceMechanicsObject();
    ~HiddenSpaceMechanicsObject() override;
    static void Describe(Description<HiddenSpaceMechanicsObject>& fields);
    void Construct(LevelMaskBuilder& maskBuilder, IAudio& audio);

    // How far inside, from each side, he must be.
    float RevealDepth = 0.5f;
    Ref<InteractiveZone> Trigger;
    // The rock before it, and what it is made of; cells choose by their place.
    Ref<Mosaic> TilesImage;
    std::vector<std::shared_ptr<Sprite>> Tiles;
    // Looks to the left. Optional.
    Ref<SceneObject> Draught;
    // Of the dark inside of the rock.
    Color MaskColor = Color::Black();
    std::shared_ptr<const AudioClip> RevealSound;

    // Nothing lies over it any longer.
    bool IsOpen() const { return TilesImage->Color.A <= 0; }

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    void UpdateArea();
    void UpdateMask();
    void Reveal();
    void Fade(float alpha);

    LevelMaskBuilder* _maskBuilder = nullptr;
    IAudio* _audio = nullptr;
    LevelGrid _coveredCells;
    // From its own place.
    Property<Rect> _area;
    bool _showMask = true;
    std::unique_ptr<IMask> _mask;
    Subscription _draught;
    Tween _animation;
};

}  // namespace Quarro
