#pragma once

#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/map/builder/CMapTile.h"

namespace Quarro {

class AudioDirector;
struct TileSkin;

// Draws a cell: its top, the cut earth below its front edges, a frame and an outline. The objects on the cell
// are only visible from the state `Opened` on.
class MapTile : public ComponentOf<MapTile> {
public:
    static void Describe(Description<MapTile>& fields);

    // The parent of the five renderers. It is animated when the tile changes or is tapped.
    Ref<SceneObject> TileSpritesRoot;
    Ref<SpriteRenderer> TileRenderer;
    Ref<SpriteRenderer> LeftSideRenderer;
    Ref<SpriteRenderer> RightSideRenderer;
    Ref<SpriteRenderer> FrameRenderer;
    Ref<SpriteRenderer> OutlineRenderer;
    // Plays the tile's sounds. Shared by all tiles; without it they are silent.
    Ref<AudioDirector> Audio;

    // Returns the tile's contract. The first call creates it, and the tile follows it from then on.
    CMapTile& Model();

private:
    struct Appearance {
        const TileSkin* Skin = nullptr;
        std::shared_ptr<Sprite> Frame;
    };

    void Place(Vector2Int cell);
    void Setup(const MapTileSettings& settings);
    void AddObject(MapObject& object);
    bool ObjectsAreVisible() const { return _model->State.Value() >= MapTileStateEnum::Opened; }

    void AnimateTile();
    void AnimateObjects(bool appear);
    void AnimateClick();
    // Jumps to the end of all animations.
    void FinishAnimations();
    void ApplyAppearance(const Appearance& appearance);
    void SetAlpha(float alpha);

    Held<CMapTile> _model;
    // What the tile changes to: once its old sprites have faded out, or once its objects have grown.
    Appearance _nextAppearance;
    Tween _tileAnimation;
    // Lets the objects on the tile grow into view. `_objectsAnimation` plays all their other animations.
    Tween _growAnimation;
    Tween _objectsAnimation;
};

}  // namespace Quarro
