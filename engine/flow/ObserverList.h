#pragma once

#include "engine/flow/ObserverListBase.h"

namespace Engine {

// The observers behind a subject or a property. Everything that doesn't depend on the type of their values is
// in `ObserverListBase`, where it is compiled once.
template <class T>
class ObserverList : public Source<T>, public ObserverListBase {
public:
    void Attach(Held<Observer<T>> observer) override { Add(std::move(observer)); }

    void Next(const T& value) {
        if (IsEmpty()) return;
        Broadcast broadcast(*this, *this);
        while (AnyObserver* observer = broadcast.Next()) static_cast<Observer<T>*>(observer)->Next(value);
    }

    // Ends the stream, with an error if there is one. Observers that join later get the end or error at once.
    void End(const std::exception_ptr& error = nullptr) { ObserverListBase::End(*this, error); }
};

}  // namespace Engine
