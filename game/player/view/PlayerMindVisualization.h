#pragma once

#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/input/InputSource.h"
#include "game/player/CharacterMindModel.h"

#include <vector>

namespace Quarro {

class CWorldTouch;
class InputModel;

struct MindIcon {
    static void Describe(Description<MindIcon>& fields);

    CharacterThoughtsEnum Thought = CharacterThoughtsEnum::None;
    std::shared_ptr<Sprite> Icon;
};

// The bubble over Pelko's head that shows what he is thinking of. Tapping it works like the action button.
class PlayerMindVisualization : public ComponentOf<PlayerMindVisualization> {
public:
    static void Describe(Description<PlayerMindVisualization>& fields);

    // The object that grows and shrinks. Defaults to the component's own object.
    Ref<SceneObject> Bubble;
    // The area that can be tapped.
    Ref<Engine::Collider> Collider;
    Ref<SpriteRenderer> IconSlot;
    // Seconds for which a thought from `ThinkForAMoment` is shown.
    float ShowTime = 2;
    std::vector<MindIcon> MindIcons;

    // No thought is shown while `canShow` is false.
    void Configure(CharacterMindModel& mind, CWorldTouch& touch, InputModel& input,
                   const ReadOnlyProperty<bool>& canShow);

    void OnCreated() override;

private:
    void Show(CharacterThoughtsEnum thought);
    void SetVisible(bool isVisible, bool isImmediate);

    bool _isVisible = true;
    Tween _scaleTween;
    InputSource _source;
};

}  // namespace Quarro
