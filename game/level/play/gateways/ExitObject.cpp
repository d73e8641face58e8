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
// Pelko counts as standing still only after being idle for this long, since he may also be idle for a moment
// while turning round.
constexpr double StandSeconds = 0.15;
// If Pelko lands beside the light, by the sign, he leaves only after staying this long: the player may have
// overshot.
constexpr double StaySeconds = 1;

void ExitObject::Describe(Description<ExitObject>& fields) {
    fields.Include<GatewaySceneObject>()
        .Require("InteractiveZone", &ExitObject::InteractiveZone)
        .Add("LightWidth", &ExitObject::LightWidth)
        .Add("SignEdge", &ExitObject::SignEdge)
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
    constexpr int MaxHeight = 7;
    const GroundMap& ground = _builder->Ground;
    if (ground.Size() == Vector2Int()) return;
    const Vector2Int foot = RoundToVector2Int(GridPosition.Value());
    const int minHeight = Item().Height;
    int height = minHeight;
    while (height < MaxHeight && ground.IsOpen(foot + Vector2Int(0, height))) ++height;
    const bool hasCeiling = height < MaxHeight;
    auto stretch = [minHeight](const Ref<SceneObject>& object, int cells) {
        if (object) object->SetLocalScale({1, static_cast<float>(cells) / static_cast<float>(minHeight)});
    };
    stretch(Shaft, hasCeiling ? height : MaxHeight * 2);
    if (Light) Light->SetActive(hasCeiling);
    if (Daylight) Daylight->SetActive(!hasCeiling);
    // In a pit, the daylight is as high as the pit is deep.
    stretch(Daylight, std::clamp(ground.LawnHeightAt(foot.X) - foot.Y, minHeight, MaxHeight * 2));
    if (!Opening) return;
    Opening->SetLocalPosition({0, static_cast<float>(height) - 0.5f});
    Opening->SetActive(hasCeiling);
}

// Emits whether Pelko is running against something that he can neither dig nor push.
static Stream<bool> RunsAgainstSolid(const ICharacterContext& pelko) {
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
    const Rect middle = InteractiveZone->Bounds.Value();
    auto widen = [this, middle](const Stream<bool>& stands, double seconds, Rect area) {
        (stands | Debounce(seconds))
            .Subscribe([this, middle, area](bool isStanding) {
                InteractiveZone->Bounds.Set(isStanding ? area : middle);
            })
            .AddTo(UntilDestroyed);
    };
    Rect light = Rect::Around(middle.Center(), {LightWidth, middle.Height});
    auto isIdle = Select([](PlayerStateEnum state) { return state == PlayerStateEnum::Idle; });
    widen(_player->State | isIdle, StandSeconds, light);
    light.Width = std::max(light.Width, SignEdge - light.X);
    // Running against a wall counts as staying, too.
    auto isStopped = _player->CharacterContext | WhereNotNull() |
                     Select([](const Held<ICharacterContext>& pelko) { return RunsAgainstSolid(*pelko); }) |
                     SwitchLatest();
    auto stays = CombineLatest(_player->State | isIdle, isStopped) |
                 Select([](bool isStanding, bool isStopped) { return isStanding || isStopped; });
    widen(stays, StaySeconds, light);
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
    ExitConfig onRope{.ExitAnimator = Animator, .Rope = Rope, .Opening = Opening};
    cutscenes.PlayCutscene(Animator ? cutscenes.Factory().CreateExitCutscene(std::move(onRope))
                                    : cutscenes.Factory().CreateSimpleExitCutscene({}),
                           TargetConflictResolutionModeEnum::Wait);
}

}  // namespace Quarro
