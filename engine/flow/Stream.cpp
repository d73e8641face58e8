#include "engine/flow/Stream.h"

#include "engine/base/ClassName.h"
#include "engine/base/Log.h"

#include <string>

namespace Engine {

void LogStreamFailure(const std::exception_ptr& error) { Log::Exception("stream", error); }

void LogHandlerFailure(const std::type_info& handler) {
    std::string name = ClassName(handler);
    // `name` is like "Quarro::MapScene::Construct(Quarro::AppModel&)::{lambda(int)#1}". Log only the method.
    constexpr std::string_view Nameless = "(anonymous namespace)::";
    for (std::size_t at; (at = name.find(Nameless)) != std::string::npos;) name.erase(at, Nameless.size());
    Log::Exception(name.substr(0, name.find('(')), std::current_exception());
}

}  // namespace Engine
