#include "engine/data/Likeness.h"

#include "engine/data/DataError.h"

#include <algorithm>

namespace Engine {

namespace {

// Applies `rename` to all texts in the JSON, except for the names of members.
Json RenameTexts(const Json& json, const auto& rename) {
    if (json.IsText()) return rename(json.AsText());
    if (json.IsList()) {
        Json::List list;
        for (const Json& item : json.AsList()) list.push_back(RenameTexts(item, rename));
        return list;
    }
    if (json.IsObject()) {
        Json::Object object;
        for (const Json::Member& member : json.AsObject())
            object.push_back({member.Name, RenameTexts(member.Value, rename)});
        return object;
    }
    return json;
}

bool IsAddress(std::string_view text) { return text.find('/') != std::string_view::npos; }

// Returns the replacement for an address prefix. Null if the prefix isn't an address, or if "Likeness.json"
// maps it to null because its files aren't derived.
const std::string* ReplacementFor(const Json::Member& prefix) {
    return IsAddress(prefix.Name) && !prefix.Value.IsNull() ? &prefix.Value.AsText() : nullptr;
}

}  // namespace

Likeness::Likeness(const Json& worlds, const Lister& list) {
    const auto find = [&](std::string_view prefix, std::string_view ending) {
        std::vector<std::string> files = list(prefix.substr(0, prefix.rfind('/')), ending);
        std::erase_if(files, [&](const std::string& file) { return !file.starts_with(prefix); });
        return files;
    };
    for (const Json& prefixes : worlds.AsList()) {
        _worlds.push_back(prefixes.AsObject());
        for (const Json::Member& prefix : _worlds.back()) {
            if (const std::string* replacement = ReplacementFor(prefix))
                for (const std::string& file : find(*replacement, ""))
                    _existing.insert(file.substr(0, file.rfind('.')));
        }
    }
    for (std::size_t i = 0; i < _worlds.size(); ++i) {
        for (const Json::Member& prefix : _worlds[i]) {
            const std::string* replacement = ReplacementFor(prefix);
            if (!replacement) continue;
            for (std::string& original : find(prefix.Name, ".json")) {
                auto first = std::ranges::find_if(
                    _worlds[i], [&](const std::string& begin) { return original.starts_with(begin); },
                    &Json::Member::Name);
                // Skip files that an earlier prefix covers, and files that are in a derived folder
                // themselves.
                if (&*first != &prefix || _existing.contains(original)) continue;
                std::string address = *replacement + original.substr(prefix.Name.size());
                if (_existing.insert(address).second) _copies[std::move(address)] = {std::move(original), i};
            }
        }
    }
}

Json Likeness::Read(const std::string& address, const Reader& read) const {
    std::vector<std::string> chain;
    return Read(address, read, chain);
}

Json Likeness::Read(const std::string& address, const Reader& read, std::vector<std::string>& chain) const {
    if (std::ranges::find(chain, address) != chain.end())
        throw DataError("\"" + address + "\" is like itself");
    chain.push_back(address);
    if (auto copy = _copies.find(address); copy != _copies.end()) {
        const Json::Object& prefixes = _worlds[copy->second.World];
        return RenameTexts(Read(copy->second.Original, read, chain),
                           [&](const std::string& text) { return Renamed(prefixes, text); });
    }
    Json own = read(address);
    const Json* like = own.Find("Like");
    if (!like) return own;
    Json whole = Read(like->AsText(), read, chain);
    if (const Json* prefixes = own.Find("With")) {
        whole = RenameTexts(whole, [&](const std::string& text) {
            for (const Json::Member& prefix : prefixes->AsObject())
                if (text.starts_with(prefix.Name))
                    return prefix.Value.AsText() + text.substr(prefix.Name.size());
            return text;
        });
    }
    for (const Json::Member& member : own.AsObject())
        if (member.Name != "Like" && member.Name != "With") whole[member.Name] = member.Value;
    return whole;
}

std::string Likeness::Renamed(const Json::Object& prefixes, const std::string& text) const {
    for (const Json::Member& prefix : prefixes) {
        if (prefix.Value.IsNull() || !text.starts_with(prefix.Name)) continue;
        std::string changed = prefix.Value.AsText() + text.substr(prefix.Name.size());
        if (!IsAddress(prefix.Name) || _existing.contains(changed)) return changed;
    }
    return text;
}

}  // namespace Engine
