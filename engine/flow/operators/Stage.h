#pragma once

#include "engine/flow/Stream.h"

namespace Engine {

// One subscriber's part of an operator: receives values from above and sends its own to the observer below.
template <class In, class Out>
class Stage : public Observer<In>, private LinkHost {
public:
    using Input = In;
    using Output = Out;

    explicit Stage(Held<Observer<Out>> below) : Below(std::move(below)) { Below->Join(this); }
    ~Stage() override { Below->Leave(this); }

    void Fail(const std::exception_ptr& error) override {
        this->Cut();
        Below->Fail(error);
    }
    void Complete() override {
        this->Cut();
        Below->Complete();
    }

protected:
    // Runs a function given to the operator. If it throws, fails the stream and returns false.
    template <class F>
    bool Try(F run) {
        try {
            run();
            return true;
        } catch (...) {
            Stage::Fail(std::current_exception());
            return false;
        }
    }

    // The observer that receives the results. A stage that sends several results in a row must check `IsCut`
    // before each further one, as the observer may have left.
    const Held<Observer<Out>> Below;

private:
    void OnLinkCut() override { this->Cut(); }
};

// Returns the stream that results from passing `above` through a stage of type `S`. Each subscriber gets its
// own stage, constructed with the observer below and `args`.
template <class S, class... Args>
Stream<typename S::Output> Through(Stream<typename S::Input> above, Args... args) {
    using Below = Held<Observer<typename S::Output>>;
    return StreamOf<typename S::Output>([above = std::move(above), ... args = std::move(args)](Below below) {
        above.Attach(MakeHeld<S>(std::move(below), args...));
    });
}

}  // namespace Engine
