#pragma once

#include "engine/animation/Tween.h"

namespace Engine {

// Several tweens on one timeline, itself a tween. Tweens with their own delay and rounds fit in, other
// sequences too, endless ones do not. It moves in real time if any of them does.
//
//   Sequence bump;
//   bump.Append(ScaleTo(object, 1.2f, 0.15f))
//       .Call([this] { _sound.Play(); })
//       .Append(ScaleTo(object, 1, 0.3f));
//   _bump = std::move(bump);
class Sequence : public Tween {
public:
    Sequence();

    // Behind all that is there.
    Sequence& Append(Tween tween);
    // Together with what was added last.
    Sequence& Join(Tween tween);
    // At a moment of its own choice.
    Sequence& Insert(double seconds, Tween tween);
    // A pause at the end.
    Sequence& Wait(double seconds);
    // Calls whenever time passes the present end, or a moment, forwards.
    Sequence& Call(std::function<void()> call);
    Sequence& CallAt(double seconds, std::function<void()> call);

private:
    class Track;
    Track& GetTrack() const;
};

}  // namespace Engine
