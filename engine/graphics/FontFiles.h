#pragma once

#include <string>
#include <string_view>

namespace Engine::FontFiles {

// Returns the path of a font file, given its name in the system's font folders ("NotoSans-Bold.ttf") or its
// own path. Empty if there is none.
std::string Find(std::string_view name);

}  // namespace Engine::FontFiles
