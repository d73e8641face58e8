#pragma once

#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/map/builder/CMapTile.h"

namespace Quarro {

class AudioDirector;
struct TileSkin;

// A cell as it is seen: its upper face, the cut earth below its front edges, and a frame. What stands on it
// comes and goes with it.
class MapTile : public ComponentOf<MapTile> {
public:
    static void Describe(Description<MapTile>& fields);

    // Moves when something happens to the tile.
    Ref<SceneObject> TileSpritesRoot;
    Ref<SpriteRenderer> TileRenderer;
    Ref<SpriteRenderer> LeftSideRenderer;
    Ref<SpriteRenderer> RightSideRenderer;
    Ref<SpriteRenderer> FrameRenderer;
    Ref<SpriteRenderer> OutlineRenderer;
    // All tiles share one. None: they are silent.
    Ref<AudioDirector> Audio;

    // Its contract; made, and followed, from the first call on.
    CMapTile& Model();

private:
    struct Look {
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
    // Their ends come at once.
    void FinishAnimations();
    void PutIn(const Look& look);
    void SetAlpha(float alpha);

    Held<CMapTile> _model;
    // What it is to look like as soon as its old look has faded.
    Look _next;
    Tween _tileAnimation;
    // Of what comes up there; all else that its things do is the other one.
    Tween _growth;
    Tween _objectsAnimation;
};

}  // namespace Quarro
