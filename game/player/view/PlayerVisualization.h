#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/animation/ParticleSystem.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/graphics/TextRenderer.h"
#include "engine/scene/LayerMask.h"
#include "game/app/ObservableTypeFilter.h"
#include "game/content/layers/LayerSetter.h"
#include "game/player/PlayerModel.h"
#include "game/player/view/PlayerFxVisualization.h"
#include "game/player/view/PlayerMindVisualization.h"

namespace Quarro {

class BoostContextModel;
class CharacterDigState;
class IBoostEvent;

// Shows Pelko: turns what he does and what happens to him into animator parameters, his skin and his drawing
// order.
class PlayerVisualization : public ComponentOf<PlayerVisualization> {
public:
    static void Describe(Description<PlayerVisualization>& fields);
    PlayerVisualization();

    Ref<PlayerFxVisualization> Fx;
    Ref<Animator> Anim;
    Ref<Figure> SkeletonView;
    // His head, a part of the skeleton.
    Ref<SceneObject> Head;
    // Gives all his parts a common place in the drawing order.
    Ref<SortingGroup> Renderer;
    Ref<LevelLayerSetter> LayerSetter;
    Ref<ParticleSystem> JetpackParticles;
    Ref<PlayerMindVisualization> Bubble;
    // Shows how many seconds the jetpack has left.
    Ref<TextRenderer> Timer;
    Ref<SceneObject> TimerContainer;
    // Seconds from the start of a turn until he is mirrored.
    float TurnFlipDelay = 0.1f;
    // The physics layers that count as walls, floors and ceilings for his visuals.
    LayerMask SolidLayers;

    void Configure(const PlayerModel& model, CWorldTouch& touch, InputModel& input, BoostContextModel& boosts,
                   const CharacterFxSet* effects);

    void OnFrame() override;

private:
    void BindState();
    void BindHealth();
    void BindEvents(BoostContextModel& boosts);

    void ShowMovement();
    // Shifts his visuals to where there is room for his snout and tail, which reach beyond his collider. If
    // there isn't enough room, also makes them narrower.
    void KeepOutOfWalls(PlayerStateEnum state);
    // Moves his visuals down where his head would reach into a ceiling, as when he stretches in a jump.
    // Squashes them if the ground is in the way.
    void DuckUnderCeiling(PlayerStateEnum state);
    // Applies his width and height, mirrored when he looks left.
    void ApplyScale();
    // Whether there is ground below his paws on one side: -1 is left, 1 is right.
    bool HasFloor(float directionX) const;
    // Returns how many cells are free in this direction, at most `length`. `start` is relative to his middle.
    float FreeDistance(const Vector2& start, const Vector2& direction, float length) const;
    void ShowTimeLeft();
    void PlayCharacterEvent(const ICharacterEvent& event);
    void PlayBoostEvent(const IBoostEvent& event);
    void Turn(LookDirection direction);
    void UpdateSkin(bool hasArmor, bool hasJetpack);
    void SetSkin(bool hasArmor, bool hasJetpack);
    void SetTopLayer(bool isOn);
    void Blink();

    // `Update` returns whether a condition has held without a break for at least `MinSeconds`.
    struct SustainedCondition {
        float MinSeconds;
        float SecondsHeld = 0;
        bool Update(bool holds, float deltaTime) {
            SecondsHeld = holds ? SecondsHeld + deltaTime : 0;
            return holds && SecondsHeld >= MinSeconds;
        }
    };

    Held<ICharacterContext> _character;
    Held<IReadOnlyPhysicsContext> _physics;
    // The dig in progress, or null.
    std::shared_ptr<const CharacterDigState> _dig;
    SustainedCondition _restCondition{0.1f};
    SustainedCondition _obstacleCondition{0.2f};
    // How far his visuals are shifted sideways, in cells.
    float _shift = 0;
    float _shiftVelocity = 0;
    float _width = 1;
    float _widthVelocity = 0;
    // How far his head is lowered under a ceiling, in cells.
    float _duckDistance = 0;
    float _duckVelocity = 0;
    float _height = 1;
    bool _looksRight = true;
    float _secondsToNextRandom = 0;
    bool _isRisingWithoutJump = false;
    int _displayedSeconds = -1;
    // How a cutscene currently moves him.
    std::shared_ptr<const RunEvent> _forcedRun = RunEvent::Stop();
    ObservableTypeFilter _eventFilter;
    bool _hasArmor = false;
    bool _hasJetpack = false;
    Subscription _skinTimer;
    LookDirection _targetDirection = LookDirection::Right;
    Subscription _flipTimer;
    Tween _blinkTween;
};

}  // namespace Quarro
