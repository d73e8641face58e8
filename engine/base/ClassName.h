#pragma once

#include <string>
#include <typeinfo>

namespace Engine {

// The type's name as written in the code, with its namespaces.
std::string ClassName(const std::type_info& type);

}  // namespace Engine
