#pragma once

namespace Engine {

// All that a header needs to declare `static void Describe(Engine::Description<T>& fields);`.
// The .cpp file that defines it includes engine/data/Describe.h.
template <class T>
class Description;

class Json;

}  // namespace Engine
