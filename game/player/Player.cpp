/*
 * Wires Pelko's body, surroundings and states to the `PlayerModel` that the rest of the level
 * uses. `Construct` stores the dependencies; `OnCreated` then builds the contexts and the state
 * processor, and subscribes the rest to them. In a fixed step, his position is refreshed and his
 * surroundings are scanned before the throw flag is updated and the state processor ticks. Results
 * flow back through properties to the model, the input and the fog light, while respawn and
 * removal commands come in from the model. `CreateVisualsAndSounds` is a separate step that also
 * needs `Construct` to have run.
 */
#include "game/player/Player.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "game/app/App.h"
#include "game/content/items/InstantiateTemplate.h"
#include "game/content/items/WorldItem.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/input/InputModel.h"
#include "game/level/bodies/PhysicsBody.h"
#include "game/level/fog/IFogManager.h"
#include "game/player/CCharacter.h"
#include "game/player/CharacterPhysicsSettings.h"
#include "game/player/WorldContextScanner.h"
#include "game/player/states/CharacterDigState.h"
#include "game/player/states/PlayerStateFactory.h"
#include "game/player/states/StateProcessor.h"
#include "game/player/view/PlayerAudioBinder.h"
#include "game/player/view/PlayerVisualization.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace Quarro {

REGISTER_COMPONENT(Player, PhysicsBody);

// Seconds from Pelko's death until the light around him starts to shrink.
constexpr double LightFadeDelaySeconds = 0.6;
// How fast the light's radius shrinks, in cells per second.
constexpr float LightFadeVelocity = 10;

void Player::Describe(Description<Player>& fields) {
    fields.Require("Pelko", &Player::Pelko).Add("LightRadius", &Player::LightRadius);
}

// Both are defined here because the header only forward-declares the scanner, the state factory
// and the state processor, and `std::unique_ptr` needs the complete type to delete its object.
Player::Player() = default;
Player::~Player() = default;

// Only addresses are kept, so the arguments must outlive the player. `level` may be null.
void Player::Construct(PlayerModel& model, const CharacterPhysicsSettings& settings, InputModel& input,
                       CWorldTouch& touch, AudioContextModel& audio, BoostContextModel& boosts,
                       IFogManager& fog, LevelBuilderModel* level) {
    _model = &model;
    _settings = &settings;
    _input = &input;
    _touch = &touch;
    _audio = &audio;
    _boosts = &boosts;
    _fog = &fog;
    _level = level;
}

void Player::OnCreated() {
    // Must come first: the steps below subscribe to the contexts that it creates.
    CreateContextsAndStates();
    BindModel();
    BindFixedSteps();
    BindLayerAndThoughts();
    BindInput();
    ReportDiggingToInput();
    BindLight();
}

void Player::OnDestroyed() {
    // The processor is null if the object goes away before `OnCreated` has built it.
    if (_stateProcessor) _stateProcessor->Destroy();
}

void Player::CreateContextsAndStates() {
    auto health = CHealth::GetOrCreate(*this);
    auto agent = CInteractiveAgent::GetOrCreate(*this);
    auto body = CPhysicsBody::GetOrCreate(*this);
    auto pushReceiver = CPushReceiver::GetOrCreate(*this);
    health->AddTo(UntilDestroyed);
    agent->AddTo(UntilDestroyed);
    body->RelativeVelocityLimit.Set({_settings->RunVelocity, _settings->RunVelocity});
    body->Mass.Set(_settings->Mass);

    std::vector<Ref<Collider>> colliders;
    Object().ForEachBelow<Collider>(true, [&](Collider& collider) { colliders.emplace_back(collider); });
    // Build the scanner before `colliders` is moved into the `PhysicsContext` below. It reads
    // their bounds in its constructor and doesn't keep the list.
    _scanner = std::make_unique<WorldContextScanner>(Object(), colliders, _settings->ScannerMask);
    _character = MakeHeld<PlayerContext>(health, agent);
    _physics = MakeHeld<PhysicsContext>(std::move(colliders), body, pushReceiver);
    _stateFactory = std::make_unique<PlayerStateFactory>(*_settings);
    _stateProcessor = std::make_unique<StateProcessor>(*_stateFactory, *_character, *_physics, _model->Input);

    auto contract = CCharacter::GetOrCreate(*this);
    contract->AddTo(UntilDestroyed);
    // Shares the same two contexts that the model gets, so both routes lead to the same state.
    contract->Configure(_character, _physics);
}

