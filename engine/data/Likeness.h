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
// Whole folders can be derived, too. For each world made from another, "Likeness.json" lists the prefixes to
// replace:
//     [{"objects/Sun": null, "objects/": "objects/beyond/", "art/": "art/beyond/", "Stage1_": "Stage2_"}]
// With these, "objects/beyond/Tree" is derived from "objects/Tree", unless it has a file of its own. There is
// no "objects/beyond/Sun": null marks files that only the original world has, and must be listed before any
// shorter prefix.
//
// In a derived file, the prefixes are replaced in all texts that begin with them. An address is only changed
// if the new one exists, so objects without their own art keep the original's. "Stage1_" is always replaced:
// a prefix without a slash isn't an address.
class Likeness {
public:
    // Reads the JSON file at an address, without applying its "Like".
    using Reader = std::function<Json(const std::string& address)>;

    // Returns all files below a folder that end in `ending`, without that ending.
    using Lister = std::function<std::vector<std::string>(std::string_view folder, std::string_view ending)>;

    Likeness() = default;
    Likeness(const Json& worlds, const Lister& list);

    // Throws a `DataError` if a file is derived from itself.
    Json Read(const std::string& address, const Reader& read) const;

    // How to derive the content of an address that has no file of its own.
    struct Copy {
        // The address of the original file.
        std::string Original;
        // Index in `_worlds` of the prefixes to replace.
        std::size_t World;
    };
    const std::map<std::string, Copy, std::less<>>& Copies() const { return _copies; }

private:
    Json Read(const std::string& address, const Reader& read, std::vector<std::string>& chain) const;
    std::string ReplacePrefix(const Json::Object& prefixes, const std::string& text) const;

    // For each derived world, the prefixes to replace.
    std::vector<Json::Object> _worlds;
    std::map<std::string, Copy, std::less<>> _copies;
    // All addresses in derived folders, with or without files of their own.
    std::unordered_set<std::string> _derivedAddresses;
};

}  // namespace Engine
