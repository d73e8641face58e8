#pragma once

#include <string>
#include <typeinfo>

namespace Engine {

// As it stands in the code, with its namespaces.
std::string ClassName(const std::type_info& type);

}  // namespace Engine
