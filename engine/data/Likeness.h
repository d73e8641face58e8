#pragma once

#include "engine/data/Json.h"

#include <functional>
#include <string>
#include <string_view>

namespace Engine {

// A JSON file can be like another one, with other things in it:
//     {"Like": "objects/decor/Daisy", "With": {"art/garden/": "art/beyond/"}, "Name": "Snowdrop"}
// Texts of the other that begin with a name on the left begin with the one on the right instead; the first
// that fits counts. Further members take the place of the other's own.
//
// `read` gives the file of an address as it stands. Throws a `DataError` if a file is like itself.
Json ReadWithLikeness(const std::string& address, const std::function<Json(const std::string&)>& read);

}  // namespace Engine
