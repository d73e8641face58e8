#include "engine/flow/Stream.h"

#include "engine/base/Log.h"

namespace Engine {

void LogStreamFailure(const std::exception_ptr& error, const char* during) { Log::Exception(during, error); }

}  // namespace Engine
