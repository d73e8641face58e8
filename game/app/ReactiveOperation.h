#pragma once

#include "engine/flow/Subject.h"
#include "engine/flow/operators/ValueQueue.h"
#include "game/Namespaces.h"

namespace Quarro {

// Buffers answers while nobody is listening, and passes them to the next observer.
template <class Answer>
class BufferingObserverList final : public ObserverList<Answer> {
public:
    void Attach(Held<Observer<Answer>> observer) override {
        if (!this->HasObservers()) {
            while (!_bufferedAnswers.IsEmpty() && !observer->IsCut()) observer->Next(_bufferedAnswers.Pop());
        }
        ObserverList<Answer>::Attach(std::move(observer));
    }
    void Add(const Answer& answer) {
        if (this->HasObservers()) {
            this->Next(answer);
        } else {
            _bufferedAnswers.Push(answer);
        }
    }

private:
    ValueQueue<Answer> _bufferedAnswers;
};

// One request, as seen by its handler. Cheap to copy; keep a copy to answer later.
template <class T, class Answer>
class OperationContext {
public:
    explicit OperationContext(T parameter)
        : Parameter(std::move(parameter)), _answers(MakeHeld<BufferingObserverList<Answer>>()) {}

    T Parameter;

    void Next(const Answer& answer) const { _answers->Add(answer); }
    void Fail(const std::exception_ptr& error) const { _answers->End(error); }
    // Ends the stream of answers. Callers that await the last answer go on only then.
    void Complete() const { _answers->End(); }

private:
    template <class, class>
    friend class ReactiveOperation;
    Held<BufferingObserverList<Answer>> _answers;
};

// A question that a model asks without knowing who will answer. The handler, a window or a manager,
// subscribes and gets one context per request:
//
//     model.Confirm.Subscribe([](const auto& request) {
//         request.Next(Ask(request.Parameter));
//         request.Complete();
//     }).AddTo(UntilDestroyed);
//
//     bool sure = co_await Last(model.Confirm.Execute("Sure?"));
//
// The answer may come inside `Execute` or at any later time. Without a handler it never comes. If the handler
// throws, the stream of answers ends with that error.
template <class T, class Answer>
class ReactiveOperation {
public:
    using Context = OperationContext<T, Answer>;

    Stream<Answer> Execute(T parameter = T()) {
        Context context(std::move(parameter));
        _requests.Next(context);
        return Stream<Answer>(context._answers);
    }

    Stream<Context> AsStream() const { return _requests; }
    template <class F>
    Subscription Subscribe(F handler) const {
        return _requests.Subscribe(std::move(handler));
    }

private:
    Subject<Context> _requests;
};

}  // namespace Quarro
