/*
 * Slides a door's leaf by tweens and notes each call in the diary. Both directions share one tween
 * field, so a new motion takes the place of the last one there.
 */
#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RegisterComponent.h"
#include "tests/play/room/Diary.h"

namespace Room {

using namespace Engine;

// Slides its leaf away and back.
class Door : public ComponentOf<Door> {
public:
    static void Describe(Description<Door>& fields) {
        fields.Add("Leaf", &Door::Leaf)
            .Add("Way", &Door::Way)
            .Method<&Door::Open>("Open")
            .Method<&Door::Close>("Close");
    }
    void Construct(Diary& diary) { _diary = &diary; }

    Ref<SceneObject> Leaf;
    Vector2 Way{0, 1};

    void Open() {
        _diary->Write("door opens");
        _motion = MoveTo(*Leaf, Way, 0.8).Eased(Ease::InOutSine);
    }
    void Close() {
        _diary->Write("door closes");
        // Goes to (0, 0), so the leaf has to be closed at that position; `Way` is its open
        // position.
        _motion = MoveTo(*Leaf, {}, 0.5).Eased(Ease::InQuad);
    }

private:
    Diary* _diary = nullptr;
    Tween _motion;
};

REGISTER_COMPONENT(Door);

}  // namespace Room
