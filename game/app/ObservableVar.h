#pragma once

#include "engine/flow/Stream.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

#include <functional>
#include <utility>
#include <vector>

namespace Corvane::SDK::Utils {

// A value whose listeners may belong to components. Such a listener is dropped with its component, and can be
// skipped while the component's object is inactive. The newest listener is called first. If none of the
// listeners belongs to a component, use a `Property` instead.
template <class T>
class ObservableVar {
public:
    using Callback = std::function<void(const T& previous, const T& current)>;

    // With `skipEqualityCheck`, listeners hear of every assignment, even of an equal value.
    explicit ObservableVar(T initial = {}, bool skipEqualityCheck = false)
        : _value(std::move(initial)), _skipEqualityCheck(skipEqualityCheck) {}

    const T& Value() const { return _value; }
    void Set(T value) {
        T previous = std::exchange(_value, std::move(value));
        if (_skipEqualityCheck || !(previous == _value)) Notify(previous);
    }

    // With `emitValue`, also calls the new listener at once, with the current value. Returns an id for
    // `RemoveListener`.
    int AddListener(Callback callback, bool emitValue = false) {
        return Add({0, false, {}, std::move(callback), false}, emitValue);
    }
    int AddListener(Component& receiver, Callback callback, bool emitValue = false,
                    bool onlyIfEnabled = false) {
        return Add({0, true, receiver, std::move(callback), onlyIfEnabled}, emitValue);
    }
    void RemoveListener(int id) {
        std::erase_if(_listeners, [id](const Listener& listener) { return listener.Id == id; });
    }
    void RemoveAllListeners() { _listeners.clear(); }
    void RemoveAllListeners(const Component& receiver) {
        std::erase_if(_listeners, [&](const Listener& listener) {
            return listener.HasReceiver && listener.Receiver.Id() == receiver.Id();
        });
    }

private:
    struct Listener {
        int Id;
        bool HasReceiver;
        Ref<Component> Receiver;
        Callback Call;
        bool OnlyIfEnabled;
    };

    int Add(Listener listener, bool emitValue) {
        int id = listener.Id = ++_lastId;
        Callback callback = listener.Call;
        _listeners.push_back(std::move(listener));
        if (emitValue) callback(_value, _value);
        return id;
    }

    void Notify(const T& previous) {
        T current = _value;
        // From the end, so that a listener may remove itself. A listener that removes an older one moves down
        // by one place, and is called a second time.
        for (std::size_t i = _listeners.size(); i-- > 0;) {
            if (i >= _listeners.size()) continue;
            const Listener& listener = _listeners[i];
            if (listener.HasReceiver && !listener.Receiver) {
                _listeners.erase(_listeners.begin() + static_cast<std::ptrdiff_t>(i));
                continue;
            }
            if (listener.OnlyIfEnabled && !listener.Receiver->Object().IsActive()) continue;
            Callback callback = listener.Call;
            try {
                callback(previous, current);
            } catch (...) {
                LogHandlerFailure(callback.target_type());
            }
        }
    }

    T _value;
    bool _skipEqualityCheck;
    int _lastId = 0;
    std::vector<Listener> _listeners;
};

}  // namespace Corvane::SDK::Utils
