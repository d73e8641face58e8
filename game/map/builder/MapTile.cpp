#include "game/map/builder/MapTile.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/audio/AudioDirector.h"
#include "game/content/items/StageItem.h"
#include "game/content/layers/LayerUtils.h"
#include "game/content/objects/MapObject.h"

namespace Quarro {

REGISTER_COMPONENT(MapTile);

// Not exactly 0, since an object scaled to 0 has no inverse transform.
constexpr float TinyScale = 0.0001f;

void MapTile::Describe(Description<MapTile>& fields) {
    fields.Require("TileSpritesRoot", &MapTile::TileSpritesRoot)
        .Require("TileRenderer", &MapTile::TileRenderer)
        .Require("LeftSideRenderer", &MapTile::LeftSideRenderer)
        .Require("RightSideRenderer", &MapTile::RightSideRenderer)
        .Require("FrameRenderer", &MapTile::FrameRenderer)
        .Require("OutlineRenderer", &MapTile::OutlineRenderer);
}

CMapTile& MapTile::Model() {
    if (_model) return *_model;
    _model = CMapTile::GetOrCreate(*this);
    _model->AddTo(UntilDestroyed);
    _model->Objects.Added()
        .Subscribe([this](const ListItem<Ref<MapObject>>& added) { AddObject(*added.Value); })
        .AddTo(UntilDestroyed);
    _model->Click.Subscribe([this] { AnimateClick(); }).AddTo(UntilDestroyed);
    _model->Settings.Subscribe([this](const MapTileSettings& settings) { Setup(settings); })
        .AddTo(UntilDestroyed);
    _model->Cell.Subscribe([this](Vector2Int cell) { Place(cell); }).AddTo(UntilDestroyed);
    return *_model;
}

void MapTile::Place(Vector2Int cell) {
    Object().SetPosition(Utils::CellUtils::IsometricSpaceToWorld(cell));
    int order = LayerUtils::MapCellToSortingOrder(cell);
    TileRenderer->SortingOrder = order + static_cast<int>(MapGraphicsLayerEnum::TileLayer);
    LeftSideRenderer->SortingOrder = order + static_cast<int>(MapGraphicsLayerEnum::SideLayer);
    RightSideRenderer->SortingOrder = LeftSideRenderer->SortingOrder;
    FrameRenderer->SortingOrder = order + static_cast<int>(MapGraphicsLayerEnum::FramesLayer);
}

void MapTile::Setup(const MapTileSettings& settings) {
    Object().SetActive(settings.State != MapTileStateEnum::Hidden);
    const MapGraphicsSet* graphics = settings.Stage->GetGraphics().get();
    // A change without animation doesn't interrupt objects that are still growing. The portal needs that: its
    // cell is completed as soon as land reaches it, and completed cells change without animation.
    bool keepsGrowing = !settings.AnimationRequired && _growAnimation.IsPlaying() && ObjectsAreVisible();
    // If objects are hidden before they have finished growing, they shrink from their current size.
    if (settings.AnimationRequired && !ObjectsAreVisible()) _growAnimation.Kill();
    if (!keepsGrowing) FinishAnimations();
    if (graphics) {
        _nextAppearance = {graphics->TileSkins.GetByTileState(settings.State),
                           graphics->Frames.GetByTileState(settings.State)};
    }
    if (keepsGrowing) return;
    if (!settings.AnimationRequired) {
        ApplyAppearance(_nextAppearance);
        SetAlpha(1);
        for (const Ref<MapObject>& object : _model->Objects) object->Object().SetActive(ObjectsAreVisible());
        return;
    }
    AnimateObjects(ObjectsAreVisible());
    AnimateTile();
    if (!Audio) return;
    if (settings.State == MapTileStateEnum::NoncompleteInteractive)
        Audio->Model().Event.Next(AudioEventEnum::MapLevelOpened);
    if (settings.State == MapTileStateEnum::Opened) Audio->Model().Event.Next(AudioEventEnum::MapTileBought);
}

void MapTile::ApplyAppearance(const Appearance& appearance) {
    Vector2Int cell = _model->Cell.Value();
    TileRenderer->Sprite = appearance.Skin ? appearance.Skin->Top : nullptr;
    LeftSideRenderer->Sprite = appearance.Skin ? appearance.Skin->GetLeftForCell(cell) : nullptr;
    RightSideRenderer->Sprite = appearance.Skin ? appearance.Skin->GetRightForCell(cell) : nullptr;
    FrameRenderer->Sprite = appearance.Frame;
    OutlineRenderer->Sprite = appearance.Skin ? appearance.Skin->Outline : nullptr;
    for (const Ref<SpriteRenderer>& renderer :
         {LeftSideRenderer, RightSideRenderer, FrameRenderer, OutlineRenderer})
        renderer->SetEnabled(renderer->Sprite != nullptr);
}

void MapTile::SetAlpha(float alpha) {
    for (const Ref<SpriteRenderer>& renderer :
         {TileRenderer, LeftSideRenderer, RightSideRenderer, FrameRenderer, OutlineRenderer}) {
        renderer->Color.A = alpha;
    }
}

void MapTile::FinishAnimations() {
    bool wasAnimated = _tileAnimation.IsPlaying();
    _tileAnimation.Complete();
    _growAnimation.Complete();
    _objectsAnimation.Complete();
    if (wasAnimated) ApplyAppearance(_nextAppearance);
}

void MapTile::AnimateTile() {
    constexpr double MoveSeconds = 0.15, FadeOutSeconds = 0.2, FadeInSeconds = 0.15;
    constexpr float SinkDepth = 0.18f;
    auto setAlpha = [this](float alpha) { SetAlpha(alpha); };
    Sequence sequence;
    sequence.Insert(0, MoveTo(*TileSpritesRoot, {0, -SinkDepth}, MoveSeconds).Eased(Ease::InSine));
    sequence.Insert(0, AnimateFrom(1.0f, 0.0f, FadeOutSeconds, setAlpha));
    sequence.CallAt(FadeOutSeconds, [this] { ApplyAppearance(_nextAppearance); });
    if ((_nextAppearance.Skin && _nextAppearance.Skin->Top) || _nextAppearance.Frame) {
        sequence.Insert(FadeOutSeconds, MoveTo(*TileSpritesRoot, {}, MoveSeconds).Eased(Ease::OutBack));
        sequence.Insert(FadeOutSeconds, AnimateFrom(0.0f, 1.0f, FadeInSeconds, setAlpha));
    }
    _tileAnimation = std::move(sequence).BoundTo(*this);
}

void MapTile::AnimateObjects(bool appear) {
    constexpr double AppearDelay = 0.3, AppearSeconds = 0.4, DisappearSeconds = 0.25;
    if (_model->Objects.IsEmpty()) return;
    Sequence sequence;
    for (const Ref<MapObject>& object : _model->Objects) {
        SceneObject& sceneObject = object->Object();
        Vector2 fullScale = object->FullScale();
        if (appear) {
            sceneObject.SetLocalScale(fullScale * TinyScale);
            sceneObject.SetActive(true);
            sequence.Insert(AppearDelay, ScaleTo(sceneObject, fullScale, AppearSeconds).Eased(Ease::InSine));
        } else if (sceneObject.IsActiveSelf()) {
            sequence.Insert(
                0, ScaleTo(sceneObject, fullScale * TinyScale, DisappearSeconds).Eased(Ease::OutSine));
        }
    }
    if (appear) {
        _growAnimation =
            std::move(sequence).BoundTo(*this).OnEnd([this] { ApplyAppearance(_nextAppearance); });
        return;
    }
    _objectsAnimation = std::move(sequence).BoundTo(*this).OnEnd([this] {
        for (const Ref<MapObject>& object : _model->Objects) object->Object().SetActive(false);
    });
}

void MapTile::AnimateClick() {
    if (Audio && IsClickSoundEnabled(_model->State.Value()))
        Audio->Model().Event.Next(AudioEventEnum::MapLevelClick);
    FinishAnimations();
    Sequence objectsSequence;
    for (const Ref<MapObject>& object : _model->Objects) {
        SceneObject& sceneObject = object->Object();
        Vector2 fullScale = object->FullScale();
        objectsSequence.Insert(0, ScaleTo(sceneObject, fullScale * 0.9f, 0.15).Eased(Ease::OutSine));
        objectsSequence.Insert(0.15, ScaleTo(sceneObject, fullScale, 0.4).Eased(Ease::InSine));
    }
    _objectsAnimation = std::move(objectsSequence).BoundTo(*this);
    Sequence tileSequence;
    tileSequence.Append(ScaleTo(*TileSpritesRoot, 0.8f, 0.1).Eased(Ease::OutSine));
    tileSequence.Append(ScaleTo(*TileSpritesRoot, 1, 0.3).Eased(Ease::InSine));
    _tileAnimation = std::move(tileSequence).BoundTo(*this);
}

void MapTile::AddObject(MapObject& object) {
    Ref<MapObject> added = object;
    object.OnDestroyAsObservable()
        .Subscribe([this, added] { _model->Objects.Remove(added); })
        .AddTo(UntilDestroyed);
    object.Object().SetParent(Object());
    object.Object().SetActive(ObjectsAreVisible());
}

}  // namespace Quarro
