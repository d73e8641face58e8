#pragma once

#include "engine/data/AssetField.h"
#include "engine/scene/ComponentType.h"
#include "game/level/fog/LightSpotSource.h"
#include "game/player/PlayerModel.h"

#include <optional>

namespace Engine {
class Template;
}

namespace Quarro {

class AudioContextModel;
class BoostContextModel;
class CCharacter;
struct CharacterPhysicsSettings;
class CWorldTouch;
class IFogManager;
class LevelBuilderModel;
class PlayerStateFactory;
class StateProcessor;
class WorldContextScanner;
class WorldItem;

// Pelko in a level: his body, what he detects around him, and the states that move him. His visuals and
// sounds have an object of their own. The rest of the level talks to his `PlayerModel`.
class Player : public ComponentOf<Player> {
public:
    static void Describe(Description<Player>& fields);
    Player();
    ~Player() override;

    // The template of his visuals, with a `PlayerVisualization` and a `PlayerAudioBinder`.
    AssetRef<Template> Pelko;
    // The radius of the light around him, in cells.
    float LightRadius = 2;

    void Construct(PlayerModel& model, const CharacterPhysicsSettings& settings, InputModel& input,
                   CWorldTouch& touch, AudioContextModel& audio, BoostContextModel& boosts, IFogManager& fog,
                   LevelBuilderModel* level);
    // `world` provides his dust and shadow.
    void CreateVisualsAndSounds(const WorldItem& world);

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void CreateContextsAndStates();
    void BindModel();
    void BindFixedSteps();
    void UpdateIsThrown();
    void BindLayerAndThoughts();
    void BindInput();
    void ReportDiggingToInput();
    void BindLight();
    void UpdateZoneThought();

    PlayerModel* _model = nullptr;
    const CharacterPhysicsSettings* _settings = nullptr;
    InputModel* _input = nullptr;
    CWorldTouch* _touch = nullptr;
    AudioContextModel* _audio = nullptr;
    BoostContextModel* _boosts = nullptr;
    IFogManager* _fog = nullptr;
    const LevelBuilderModel* _level = nullptr;

    Held<PlayerContext> _character;
    Held<PhysicsContext> _physics;
    std::unique_ptr<WorldContextScanner> _scanner;
    std::unique_ptr<PlayerStateFactory> _stateFactory;
    std::unique_ptr<StateProcessor> _stateProcessor;
    // Adds "up" to the on-screen controls while the jetpack is active.
    Subscription _upDirectionUsage;
    CharacterThoughtsEnum _zoneThought = CharacterThoughtsEnum::None;
    Subscription _zoneThoughtSubscription;
    Property<float> _lightRadius;
    std::optional<LightSpotSource> _light;
    Subscription _lightFade;
};

}  // namespace Quarro
