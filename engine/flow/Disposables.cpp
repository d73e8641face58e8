/*
 * Provides subscriptions that run an action or end other subscriptions, and the list that ends
 * many at once. `OnEnd` and `Combine` each wrap their argument in a link, whose `OnCut` does the
 * work when the subscription ends. `Disposables` collects subscriptions and running tasks: `Clear`
 * ends them and leaves the list usable, while `Dispose` also closes it for good.
 */
#include "engine/flow/Disposables.h"

#include "engine/flow/Stream.h"
#include "engine/flow/Task.h"

#include <algorithm>

namespace Engine {

namespace {

class ActionLink : public Link {
public:
    explicit ActionLink(std::function<void()> action) : _action(std::move(action)) {}

protected:
    void OnCut() override {
        // Taking the action out first releases what it captured when this call returns, even if
        // the link lives on.
        std::function<void()> action = std::exchange(_action, nullptr);
        try {
            action();
        } catch (...) {
            // The exception stops here, so the other entries of a list that is being cleared still
            // end.
            LogHandlerFailure(action.target_type());
        }
    }

private:
    std::function<void()> _action;
};

class BundleLink : public Link {
public:
    explicit BundleLink(std::vector<Subscription> parts) : _parts(std::move(parts)) {}

protected:
    void OnCut() override {
        for (Subscription& part : _parts) part.Dispose();
    }

private:
    std::vector<Subscription> _parts;
};

}  // namespace

Subscription Subscription::OnEnd(std::function<void()> action) {
    return Subscription(MakeHeld<ActionLink>(std::move(action)));
}

Subscription Subscription::Combine(std::vector<Subscription> parts) {
    return Subscription(MakeHeld<BundleLink>(std::move(parts)));
}

void Subscription::AddTo(Disposables& disposables) && { disposables.Add(std::move(*this)); }

void Disposables::Add(Subscription subscription) {
    if (_isDisposed || !subscription.IsActive()) return;
    if (_entries.size() >= _sweepThreshold) {
        std::erase_if(_entries, [](const Subscription& entry) { return !entry.IsActive(); });
        // If a sweep leaves 10 entries, the next one comes at 20; if it leaves 5, at 16. Sweeps
        // thus stay rare compared with additions, however long the list gets.
        _sweepThreshold = std::max<std::size_t>(16, _entries.size() * 2);
    }
    _entries.push_back(std::move(subscription));
}

void Disposables::Run(Task<void> task, const char* activity) { Add(KeepRunning(std::move(task), activity)); }

void Disposables::Clear() {
    // Empties the list first, because ending one entry may add or end others.
    std::vector<Subscription> entries = std::exchange(_entries, {});
    for (Subscription& entry : entries) entry.Dispose();
}

void Disposables::Dispose() {
    // Set before clearing, so that `Add` turns away whatever an ending entry tries to add.
    _isDisposed = true;
    Clear();
}

}  // namespace Engine
