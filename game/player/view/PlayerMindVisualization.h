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

// The bubble over Pelko's head that shows what he thinks of. Whoever taps it has him do it.
class PlayerMindVisualization : public ComponentOf<PlayerMindVisualization> {
public:
    static void Describe(Description<PlayerMindVisualization>& fields);

    // What grows and shrinks; its own object if none is named.
    Ref<SceneObject> Bubble;
    // Where taps count.
    Ref<Engine::Collider> Collider;
    Ref<SpriteRenderer> IconSlot;
    // Seconds that a passing thought is seen.
    float ShowTime = 2;
    std::vector<MindIcon> MindIcons;

    void Configure(CharacterMindModel& mind, CWorldTouch& touch, InputModel& input,
                   const ReadOnlyProperty<bool>& canShow);

    void OnCreated() override;

private:
    void Show(CharacterThoughtsEnum thought);
    void SetVisible(bool isVisible, bool isImmediate);

    bool _isVisible = true;
    Tween _scaling;
    InputSource _source;
};

}  // namespace Quarro
