/*
 * Turns the commands of the tile's `CTile` into changes of its state, and from that state `Show`
 * decides whether the tile collides and which parts are drawn. `Setup` begins a use of the tile
 * and `Recycle` ends it by giving it back to the pool. In between, a dig runs as a coroutine that
 * can be stopped halfway, while an explosion is a short fade. Both share the renderer's colour and
 * `_fadeTween`, which is why `StopDig` comes before any new course.
 */
#include "game/level/tiles/Tile.h"

#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/items/WorldItem.h"
#include "game/level/effects/DigAnimationEffect.h"
#include "game/level/effects/DigTileEffect.h"
#include "game/level/effects/SpawnEffect.h"
#include "game/level/effects/TileExplosionEffect.h"

namespace Quarro {

REGISTER_COMPONENT(Tile);

using Part = Mosaic::Part;

// Added to the drawing order of a tile that is being dug. The earth around it is already drawn as if the tile
// were gone, so the remains of the tile are drawn in front of that earth, but still behind rock.
constexpr int DiggingOrderOffset = 4;

void Tile::Describe(Description<Tile>& fields) {
    fields.Require("Collider", &Tile::Collider).Require("TileRenderer", &Tile::TileRenderer);
}

void Tile::OnCreated() {
    _contract = CTile::GetOrCreate(*this);
    _contract->AddTo(UntilDestroyed);
    _contract->Collider = Collider;
    _platform = CPlatform::GetOrCreate(*this);
    _platform->AddTo(UntilDestroyed);

    _contract->IsPlatformActive
        .Subscribe([this](bool isActive) { TileRenderer->SetShown(Part::Floor, isActive); })
        .AddTo(UntilDestroyed);
    _contract->State.Subscribe([this](const TileState& state) { Show(state); }).AddTo(UntilDestroyed);
    _contract->Setup.Subscribe([this](const TileSettings& settings) { Setup(settings); })
        .AddTo(UntilDestroyed);
    _contract->Dig
        .Subscribe([this](const DigParameters& parameters) {
            // A new dig replaces the one in progress, so that two never work on the same tile.
            StopDig();
            _digTask.Run(RunDig(parameters), "digging a tile");
        })
        .AddTo(UntilDestroyed);
    _contract->CancelDig.Subscribe([this] { StopDig(); }).AddTo(UntilDestroyed);
    _contract->Destroy.Subscribe([this] { Destroy(); }).AddTo(UntilDestroyed);
    _contract->MakeEmptyCommand.Subscribe([this] { MakeEmpty(); }).AddTo(UntilDestroyed);
    _contract->RemoveFromScene.Subscribe([this] { Recycle(); }).AddTo(UntilDestroyed);
}

void Tile::Setup(const TileSettings& settings) {
    StopDig();
    _world = settings.World;
    TileRenderer->Clear();
    // An earlier dig or explosion has faded the renderer out, so a reused tile would be invisible
    // without this.
    TileRenderer->Color = Color::White();
    const auto x = static_cast<float>(settings.Cell.X), y = static_cast<float>(settings.Cell.Y);
    // Gives each diagonal of cells its own small depth: cell (3, 5) gets -0.008.
    Object().SetLocalPosition({x, y, -(x + y) / 1000});
    _platform->Configure(PlatformOptionsEnum::StaticGroundFeatureSet, settings.Body);
    // An empty tile starts out as already dug, so it has neither a collider nor a body from the
    // beginning.
    const bool isEmpty = settings.Type == TileTypeEnum::Empty;
    _contract->State.Set({isEmpty ? TileStageEnum::Digged : TileStageEnum::Normal, settings.Type,
                          settings.Cell, settings.Visual});
}

void Tile::Show(const TileState& state) {
    // These comparisons rely on the order of the stages in the enum, so a new stage must be
    // inserted with care.
    const bool isThere = state.Stage < TileStageEnum::Digged;
    Collider->SetEnabled(isThere);
    TileRenderer->SetShown(Part::Body, isThere);
    TileRenderer->SetShown(Part::Detail, state.Stage < TileStageEnum::Destroying);
    TileRenderer->SortingOrder = state.Stage == TileStageEnum::Digging ? DiggingOrderOffset : 0;
}

Task<> Tile::RunDig(DigParameters parameters) {
    // The tile is gone after three quarters of the time that Pelko takes to dig.
    const float digSeconds = 0.75f * parameters.Duration, fadeSeconds = 0.25f * digSeconds;
    // The dig is announced as cancellable only during the delay, before anything visible has
    // happened.
    _contract->CanCancelDig.Set(true);
    co_await Delay(parameters.Delay);
    _contract->CanCancelDig.Set(false);

    const TileGraphicsSet& graphics = _world->GetSetByType(_contract->State.Value().Type);
    // The effect may be missing, in which case the tile still fades and disappears on time. For a
    // `Duration` of 1.2, `digSeconds` is 0.9 and `fadeSeconds` 0.225, so the fade starts after
    // 0.675 seconds.
    if (auto* effect = SpawnEffect<DigTileEffect>(graphics.DigTileEffectPool, GetWorld())) {
        _digTileEffect = effect;
        effect->Play(digSeconds - fadeSeconds, *TileRenderer, parameters.Direction);
    }
    // Kept in a local variable and not in a member, so `StopDig` doesn't cancel the crumbs.
    const Ref<DigAnimationEffect> crumbs(
        SpawnEffect<DigAnimationEffect>(graphics.DigAnimationEffectPool, GetWorld()));
    if (crumbs) crumbs->Play(0, digSeconds + 1, _contract->Cell(), parameters.Direction);
    SetStage(TileStageEnum::Digging);
    co_await Delay(digSeconds - fadeSeconds);

    if (_digTileEffect) _digTileEffect->Fade(fadeSeconds);
    _fadeTween = FadeTo(*TileRenderer, 0, fadeSeconds);
    co_await Delay(fadeSeconds);
    SetStage(TileStageEnum::Digged);
    if (crumbs) crumbs->PlayLast();
    if (_digTileEffect) _digTileEffect->Release();
    _digTileEffect = nullptr;
}

void Tile::StopDig() {
    _fadeTween.Kill();
    if (_digTileEffect) _digTileEffect->Cancel();
    _digTileEffect = nullptr;
    // A dig stopped during its delay never reaches its own line that resets this.
    _contract->CanCancelDig.Set(false);
    // Clears the tasks last, since this function may be running within one of them.
    _digTask.Clear();
}

// Stops a running dig first, so that its fade and its stage changes don't interfere with the
// explosion's.
void Tile::Destroy() {
    StopDig();
    SetStage(TileStageEnum::Destroying);
    const TileGraphicsSet& graphics = _world->GetSetByType(_contract->State.Value().Type);
    if (auto* effect = SpawnEffect<TileExplosionEffect>(graphics.TileExplosionEffectPool, GetWorld()))
        effect->Play(_contract->Cell());
    _fadeTween = FadeTo(*TileRenderer, 0, DestroyTime).Eased(Ease::InQuart).OnEnd([this] {
        SetStage(TileStageEnum::Digged);
    });
}

void Tile::MakeEmpty() {
    const TileState& state = _contract->State.Value();
    // A pooled tile isn't in use, and an empty one has been `Digged` since `Setup`.
    if (state.Stage == TileStageEnum::Pooled || state.Type == TileTypeEnum::Empty) return;
    StopDig();
    SetStage(TileStageEnum::Digged);
}

void Tile::Recycle() {
    // Must come before `_world` is dropped, since a dig reads its graphics from there after its
    // delay.
    StopDig();
    _world = nullptr;
    _contract->State.Set(TileState::Pooled);
    // Cleared here, so that the next use of the tile doesn't inherit blockers.
    _contract->DigBlockers.Set(0);
    ReturnToPool();
}

}  // namespace Quarro
