/*
 * Finds the addresses whose content is derived from another file, and builds that content on
 * demand. The constructor goes through the worlds twice: first it collects the addresses that
 * already exist in derived folders, then it records a copy for each one that is lacking. `Read`
 * follows copies and "Like" members down to a file that has neither, and replaces texts on the way
 * back up.
 */
#include "engine/data/Likeness.h"

#include "engine/data/DataError.h"

#include <algorithm>

namespace Engine {

namespace {

// Applies `replace` to all texts in the JSON, except for the names of members.
Json ReplaceTexts(const Json& json, const auto& replace) {
    if (json.IsText()) return replace(json.AsText());
    if (json.IsList()) {
        Json::List list;
        for (const Json& item : json.AsList()) list.push_back(ReplaceTexts(item, replace));
        return list;
    }
    if (json.IsObject()) {
        Json::Object object;
        for (const Json::Member& member : json.AsObject())
            object.push_back({member.Name, ReplaceTexts(member.Value, replace)});
        return object;
    }
    return json;
}

bool IsAddress(std::string_view text) { return text.find('/') != std::string_view::npos; }

// Returns what replaces a prefix of addresses. Null for prefixes of other texts, and for those that
// "Likeness.json" maps to null because their files aren't derived.
const std::string* ReplacementFor(const Json::Member& prefix) {
    return IsAddress(prefix.Name) && !prefix.Value.IsNull() ? &prefix.Value.AsText() : nullptr;
}

}  // namespace

Likeness::Likeness(const Json& worlds, const Lister& list) {
    // The lister takes whole folders, so a prefix that ends within a name needs a filter: for
    // "objects/Su" this lists "objects" and keeps what begins with "objects/Su".
    const auto listWithPrefix = [&](std::string_view prefix, std::string_view ending) {
        std::vector<std::string> files = list(prefix.substr(0, prefix.rfind('/')), ending);
        std::erase_if(files, [&](const std::string& file) { return !file.starts_with(prefix); });
        return files;
    };
    for (const Json& prefixes : worlds.AsList()) {
        _worlds.push_back(prefixes.AsObject());
        for (const Json::Member& prefix : _worlds.back()) {
            if (const std::string* replacement = ReplacementFor(prefix))
                for (const std::string& file : listWithPrefix(*replacement, ""))
                    _derivedAddresses.insert(file.substr(0, file.rfind('.')));
        }
    }
    // Needs the finished set from the loop above, because one world's originals may lie in
    // another's derived folder.
    for (std::size_t i = 0; i < _worlds.size(); ++i) {
        for (const Json::Member& prefix : _worlds[i]) {
            const std::string* replacement = ReplacementFor(prefix);
            if (!replacement) continue;
            for (std::string& original : listWithPrefix(prefix.Name, ".json")) {
                auto firstMatch = std::ranges::find_if(
                    _worlds[i], [&](const std::string& text) { return original.starts_with(text); },
                    &Json::Member::Name);
                // Skip files that an earlier prefix covers, and files that are in a derived folder
                // themselves.
                if (&*firstMatch != &prefix || _derivedAddresses.contains(original)) continue;
                // With "objects/" mapped to "objects/beyond/", "objects/Tree" becomes
                // "objects/beyond/Tree".
                std::string address = *replacement + original.substr(prefix.Name.size());
                // The insertion fails if the address has a file of its own or an earlier world has
                // already provided it; both take precedence. A new address joins the set, so
                // `ReplacePrefix` treats it as existing.
                if (_derivedAddresses.insert(address).second)
                    _copies[std::move(address)] = {std::move(original), i};
            }
        }
    }
}

Json Likeness::Read(const std::string& address, const Reader& read) const {
    std::vector<std::string> chain;
    return Read(address, read, chain);
}

Json Likeness::Read(const std::string& address, const Reader& read, std::vector<std::string>& chain) const {
    // Each call recurses at most once, so the chain is a single path and nothing has to be removed
    // from it.
    if (std::ranges::find(chain, address) != chain.end())
        throw DataError("\"" + address + "\" is like itself");
    chain.push_back(address);
    if (auto copy = _copies.find(address); copy != _copies.end()) {
        const Json::Object& prefixes = _worlds[copy->second.World];
        return ReplaceTexts(Read(copy->second.Original, read, chain),
                            [&](const std::string& text) { return ReplacePrefix(prefixes, text); });
    }
    Json json = read(address);
    const Json* original = json.Find("Like");
    if (!original) return json;
    Json derived = Read(original->AsText(), read, chain);
    if (const Json* prefixes = json.Find("With")) {
        derived = ReplaceTexts(derived, [&](const std::string& text) {
            for (const Json::Member& prefix : prefixes->AsObject())
                if (text.starts_with(prefix.Name))
                    return prefix.Value.AsText() + text.substr(prefix.Name.size());
            return text;
        });
    }
    // Done after the replacement, so the file's own texts stay as written. A member replaces the
    // original's as a whole; nested objects aren't merged.
    for (const Json::Member& member : json.AsObject())
        if (member.Name != "Like" && member.Name != "With") derived[member.Name] = member.Value;
    return derived;
}

std::string Likeness::ReplacePrefix(const Json::Object& prefixes, const std::string& text) const {
    for (const Json::Member& prefix : prefixes) {
        if (prefix.Value.IsNull() || !text.starts_with(prefix.Name)) continue;
        std::string replaced = prefix.Value.AsText() + text.substr(prefix.Name.size());
        // If the new address doesn't exist, the search goes on with the later prefixes and may end
        // with the unchanged text.
        if (!IsAddress(prefix.Name) || _derivedAddresses.contains(replaced)) return replaced;
    }
    return text;
}

}  // namespace Engine
