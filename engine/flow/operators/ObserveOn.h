#pragma once

#include "engine/flow/Scheduler.h"
#include "engine/flow/operators/OperatorStage.h"
#include "engine/flow/operators/ValueQueue.h"

namespace Engine {

template <class T>
class ObserveOnStage final : public OperatorStage<T, T> {
public:
    ObserveOnStage(Held<Observer<T>> downstream, Scheduler* scheduler)
        : OperatorStage<T, T>(std::move(downstream)), _scheduler(scheduler) {}
    void Next(const T& value) override {
        _values.Push(value);
        QueueDelivery();
    }
    void Fail(const std::exception_ptr& error) override {
        _error = error;
        QueueDelivery();
    }
    void Complete() override { QueueDelivery(); }

private:
    void QueueDelivery() {
        _scheduler->Queue(Held<Link>(this), [](Link& self) { static_cast<ObserveOnStage&>(self).Deliver(); });
    }
    // Called once for each value, and once for the end.
    void Deliver() {
        if (!_values.IsEmpty()) {
            this->Downstream->Next(_values.Pop());
        } else if (_error) {
            this->Downstream->Fail(_error);
        } else {
            this->Downstream->Complete();
        }
    }

    Scheduler* _scheduler;
    ValueQueue<T> _values;
    std::exception_ptr _error;
};

// Passes on values, errors and the end in the scheduler's next pass. The scheduler must outlive the stream.
inline auto ObserveOn(Scheduler& scheduler) {
    return [scheduler = &scheduler]<class T>(const Stream<T>& upstream) {
        return AddStage<ObserveOnStage<T>>(upstream, scheduler);
    };
}

}  // namespace Engine
