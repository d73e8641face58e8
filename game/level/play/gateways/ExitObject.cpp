#include "game/level/play/gateways/ExitObject.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/level/bodies/CPushReceiver.h"
#include "game/level/grid/LevelBuilderModel.h"
#include "game/player/PlayerModel.h"
#include "game/story/ingame/IngameCutsceneManager.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ExitObject);

// The sound plays this long after Pelko enters `AudioTrigger`. If he enters it again before that, the wait
// starts over.
constexpr double SoundDelaySeconds = 0.3;
// Pelko leaves after standing still in the light for this long. Shorter stops don't count, since he may also
// be idle for a moment while turning round.
constexpr double SecondsInLight = 0.15;
// Pelko also leaves after staying beside the light, by the sign, for this long. The player may have wanted to
// stop in the light and gone too far.
constexpr double SecondsBySign = 1;

void ExitObject::Describe(Description<ExitObject>& fields) {
    fields.Include<GatewaySceneObject>()
        .Require("InteractiveZone", &ExitObject::InteractiveZone)
        .Add("LightWidth", &ExitObject::LightWidth)
        .Add("SignRightEdge", &ExitObject::SignRightEdge)
        .Add("AudioTrigger", &ExitObject::AudioTrigger)
        .Add("AudioDirector", &ExitObject::AudioDirector)
        .Add("Shaft", &ExitObject::Shaft)
        .Add("Light", &ExitObject::Light)
        .Add("Daylight", &ExitObject::Daylight)
        .Add("Opening", &ExitObject::Opening);
}

void ExitObject::Construct(PlayerModel* player, LevelBuilderModel* builder) {
    _player = player;
    _builder = builder;
}

void ExitObject::OnStarted() {
    InteractiveZone->Interact.Subscribe([this] { Exit(); }).AddTo(UntilDestroyed);
    if (_player && LightWidth > 0) WidenZoneWhilePelkoStays();
    if (AudioTrigger && AudioDirector) PlaySoundOnApproach();
}

void ExitObject::PlaySoundOnApproach() {
    // Use the zone as soon as Pelko enters. That switches it off until he leaves, so it never competes with
    // zones that the player wants to use.
    AudioTrigger->ObserveAgentEnter()
        .Subscribe([this](CInteractiveAgent* agent) { AudioTrigger->Interact.Execute(agent); })
        .AddTo(UntilDestroyed);
    AudioTrigger->ObserveAgentLeave()
        .Subscribe([this] { AudioTrigger->IsInteractive.Set(true); })
        .AddTo(UntilDestroyed);
    (AudioTrigger->Interact | Debounce(SoundDelaySeconds))
        .Subscribe([this] { AudioDirector->Model().Event.Next(AudioEventEnum::Custom1); })
        .AddTo(UntilDestroyed);
}

void ExitObject::ConfigureInternal() {
    GatewaySceneObject::ConfigureInternal();
    if (!_builder) return;
    // Whether there is a ceiling above the exit depends on the ground.
    _builder->GroundBuilt.Subscribe([this] { FitToCeiling(); }).AddTo(UntilDestroyed);
    GridPosition.Subscribe([this] { FitToCeiling(); }).AddTo(UntilDestroyed);
}

void ExitObject::FitToCeiling() {
    // The height of the screen in cells, rounded up. A higher ceiling is out of view.
    constexpr int ScreenHeight = 7;
    const GroundMap& ground = _builder->Ground;
    if (ground.Size() == Vector2Int()) return;
    const Vector2Int foot = RoundToVector2Int(GridPosition.Value());
    const int minHeight = Item().Height;
    int height = minHeight;
    while (height < ScreenHeight && ground.IsOpen(foot + Vector2Int(0, height))) ++height;
    const bool hasCeiling = height < ScreenHeight;
    auto stretch = [minHeight](const Ref<SceneObject>& object, int newHeight) {
        if (object) object->SetLocalScale({1, static_cast<float>(newHeight) / static_cast<float>(minHeight)});
    };
    stretch(Shaft, hasCeiling ? height : ScreenHeight * 2);
    if (Light) Light->SetActive(hasCeiling);
    if (Daylight) Daylight->SetActive(!hasCeiling);
    // In a pit, the daylight is as high as the pit is deep.
    stretch(Daylight, std::clamp(ground.LawnHeightAt(foot.X) - foot.Y, minHeight, ScreenHeight * 2));
    if (!Opening) return;
    Opening->SetLocalPosition({0, static_cast<float>(height) - 0.5f});
    Opening->SetActive(hasCeiling);
}

// Emits whether Pelko is running against something that he can neither dig nor push.
static Stream<bool> ObserveRunningAgainstSolid(const ICharacterContext& pelko) {
    const IWorldContext& world = pelko.WorldContext;
    return CombineLatest(pelko.StateEnum, pelko.LookDirection, world.Left, world.Right) |
           Select([](PlayerStateEnum state, LookDirection look, const Ref<SceneObject>& left,
                     const Ref<SceneObject>& right) {
               const Ref<SceneObject>& ahead = look == LookDirection::Left ? left : right;
               return state == PlayerStateEnum::Running && ahead && !CPushReceiver::TryGet(ahead);
           }) |
           DistinctUntilChanged();
}

void ExitObject::WidenZoneWhilePelkoStays() {
    const Rect middleArea = InteractiveZone->Bounds.Value();
    auto widen = [this, middleArea](const Stream<bool>& stays, double seconds, Rect area) {
        (stays | Debounce(seconds))
            .Subscribe([this, middleArea, area](bool isStaying) {
                InteractiveZone->Bounds.Set(isStaying ? area : middleArea);
            })
            .AddTo(UntilDestroyed);
    };
    Rect wideArea = Rect::Around(middleArea.Center(), {LightWidth, middleArea.Height});
    auto whetherIdle = Select([](PlayerStateEnum state) { return state == PlayerStateEnum::Idle; });
    widen(_player->State | whetherIdle, SecondsInLight, wideArea);
    wideArea.Width = std::max(wideArea.Width, SignRightEdge - wideArea.X);
    // Running against a wall counts as staying, too.
    auto runsAgainstSolid =
        _player->CharacterContext | WhereNotNull() |
        Select([](const Held<ICharacterContext>& pelko) { return ObserveRunningAgainstSolid(*pelko); }) |
        SwitchLatest();
    auto stays = CombineLatest(_player->State | whetherIdle, runsAgainstSolid) |
                 Select([](bool isStanding, bool isBlocked) { return isStanding || isBlocked; });
    widen(stays, SecondsBySign, wideArea);
}

void ExitObject::StartSimulation() {
    InteractiveZone->IsInteractive.Set(true);
    if (AudioTrigger) AudioTrigger->IsInteractive.Set(true);
}

void ExitObject::RemoveFromScene() {
    InteractiveZone->IsInteractive.Set(false);
    Object().Destroy();
}

void ExitObject::Exit() {
    IngameCutsceneManager& cutscenes = IngameCutsceneManager::Instance(GetWorld());
    ExitConfig ropeConfig{.ExitAnimator = Animator, .Rope = Rope, .Opening = Opening};
    cutscenes.PlayCutscene(Animator ? cutscenes.Factory().CreateExitCutscene(std::move(ropeConfig))
                                    : cutscenes.Factory().CreateSimpleExitCutscene({}),
                           TargetConflictResolutionModeEnum::Wait);
}

}  // namespace Quarro
