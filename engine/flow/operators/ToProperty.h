#pragma once

#include "engine/flow/Property.h"

namespace Engine {

// A property that follows the stream from now on, as long as any copy of the property exists. Its value is
// `start` until the stream sends one.
template <class V>
auto ToProperty(V start) {
    return [start]<class T>(const Stream<T>& upstream) {
        auto source = MakeHeld<PropertySource<T>>(T(start));
        PropertySource<T>* target = source.Get();
        source->UpstreamSubscription = upstream.Subscribe(
            [target](const T& value) { target->Set(value); },
            [target](const std::exception_ptr& error) { target->End(error); }, [target] { target->End(); });
        return ReadOnlyProperty<T>(std::move(source));
    };
}

}  // namespace Engine
