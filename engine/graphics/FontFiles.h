#pragma once

#include <string>
#include <string_view>

namespace Engine::FontFiles {

// The path of a font file, named as it stands in the system's font folders ("NotoSans-Bold.ttf") or by its
// own path. Empty if there is none.
std::string Find(std::string_view name);

}  // namespace Engine::FontFiles
