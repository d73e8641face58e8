#pragma once

#include "engine/flow/Stream.h"

namespace Engine {

// One subscriber's part of an operator: receives values from upstream and sends its own downstream.
template <class In, class Out>
class OperatorStage : public Observer<In>, private LinkHost {
public:
    using Input = In;
    using Output = Out;

    explicit OperatorStage(Held<Observer<Out>> downstream) : Downstream(std::move(downstream)) {
        Downstream->Join(this);
    }
    ~OperatorStage() override { Downstream->Leave(this); }

    void Fail(const std::exception_ptr& error) override {
        this->Cut();
        Downstream->Fail(error);
    }
    void Complete() override {
        this->Cut();
        Downstream->Complete();
    }

protected:
    // Runs a function given to the operator. If it throws, fails the stream and returns false.
    template <class F>
    bool RunOrFail(F run) {
        try {
            run();
            return true;
        } catch (...) {
            OperatorStage::Fail(std::current_exception());
            return false;
        }
    }

    // The observer that receives the results. A stage that sends several results in a row must check `IsCut`
    // before each further one, as the observer may have left.
    const Held<Observer<Out>> Downstream;

private:
    void OnLinkCut() override { this->Cut(); }
};

// Returns the stream that results from passing `upstream` through a stage of type `S`. Each subscriber gets
// its own stage, constructed with the observer downstream and `args`.
template <class S, class... Args>
Stream<typename S::Output> AddStage(Stream<typename S::Input> upstream, Args... args) {
    using Out = typename S::Output;
    return MakeStream<Out>(
        [upstream = std::move(upstream), ... args = std::move(args)](Held<Observer<Out>> downstream) {
            upstream.Attach(MakeHeld<S>(std::move(downstream), args...));
        });
}

}  // namespace Engine
