#pragma once

#include "engine/flow/ObserverList.h"

namespace Engine {

// A property's value and its observers.
template <class T>
class PropertySource final : public ObserverList<T> {
public:
    explicit PropertySource(T value) : Current(std::move(value)) {}

    void Attach(Held<Observer<T>> observer) override {
        bool hasEnded = this->HasEnded();
        if (!hasEnded) ObserverList<T>::Attach(observer);
        observer->Next(T(Current));
        if (hasEnded) ObserverList<T>::Attach(std::move(observer));
    }

    void Set(T value) {
        if (!(Current == value)) Publish(std::move(value));
    }
    // An observer may set the property again from its handler. The value passed to that handler stays valid,
    // and observers that haven't received it yet only get the newest value.
    void Publish(T value) {
        Current = value;
        this->Supersede();
        this->Next(value);
    }

    T Current;
    // The subscription to the stream that the property follows, if any.
    Subscription UpstreamSubscription;
};

// A property as others see it: they can read and watch it, but only its owner can change it. Cheap to copy,
// and still readable after the owner is gone.
template <class T>
class ReadOnlyProperty {
public:
    // A property that never changes.
    explicit ReadOnlyProperty(T value) : _source(MakeHeld<PropertySource<T>>(std::move(value))) {
        _source->End();
    }
    explicit ReadOnlyProperty(Held<PropertySource<T>> source) : _source(std::move(source)) {}

    const T& Value() const { return _source->Current; }
    Stream<T> AsStream() const { return Stream<T>(_source); }
    operator Stream<T>() const { return AsStream(); }
    // Calls the handler with the current value at once, then with each new one.
    template <class... F>
    Subscription Subscribe(F... handlers) const {
        return AsStream().Subscribe(std::move(handlers)...);
    }

private:
    Held<PropertySource<T>> _source;
};

// A value that can be watched. Subscribers get the current value at once, then each change.
template <class T>
class Property {
public:
    explicit Property(T value = T()) : _source(MakeHeld<PropertySource<T>>(std::move(value))) {}
    Property(const Property&) = delete;
    Property& operator=(const Property&) = delete;
    ~Property() { _source->End(); }

    const T& Value() const { return _source->Current; }
    void Set(T value) { _source->Set(std::move(value)); }
    // Sets the value and sends it, even if it is the same as before.
    void Publish(T value) { _source->Publish(std::move(value)); }
    // Ends the stream; the value stays readable.
    void Complete() { _source->End(); }

    bool HasObservers() const { return _source->HasObservers(); }
    ReadOnlyProperty<T> AsReadOnly() const { return ReadOnlyProperty<T>(_source); }
    operator ReadOnlyProperty<T>() const { return AsReadOnly(); }
    Stream<T> AsStream() const { return Stream<T>(_source); }
    operator Stream<T>() const { return AsStream(); }
    template <class... F>
    Subscription Subscribe(F... handlers) const {
        return AsStream().Subscribe(std::move(handlers)...);
    }

private:
    Held<PropertySource<T>> _source;
};

}  // namespace Engine
