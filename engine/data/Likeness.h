#pragma once

#include "engine/data/Json.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

namespace Engine {

// A JSON file can be derived from another one, its original, with parts replaced:
//     {"Like": "objects/decor/Daisy", "With": {"art/garden/": "art/beyond/"}, "Name": "Snowdrop"}
// Wherever a text in the original begins with a key of "With", that prefix is replaced by the key's value;
// the first match wins. The derived file's other members, such as "Name", are added or replace the
// original's.
//
// Whole folders can be derived, too. For each world made from another, "Likeness.json" lists the prefixes to
// replace:
//     [{"objects/Sun": null, "objects/": "objects/beyond/", "art/": "art/beyond/", "Stage1_": "Stage2_"}]
// With these, "objects/beyond/Tree" is derived from "objects/Tree", unless it has a file of its own. Null
// marks files that only the original world has, such as "objects/Sun". List them before any shorter prefix.
//
// In files derived this way, the prefixes are replaced in all texts that begin with them. An address is only
// changed if the new one exists, so objects without their own art keep the original's. Prefixes without a
// slash, such as "Stage1_", don't belong to addresses and are always replaced.
class Likeness {
public:
    // Reads the JSON file at an address, without applying its "Like".
    using Reader = std::function<Json(const std::string& address)>;

    // Returns all files below a folder that end in `ending`, without that ending.
    using Lister = std::function<std::vector<std::string>(std::string_view folder, std::string_view ending)>;

    Likeness() = default;
    // `worlds` is the content of "Likeness.json".
    Likeness(const Json& worlds, const Lister& list);

    // Returns the content of an address, derived if necessary. Throws a `DataError` if a file is derived from
    // itself.
    Json Read(const std::string& address, const Reader& read) const;

    // How to derive the content of an address that has no file of its own.
    struct Copy {
        // The address of the original file.
        std::string Original;
        // Index in `_worlds` of the prefixes to replace.
        std::size_t World;
    };
    // The addresses that have an original instead of a file of their own.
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
