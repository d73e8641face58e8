#pragma once

#include "game/Namespaces.h"

#include <cstdint>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

namespace Quarro {

// The newest of each record, and whether the disk has it. What the disk refuses stays here and goes with the
// next `SaveAll`. All that waits reaches the disk together or not at all, since one record may tell what was
// paid for in another; only a file that can't be written for a reason of its own is left behind. Any thread
// may call.
class RecordFiles {
public:
    struct Record {
        std::string Path;
        // The file through which it is written.
        std::string Temporary;
        // None if there shall be no such file.
        std::optional<std::string> Text;
        std::string PassPhrase;
    };

    // `isOldDamaged`: what the file holds now is kept aside. Gives the change's number.
    std::uint64_t Change(Record record, bool isOldDamaged = false);
    // The disk has it already. Should the file vanish while the game runs, it is written again.
    void Remember(Record record);
    // None if the disk has all of it.
    std::shared_ptr<const Record> FindUnsaved(const std::string& path) const;

    // Waits for the disk.
    void SaveAll();
    // The same if this change has not been tried yet. Answers whether the disk has it, or a later one.
    bool Save(const std::string& path, std::uint64_t change);
    // Something is not on the disk though it was tried.
    bool IsAnyRefused() const;

private:
    struct Entry {
        std::shared_ptr<const Record> Newest;
        bool IsOldDamaged = false;
        // Numbers of changes.
        std::uint64_t Last = 0;
        std::uint64_t Tried = 0;
        std::uint64_t Saved = 0;
        // When it was last tried.
        bool IsRefused = false;
    };

    // What the disk doesn't have, in the order in which it changed.
    std::vector<Entry> FindDue() const;
    // Puts the new file beside the old one, then in its place. Both throw.
    static void Prepare(const Entry& entry);
    static void Finish(const Entry& entry);
    void Note(const std::vector<Entry>& tried);

    std::uint64_t _lastChange = 0;
    std::map<std::string, Entry> _entries;
    // Never held while the disk works.
    mutable std::mutex _lock;
    std::mutex _writing;
};

}  // namespace Quarro
