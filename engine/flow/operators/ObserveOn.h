#pragma once

#include "engine/flow/Scheduler.h"
#include "engine/flow/operators/Stage.h"
#include "engine/flow/operators/ValueQueue.h"

namespace Engine {

template <class T>
class ObserveOnStage final : public Stage<T, T> {
public:
    ObserveOnStage(Held<Observer<T>> below, Scheduler* scheduler)
        : Stage<T, T>(std::move(below)), _scheduler(scheduler) {}
    void Next(const T& value) override {
        _values.Push(value);
        Queue();
    }
    void Fail(const std::exception_ptr& error) override {
        _error = error;
        Queue();
    }
    void Complete() override { Queue(); }

private:
    void Queue() {
        _scheduler->Queue(Held<Link>(this), [](Link& self) { static_cast<ObserveOnStage&>(self).Deliver(); });
    }
    // Called once for each value, and once for the end.
    void Deliver() {
        if (!_values.IsEmpty()) {
            this->Below->Next(_values.Pop());
        } else if (_error) {
            this->Below->Fail(_error);
        } else {
            this->Below->Complete();
        }
    }

    Scheduler* _scheduler;
    ValueQueue<T> _values;
    std::exception_ptr _error;
};

// Passes on values, errors and the end in the scheduler's next pass. The scheduler must outlive the stream.
inline auto ObserveOn(Scheduler& scheduler) {
    return
        [to = &scheduler]<class T>(const Stream<T>& above) { return Through<ObserveOnStage<T>>(above, to); };
}

}  // namespace Engine
