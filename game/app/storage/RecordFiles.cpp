#include "game/app/storage/RecordFiles.h"

#include "engine/base/Log.h"
#include "engine/data/SafeFile.h"
#include "game/app/storage/CipherUtility.h"

#include <algorithm>
#include <filesystem>
#include <system_error>

namespace Quarro {

// Not the disk's: others can be written all the same.
static bool IsOfOneFile(const std::exception& error) {
    auto* failure = dynamic_cast<const std::system_error*>(&error);
    if (!failure) return true;
    for (std::errc own : {std::errc::permission_denied, std::errc::operation_not_permitted,
                          std::errc::is_a_directory, std::errc::not_a_directory}) {
        if (failure->code() == own) return true;
    }
    return false;
}

static void LogFailure(const RecordFiles::Record& record, const std::exception& error) {
    Log::Error("Unable to write storage to file. Paths: " + record.Temporary + " -> " + record.Path +
               ".\nException message: " + error.what());
}

// Else it would be taken for the record, should that be missing.
static void Discard(const RecordFiles::Record& record) {
    try {
        SafeFile::Remove(record.Temporary);
    } catch (const std::exception& error) {
        LogFailure(record, error);
    }
}

std::uint64_t RecordFiles::Change(Record record, bool isOldDamaged) {
    std::lock_guard guard(_lock);
    Entry& entry = _entries[record.Path];
    entry.Newest = std::make_shared<const Record>(std::move(record));
    entry.IsOldDamaged |= isOldDamaged;
    return entry.Last = ++_lastChange;
}

void RecordFiles::Remember(Record record) {
    std::lock_guard guard(_lock);
    Entry& entry = _entries[record.Path];
    entry.Newest = std::make_shared<const Record>(std::move(record));
    entry.Saved = entry.Tried = entry.Last = ++_lastChange;
}

std::shared_ptr<const RecordFiles::Record> RecordFiles::FindUnsaved(const std::string& path) const {
    std::lock_guard guard(_lock);
    auto found = _entries.find(path);
    bool isUnsaved = found != _entries.end() && found->second.Saved < found->second.Last;
    return isUnsaved ? found->second.Newest : nullptr;
}

std::vector<RecordFiles::Entry> RecordFiles::FindDue() const {
    std::vector<Entry> due;
    {
        std::lock_guard guard(_lock);
        for (const auto& [path, entry] : _entries) due.push_back(entry);
    }
    std::erase_if(due, [](Entry& entry) {
        std::error_code failure;
        bool isGone = !std::filesystem::exists(entry.Newest->Path, failure) && !failure;
        if (entry.Newest->Text && isGone) entry.Saved = 0;
        return entry.Saved == entry.Last;
    });
    std::ranges::sort(due, {}, &Entry::Last);
    return due;
}

void RecordFiles::Prepare(const Entry& entry) {
    const Record& record = *entry.Newest;
    if (record.Text)
        SafeFile::Prepare(record.Temporary, CipherUtility::Encrypt(*record.Text, record.PassPhrase));
}

void RecordFiles::Finish(const Entry& entry) {
    const Record& record = *entry.Newest;
    if (record.Text) {
        if (entry.IsOldDamaged && SafeFile::Exists(record.Path)) SafeFile::KeepAside(record.Path);
        SafeFile::Replace(record.Path, record.Temporary);
    } else {
        // The temporary one first, or it would be taken for the record.
        SafeFile::Remove(record.Temporary);
        SafeFile::Remove(record.Path);
    }
}

void RecordFiles::SaveAll() {
    std::lock_guard writing(_writing);
    std::vector<Entry> due = FindDue();
    bool isDiskReady = true;
    auto attempt = [&](const Entry& entry, auto step) {
        if (!isDiskReady) return false;
        try {
            step(entry);
            return true;
        } catch (const std::exception& error) {
            // Once is enough, however often it is tried.
            if (!entry.IsRefused) LogFailure(*entry.Newest, error);
            isDiskReady = IsOfOneFile(error);
            return false;
        }
    };
    std::vector<bool> isPrepared;
    for (const Entry& entry : due) isPrepared.push_back(attempt(entry, Prepare));
    for (std::size_t i = 0; i < due.size(); ++i) {
        Entry& entry = due[i];
        bool isDone = isPrepared[i] && attempt(entry, Finish);
        entry.IsRefused = !isDone;
        if (isDone) entry.Saved = entry.Last;
        if (isPrepared[i] && !isDone) Discard(*entry.Newest);
    }
    Note(due);
}

void RecordFiles::Note(const std::vector<Entry>& tried) {
    std::lock_guard guard(_lock);
    for (const Entry& done : tried) {
        // It may have changed again.
        Entry& entry = _entries[done.Newest->Path];
        entry.Tried = done.Last;
        entry.Saved = done.Saved;
        entry.IsRefused = done.IsRefused;
        if (!done.IsRefused) entry.IsOldDamaged = false;
    }
}

bool RecordFiles::Save(const std::string& path, std::uint64_t change) {
    auto find = [&] {
        std::lock_guard guard(_lock);
        return _entries[path];
    };
    if (find().Tried < change) SaveAll();
    return find().Saved >= change;
}

bool RecordFiles::IsAnyRefused() const {
    std::lock_guard guard(_lock);
    return std::ranges::any_of(_entries, [](const auto& entry) { return entry.second.IsRefused; });
}

}  // namespace Quarro
