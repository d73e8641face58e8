#pragma once

#include "engine/data/Json.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

namespace Engine {

// A JSON file can be derived from another one, with parts replaced:
//     {"Like": "objects/decor/Daisy", "With": {"art/garden/": "art/beyond/"}, "Name": "Snowdrop"}
// Wherever a text in the other file begins with a key of "With", that prefix is replaced by the key's value;
// the first match wins. All further members replace the other file's own.
//
// Whole folders can be derived, too. "Likeness.json" has a list of prefixes for each world made from another:
//     [{"objects/Sun": null, "objects/": "objects/beyond/", "art/garden/": "art/beyond/"}]
// Each file whose address begins with a key has a counterpart, whose address begins with that key's value
// instead. If the counterpart has no file of its own, it is derived from the original file by replacing all
// these prefixes. An address in it only changes if the new address exists, so objects without their own art
// keep the original's. Null marks files that only the original world has. A key without a slash, such as
// "Stage1_", isn't an address: it replaces the start of any text.
class Likeness {
public:
    // Returns the file at an address, unchanged.
    using Reader = std::function<Json(const std::string& address)>;

    // Returns all files below a folder that end in `ending`, without that ending.
    using Lister = std::function<std::vector<std::string>(std::string_view folder, std::string_view ending)>;

    Likeness() = default;
    Likeness(const Json& worlds, const Lister& list);

    // Throws a `DataError` if a file is derived from itself.
    Json Read(const std::string& address, const Reader& read) const;

    // How to derive the file at an address that has none of its own.
    struct Copy {
        // The address of the original file.
        std::string Original;
        // Index in `_worlds` of the prefixes to replace.
        std::size_t World;
    };
    const std::map<std::string, Copy, std::less<>>& Copies() const { return _copies; }

private:
    Json Read(const std::string& address, const Reader& read, std::vector<std::string>& chain) const;
    std::string Renamed(const Json::Object& prefixes, const std::string& text) const;

    // For each derived world, the prefixes to replace.
    std::vector<Json::Object> _worlds;
    std::map<std::string, Copy, std::less<>> _copies;
    // All addresses in derived folders, with or without files of their own.
    std::unordered_set<std::string> _existing;
};

}  // namespace Engine