void Player::BindModel() {
    _model->Respawn
        .Subscribe([this](const RespawnPlace& place) { _stateProcessor->Respawn(Object(), place); })
        .AddTo(UntilDestroyed);
    _model->RemoveFromScene.Subscribe([this] { Object().Destroy(); }).AddTo(UntilDestroyed);
    _model->Target.Set(&Object());
    // The model shares ownership of the contexts, which is why they can still be read once this
    // component is gone.
    _model->CharacterContext.Set(_character);
    _model->PhysicsContext.Set(_physics);
    _character->StateEnum.Subscribe([this](PlayerStateEnum state) { _model->State.Set(state); })
        .AddTo(UntilDestroyed);
    _physics->Position.Subscribe([this](Vector2 position) { _model->Position.Set(position); })
        .AddTo(UntilDestroyed);
}

void Player::BindFixedSteps() {
    App::PreFixedScheduler()
        .Subscribe([this] {
            // Update the position first, because the scan starts from it. Both happen in the
            // pre-fixed pass, so that the states ticked in the fixed pass see the current
            // surroundings.
            _physics->UpdatePosition(Object().Position().XY());
            _scanner->Scan(_physics->Position.Value(), _character->WorldContext);
        })
        .AddTo(UntilDestroyed);
    App::FixedScheduler()
        .Subscribe([this] {
            UpdateIsThrown();
            _stateProcessor->FixedTick(Loop::FixedStepSeconds);
        })
        .AddTo(UntilDestroyed);
}

// Between the thresholds the flag keeps its value. In the air, a relative velocity of -0.5 leaves
// a throw running and -1.5 ends it; on the ground, 0 ends it.
void Player::UpdateIsThrown() {
    // In the air, a throw only ends once he falls faster than this, in cells per second. If it ended at the
    // top of his flight, he could jump there.
    constexpr float FallVelocity = 1;
    const float relativeVelocityY = _physics->MeasuredVelocityRelative.Value().Y;
    // Only a throw makes him rise faster than a jump. Use his absolute velocity: relative to a sinking lift,
    // every jump would look like a throw.
    if (_physics->MeasuredVelocityAbsolute.Value().Y > _settings->JumpVelocity) {
        _physics->IsThrown.Set(true);
    } else if (relativeVelocityY < -FallVelocity ||
               (_character->WorldContext.IsGround.Value() && relativeVelocityY < 0.1f)) {
        // Relative velocity lets a throw end on a moving lift too: standing on one, he has a
        // relative velocity near 0 whatever the lift's own speed.
        _physics->IsThrown.Set(false);
    }
}

void Player::BindLayerAndThoughts() {
    (_character->Layer | Skip(1))
        .Subscribe([this](int layer) { Object().SetLayerRecursively(layer); })
        .AddTo(UntilDestroyed);
    _character->InteractiveAgent->OnZonesUpdate.Subscribe([this] { UpdateZoneThought(); })
        .AddTo(UntilDestroyed);
}

// Shows the thought of a zone he is in, if one has a thought, and withdraws it when no such zone
// is left.
void Player::UpdateZoneThought() {
    InteractiveZone* zone = _character->InteractiveAgent->GetZone(
        [](const InteractiveZone& each) { return each.Thoughts() != CharacterThoughtsEnum::None; });
    CharacterThoughtsEnum thought = zone ? zone->Thoughts() : CharacterThoughtsEnum::None;
    // Stores the new thought and compares the old one in a single step. Going from one zone to
    // another with the same thought keeps the running subscription, so the thought doesn't
    // restart.
    if (thought == std::exchange(_zoneThought, thought)) return;
    _zoneThoughtSubscription = zone ? _character->MindModel.ThinkControlled(thought) : Subscription();
}

