/*
 * Demangles the name of a run-time type, or returns it mangled if that fails.
 */
#include "engine/base/ClassName.h"

#include <cstdlib>
#include <memory>

#include <cxxabi.h>

namespace Engine {

std::string ClassName(const std::type_info& type) {
    // The demangler allocates with `malloc`, hence `free`.
    std::unique_ptr<char, void (*)(void*)> text(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                std::free);
    return text ? text.get() : type.name();
}

}  // namespace Engine
