#include "engine/flow/Stream.h"

#include "engine/base/Log.h"

namespace Engine {

void LogStreamFailure(const std::exception_ptr& error) { Log::Exception("stream", error); }

}  // namespace Engine
