#include "game/app/storage/WriteQueue.h"

#include "engine/flow/Workers.h"

#include <algorithm>
#include <deque>
#include <mutex>

namespace Quarro {

struct WriteQueue::State {
    struct Entry {
        std::string Path;
        WriteQueue::Write Write;
        bool Answer = false;
    };

    // Also waits for what another thread is writing. `Lock` is never held while the disk works.
    void DoAll() {
        std::lock_guard writing(Writing);
        while (std::shared_ptr<Entry> entry = First()) {
            entry->Answer = entry->Write();
            std::lock_guard guard(Lock);
            Undone.pop_front();
        }
    }
    std::shared_ptr<Entry> First() {
        std::lock_guard guard(Lock);
        return Undone.empty() ? nullptr : Undone.front();
    }

    std::mutex Writing;
    std::mutex Lock;
    std::deque<std::shared_ptr<Entry>> Undone;
};

WriteQueue::WriteQueue() : _state(std::make_shared<State>()) {}

WriteQueue::~WriteQueue() { _state->DoAll(); }

Promise<bool> WriteQueue::Add(std::string path, Write write) {
    auto entry = std::make_shared<State::Entry>(State::Entry{std::move(path), std::move(write)});
    {
        std::lock_guard guard(_state->Lock);
        _state->Undone.push_back(entry);
    }
    Promise<bool> answer;
    if (!Workers::TryCurrent()) {
        _state->DoAll();
        answer.Set(entry->Answer);
        return answer;
    }
    auto work = [state = _state, entry] {
        state->DoAll();
        return entry->Answer;
    };
    auto wait = [](Task<bool> written, Promise<bool> answer) -> Task<void> { answer.Set(co_await written); };
    _disposables.Run(wait(OnWorker(std::move(work)), answer), "writing a file");
    return answer;
}

void WriteQueue::Finish(const std::string& path) {
    {
        std::lock_guard guard(_state->Lock);
        if (std::ranges::none_of(_state->Undone, [&](const auto& entry) { return entry->Path == path; }))
            return;
    }
    FinishAll();
}

void WriteQueue::FinishAll() { _state->DoAll(); }

}  // namespace Quarro