void Player::BindInput() {
    _input->HorizontalSensitivity.Set(SensitivityEnum::Medium);
    _character->IsJetpackActive
        .Subscribe([this](bool isActive) {
            // Also runs once at subscription, so without a jetpack the sensitivity starts as low
            // and "up" is not offered.
            _input->VerticalSensitivity.Set(isActive ? SensitivityEnum::High : SensitivityEnum::Low);
            _upDirectionUsage = isActive ? _input->UseUpDirection() : Subscription();
        })
        .AddTo(UntilDestroyed);
}

void Player::ReportDiggingToInput() {
    _character->State
        .Subscribe([this](const std::shared_ptr<ICharacterState>& state) {
            // While Pelko prepares to dig down, `ControllableInputModel` holds a short press of "down" a
            // little longer. End that with every new state, even another dig: the press was meant for the
            // first one.
            _model->Input.IsPreparingToDigDown.Set(false);
            if (!state || state->StateEnum() != PlayerStateEnum::Dig) return;
            // The cast is unchecked: it relies on `CharacterDigState` being the only state that
            // reports `Dig`.
            const auto& dig = static_cast<const CharacterDigState&>(*state);
            _model->Input.IsPreparingToDigDown.Set(dig.DigDirection() == DirectionEnum::Down);
        })
        .AddTo(UntilDestroyed);
    _character->CharacterEvent
        .Subscribe([this](const std::shared_ptr<const ICharacterEvent>& event) {
            // Comparing shared pointers compares addresses, so this matches only the cached event
            // objects, not an equal event created elsewhere.
            if (event == DigEvent::Cached()) _model->Input.IsPreparingToDigDown.Set(false);
            if (event == UnableToDigEvent::Cached(DirectionEnum::Down))
                _model->Input.StopExtendingDownPress();
        })
        .AddTo(UntilDestroyed);
}

void Player::BindLight() {
    _character->IsDead
        .Subscribe([this](bool isDead) {
            // Death is handled by the debounced subscription below. Coming back to life acts at
            // once: it stops a running fade before restoring the radius, which the fade would
            // otherwise shrink again.
            if (isDead) return;
            _lightFade.Dispose();
            _lightRadius.Set(LightRadius);
        })
        .AddTo(UntilDestroyed);
    (_character->IsDead | Debounce(LightFadeDelaySeconds))
        .Subscribe([this](bool isDead) {
            // The debounce passes on a value only after it has held for the whole delay. If he is
            // alive again within 0.6 seconds, `false` arrives here and no fade starts.
            if (!isDead) return;
            _lightFade = App::FrameScheduler().Subscribe([this] {
                float step = LightFadeVelocity * Clocks::Current().Delta();
                // A radius of 2 at 10 cells per second is gone in 0.2 seconds, about 0.8 seconds
                // after death. The clamp keeps it at 0 while the fade goes on running until he is
                // alive again.
                _lightRadius.Set(std::max(0.0f, _lightRadius.Value() - step));
            });
        })
        .AddTo(UntilDestroyed);
    _light.emplace(_model->Position, _lightRadius);
    _light->HasPriority = true;
    _fog->Register(*_light).AddTo(UntilDestroyed);
}

void Player::CreateVisualsAndSounds(const WorldItem& world) {
    SceneObject* visual = InstantiateTemplate(Pelko, Object(), Wiring::ContainerOf(Object()));
    // Without visuals there is nothing to configure, and `Loaded` stays false.
    if (!visual) return;
    visual->Need<PlayerVisualization>().Configure(*_model, *_touch, *_input, *_boosts,
                                                  world.GetCharacterFx().get());
    visual->Need<PlayerAudioBinder>().Configure(*_model, *_audio, _level);
    // Set last, so that whoever reacts to it finds the visuals and sounds configured.
    _model->Loaded.Set(true);
}

}  // namespace Quarro
