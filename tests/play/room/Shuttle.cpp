/*
 * Moves a body between its first place and `To`, with a rest at each end. The place follows from
 * the time in the cycle alone, so errors in position don't add up.
 */
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Room {

using namespace Engine;

// Takes its body from where it is to another place and back, again and again.
class Shuttle : public ComponentOf<Shuttle> {
public:
    static void Describe(Description<Shuttle>& fields) {
        fields.Add("To", &Shuttle::To).Add("Seconds", &Shuttle::Seconds).Add("Rest", &Shuttle::Rest);
    }

    Vector2 To;
    float Seconds = 2;
    // At each end.
    float Rest = 0.5f;

    void OnCreated() override {
        _body = Object().Get<Rigidbody>();
        _from = _body->Position();
    }
    void OnFixedStep() override {
        // With the default values a round lasts 2.5 s: 2 of motion, then 0.5 in which `part` stays
        // clamped at 1. `Seconds` is a divisor and must be above 0.
        float round = Seconds + Rest;
        _time = std::fmod(_time + Loop::FixedStepSeconds, 2 * round);
        bool isBack = _time >= round;
        float part = std::clamp((isBack ? _time - round : _time) / Seconds, 0.0f, 1.0f);
        // Starts and stops gently: 0.25 becomes about 0.16, and 0.5 stays 0.5.
        part = part * part * (3 - 2 * part);
        _body->MoveTo(Lerp(_from, To, isBack ? 1 - part : part));
    }

private:
    Rigidbody* _body = nullptr;
    Vector2 _from;
    float _time = 0;
};

REGISTER_COMPONENT(Shuttle);

}  // namespace Room
