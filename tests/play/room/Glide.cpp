#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RegisterComponent.h"

namespace Room {

using namespace Engine;

// Moves its object to another place, once when it is told to, or again and again by itself.
class Glide : public ComponentOf<Glide> {
public:
    static void Describe(Description<Glide>& fields) {
        fields.Add("To", &Glide::To)
            .Add("Seconds", &Glide::Seconds)
            .Add("IsEndless", &Glide::IsEndless)
            .Method<&Glide::Start>("Start");
    }

    Vector2 To;
    float Seconds = 1;
    bool IsEndless = false;

    void Start() { _motion = MoveTo(Object(), To, Seconds); }
    void OnEnabled() override {
        if (IsEndless) _motion = MoveTo(Object(), To, Seconds).Eased(Ease::Linear).Endless();
    }

private:
    Tween _motion;
};

REGISTER_COMPONENT(Glide);

}  // namespace Room
