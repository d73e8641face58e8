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

// A secret room, covered by rock until Pelko walks in. A draught at its edge gives it away.
class HiddenSpaceMechanicsObject : public ComponentOf<HiddenSpaceMechanicsObject, MechanicsSceneObject> {
public:
    HiddenSpaceMechanicsObject();
    ~HiddenSpaceMechanicsObject() override;
    static void Describe(Description<HiddenSpaceMechanicsObject>& fields);
    void Construct(LevelMaskBuilder& maskBuilder, IAudio& audio);

    // How far inside the room Pelko must be to reveal it, in cells from each side. If negative, he reveals it
    // just before he gets in.
    float RevealDepth = 0.5f;
    Ref<InteractiveZone> Trigger;
    // The rock that covers the room.
    Ref<Mosaic> TilesImage;
    // The pictures the rock is made of. A cell's position decides which one it shows.
    std::vector<std::shared_ptr<Sprite>> Tiles;
    // The draught as it looks at the room's left edge. Mirrored at the right edge. Optional.
    Ref<SceneObject> Draught;
    // The colour of the mask that darkens the inside of the rock.
    Color MaskColor = Color::Black();
    std::shared_ptr<const AudioClip> RevealSound;

    // Whether the rock has faded away.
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
    // The room, relative to the object's own position.
    Property<Rect> _area;
    bool _showMask = true;
    std::unique_ptr<IMask> _mask;
    Subscription _draughtUpdates;
    Tween _animation;
};

}  // namespace Quarro
