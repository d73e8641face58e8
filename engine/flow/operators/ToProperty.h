#pragma once

#include "engine/flow/Property.h"

namespace Engine {

// A property that follows the stream from now on, until the last copy of it is gone. Its value is `start`
// until the stream sends one.
template <class V>
auto ToProperty(V start) {
    return [start]<class T>(const Stream<T>& above) {
        auto source = MakeHeld<PropertySource<T>>(T(start));
        PropertySource<T>* target = source.Get();
        source->Feed = above.Subscribe([target](const T& value) { target->Set(value); },
                                       [target](const std::exception_ptr& error) { target->End(error); },
                                       [target] { target->End(); });
        return ReadOnlyProperty<T>(std::move(source));
    };
}

}  // namespace Engine
