#pragma once

#include "game/app/ReactiveOperation.h"

#include <deque>

namespace Quarro {

// Implemented by the hints in levels, which take turns in `TutorialModel`.
class ITutorial {
public:
    virtual ~ITutorial() = default;
};

// Lets only one tutorial teach at a time. One per scene with a level.
class TutorialModel {
public:
    // Stands for a tutorial's turn to teach. When the token is disposed of or destroyed, the next tutorial
    // gets its turn.
    class CancellationToken;
    using Token = Held<CancellationToken>;

    TutorialModel();

    // Asks for a turn. Once the tutorial's turn begins, answers with its token and completes.
    ReactiveOperation<const ITutorial*, Token> ShowTutorial;
    // Call this for a tutorial that no longer wants to wait for its turn.
    void GiveUp(const ITutorial& tutorial) { _queue->Remove(&tutorial); }

private:
    using Request = decltype(ShowTutorial)::Context;
    // Tokens share the queue, since they may outlive the model. The tutorial at the front has its turn; the
    // others wait.
    struct Queue : Counted {
        void Remove(const ITutorial* tutorial);
        void GiveTurn();
        std::deque<Request> Requests;
    };

    Held<Queue> _queue = MakeHeld<Queue>();
    Subscription _requestSubscription;
};

class TutorialModel::CancellationToken : public Counted {
public:
    ~CancellationToken() override { Dispose(); }
    void Dispose() {
        if (Held<Queue> queue = std::exchange(_queue, nullptr)) queue->Remove(_tutorial);
    }

private:
    friend class TutorialModel;
    template <class T, class... Args>
    friend Held<T> Engine::MakeHeld(Args&&... args);
    CancellationToken(Held<Queue> queue, const ITutorial* tutorial)
        : _queue(std::move(queue)), _tutorial(tutorial) {}

    Held<Queue> _queue;
    const ITutorial* _tutorial;
};

}  // namespace Quarro
