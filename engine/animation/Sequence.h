#pragma once

#include "engine/animation/Tween.h"

namespace Engine {

// A tween that plays several others, one after the other or together. These may have delays, repeat, or be
// sequences themselves, but adding an endless one throws a `std::logic_error`. By default, the sequence runs
// in real time if any of them does.
//
//   Sequence bump;
//   bump.Append(ScaleTo(object, 1.2f, 0.15f))
//       .Call([this] { _sound.Play(); })
//       .Append(ScaleTo(object, 1, 0.3f));
//   _bump = std::move(bump);
class Sequence : public Tween {
public:
    Sequence();

    // Adds a tween at the end.
    Sequence& Append(Tween tween);
    // Starts a tween together with the tween, pause or callback added last.
    Sequence& Join(Tween tween);
    // Starts a tween at a given time.
    Sequence& Insert(double seconds, Tween tween);
    // Adds a pause at the end.
    Sequence& Wait(double seconds);
    // Adds a callback at the end, or at a given time. It runs whenever the sequence plays forwards past it.
    // The exception is a callback at 0: it runs only once, even if the sequence repeats.
    Sequence& Call(std::function<void()> call);
    Sequence& CallAt(double seconds, std::function<void()> call);

private:
    class SequenceMotion;
    SequenceMotion& GetMotion() const;
};

}  // namespace Engine
