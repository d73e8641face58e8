#pragma once

#include "engine/data/Json.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

namespace Engine {

// A JSON file can be like another one, with other things in it:
//     {"Like": "objects/decor/Daisy", "With": {"art/garden/": "art/beyond/"}, "Name": "Snowdrop"}
// Texts of the other that begin with a name on the left begin with the one on the right instead; the first
// that fits counts. Further members take the place of the other's own.
//
// Whole folders can, too. "Likeness.json" has a list of names for each world that is made from another:
//     [{"objects/Sun": null, "objects/": "objects/beyond/", "art/garden/": "art/beyond/"}]
// Whatever file there is for a name on the left, there is one for the name on the right: its own, or else one
// that is like the first, with all these names. Here an address changes only if that leads to something, so
// what has no art of its own keeps the other's. What belongs to the first alone has null on the right.
class Likeness {
public:
    // Gives the file of an address as it stands.
    using Reader = std::function<Json(const std::string& address)>;

    // Gives all files below a folder that end so, without that ending.
    using Lister = std::function<std::vector<std::string>(std::string_view folder, std::string_view ending)>;

    Likeness() = default;
    Likeness(const Json& folders, const Lister& list);

    // Throws a `DataError` if a file is like itself.
    Json Read(const std::string& address, const Reader& read) const;

    // What is there without a file of its own: which one it is like, and in which list the names stand.
    struct Copy {
        std::string Model;
        std::size_t Folders;
    };
    const std::map<std::string, Copy, std::less<>>& Copies() const { return _copies; }

private:
    Json Read(const std::string& address, const Reader& read, std::vector<std::string>& isLike) const;
    std::string NameIn(const Json::Object& folders, const std::string& text) const;

    std::vector<Json::Object> _folders;
    std::map<std::string, Copy, std::less<>> _copies;
    // All that names on the right lead to.
    std::unordered_set<std::string> _there;
};

}  // namespace Engine
