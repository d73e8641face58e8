/*
 * Logs stream errors; for a handler's exception, the label is derived from the handler's type
 * name.
 */
#include "engine/flow/Stream.h"

#include "engine/base/ClassName.h"
#include "engine/base/Log.h"

#include <string>

namespace Engine {

void LogStreamFailure(const std::exception_ptr& error) { Log::Exception("stream", error); }

void LogHandlerFailure(const std::type_info& handler) {
    std::string name = ClassName(handler);
    // `name` is like "Quarro::MapScene::Construct(Quarro::AppModel&)::{lambda(int)#1}". Log only the method.
    constexpr std::string_view AnonymousNamespace = "(anonymous namespace)::";
    // This must come before the cut at the first `(`, which would otherwise hit this prefix and
    // lose the method.
    for (std::size_t position; (position = name.find(AnonymousNamespace)) != std::string::npos;)
        name.erase(position, AnonymousNamespace.size());
    // The example above gives `Quarro::MapScene::Construct`; a name without `(` is logged whole.
    Log::Exception(name.substr(0, name.find('(')), std::current_exception());
}

}  // namespace Engine
