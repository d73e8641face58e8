#include "engine/data/FileWriter.h"

#include "engine/base/Log.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Workers.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <mutex>
#include <ranges>
#include <span>
#include <system_error>

namespace Engine {

// Used by the main thread and by workers.
struct FileWriter::State {
    struct Entry {
        std::shared_ptr<const Files> NewestFiles;
        bool KeepsOldFile = false;
        // The numbers of the last change recorded, the last one that we tried to save, and the last one on
        // disk.
        std::uint64_t LastRecorded = 0;
        std::uint64_t LastTried = 0;
        std::uint64_t LastSaved = 0;
        // Whether the last attempt failed.
        bool HasFailed = false;
    };

    std::uint64_t RecordChange(Files files, bool isSaved);
    bool IsDue(const Entry& entry) const {
        return entry.LastRecorded > (OnFailure == FailurePolicy::Retry ? entry.LastSaved : entry.LastTried);
    }
    std::vector<Entry> CopyDueEntries();
    void SaveAll();
    void SaveTogether(std::span<Entry> entries);
    // Writes all files that are due, unless `change` has been tried already. Returns whether `change`, or a
    // later change to the same file, is on disk.
    bool Save(const std::string& path, std::uint64_t change);
    bool HasFailedWrites();

    FailurePolicy OnFailure = FailurePolicy::Retry;
    std::uintmax_t MinFreeBytes = 0;
    std::uint64_t LastChange = 0;
    std::map<std::string, Entry> Entries;
    // Guards `Entries` and `LastChange`. Never held during disk access.
    std::mutex EntriesLock;
    // Held while writing, so that only one thread writes at a time.
    std::mutex DiskLock;
};

namespace {

// Whether the error affects only this file, so that others can still be written.
bool AffectsOnlyOneFile(const std::exception& error) {
    auto* failure = dynamic_cast<const std::system_error*>(&error);
    if (!failure) return true;
    for (std::errc fileError : {std::errc::permission_denied, std::errc::operation_not_permitted,
                                std::errc::is_a_directory, std::errc::not_a_directory}) {
        if (failure->code() == fileError) return true;
    }
    return false;
}

void ThrowIfNoSpace(const std::string& path, std::uintmax_t bytes) {
    std::error_code failure;
    const std::filesystem::space_info disk =
        std::filesystem::space(std::filesystem::path(path).parent_path(), failure);
    if (!failure && disk.available < bytes)
        throw std::system_error(std::make_error_code(std::errc::no_space_on_device), path);
}

// Once this is done, replacing the real files needs no more disk space.
void WriteTemporaryFiles(const FileWriter::Files& files, std::uintmax_t minFreeBytes) {
    for (const FileWriter::File& file : files) {
        if (!file.Text) continue;
        std::string content = file.GetText();
        if (file.Encode) content = file.Encode(content);
        if (minFreeBytes > 0) ThrowIfNoSpace(file.TemporaryPath, content.size() + minFreeBytes);
        SafeFile::WriteTemporary(file.TemporaryPath, content);
    }
}

void ReplaceOrRemove(const FileWriter::Files& files, bool keepsOldFile) {
    for (const FileWriter::File& file : files) {
        if (keepsOldFile && SafeFile::Exists(file.Path)) SafeFile::SetAside(file.Path);
        if (file.Text) SafeFile::Replace(file.Path, file.TemporaryPath);
    }
    for (const FileWriter::File& file : files | std::views::reverse) {
        if (file.Text) continue;
        // Remove the temporary file first. If only that were left, the game could take it for an interrupted
        // write and restore the file from it.
        SafeFile::Remove(file.TemporaryPath);
        SafeFile::Remove(file.Path);
    }
}

// Temporary files mustn't be left behind: the game could restore missing files from them.
void RemoveTemporaryFiles(const FileWriter::Files& files) {
    for (const FileWriter::File& file : files) {
        try {
            if (file.Text) SafeFile::Remove(file.TemporaryPath);
        } catch (const std::exception&) {
            // The problem has already been logged.
        }
    }
}

}  // namespace

std::string FileWriter::File::GetText() const {
    if (auto* text = std::get_if<std::string>(&*Text)) return *text;
    return std::get<std::function<std::string()>>(*Text)();
}

std::uint64_t FileWriter::State::RecordChange(Files files, bool isSaved) {
    std::lock_guard guard(EntriesLock);
    Entry& entry = Entries[files.front().Path];
    entry.KeepsOldFile |= files.front().KeepsOldFile;
    entry.NewestFiles = std::make_shared<const Files>(std::move(files));
    entry.LastRecorded = ++LastChange;
    if (isSaved) entry.LastSaved = entry.LastTried = entry.LastRecorded;
    return entry.LastRecorded;
}

std::vector<FileWriter::State::Entry> FileWriter::State::CopyDueEntries() {
    std::vector<Entry> dueEntries;
    {
        std::lock_guard guard(EntriesLock);
        for (const auto& [path, entry] : Entries) dueEntries.push_back(entry);
    }
    std::erase_if(dueEntries, [this](Entry& entry) {
        std::error_code failure;
        const File& file = entry.NewestFiles->front();
        // A saved file that has vanished from the disk is written again.
        const bool shouldExist = OnFailure == FailurePolicy::Retry && file.Text;
        if (shouldExist && !std::filesystem::exists(file.Path, failure) && !failure) entry.LastSaved = 0;
        return !IsDue(entry);
    });
    std::ranges::sort(dueEntries, {}, &Entry::LastRecorded);
    return dueEntries;
}

void FileWriter::State::SaveAll() {
    std::lock_guard diskGuard(DiskLock);
    std::vector<Entry> dueEntries = CopyDueEntries();
    if (OnFailure == FailurePolicy::Retry) {
        SaveTogether(dueEntries);
    } else {
        for (Entry& entry : dueEntries) SaveTogether({&entry, 1});
    }
    std::lock_guard guard(EntriesLock);
    for (const Entry& tried : dueEntries) {
        // Keep `NewestFiles` and `LastRecorded`: the file may have changed again meanwhile.
        Entry& entry = Entries[tried.NewestFiles->front().Path];
        entry.LastTried = tried.LastRecorded;
        entry.LastSaved = tried.LastSaved;
        entry.HasFailed = tried.HasFailed;
        if (!tried.HasFailed) entry.KeepsOldFile = false;
    }
}

void FileWriter::State::SaveTogether(std::span<Entry> entries) {
    bool isDiskReady = true;
    auto attempt = [&](const Entry& entry, auto step) {
        if (!isDiskReady) return false;
        try {
            step();
            return true;
        } catch (const std::exception& error) {
            const File& file = entry.NewestFiles->front();
            // Logged only once, however often it is retried.
            if (!entry.HasFailed)
                Log::Error("Unable to write storage to file. Paths: " + file.TemporaryPath + " -> " +
                           file.Path + ".\nException message: " + error.what());
            isDiskReady = AffectsOnlyOneFile(error);
            return false;
        }
    };
    std::vector<bool> isPrepared;
    for (const Entry& entry : entries)
        isPrepared.push_back(attempt(entry, [&] { WriteTemporaryFiles(*entry.NewestFiles, MinFreeBytes); }));
    for (std::size_t i = 0; i < entries.size(); ++i) {
        Entry& entry = entries[i];
        const bool isDone =
            isPrepared[i] && attempt(entry, [&] { ReplaceOrRemove(*entry.NewestFiles, entry.KeepsOldFile); });
        entry.HasFailed = !isDone;
        if (isDone) {
            entry.LastSaved = entry.LastRecorded;
        } else {
            RemoveTemporaryFiles(*entry.NewestFiles);
        }
    }
}

bool FileWriter::State::Save(const std::string& path, std::uint64_t change) {
    auto find = [&] {
        std::lock_guard guard(EntriesLock);
        return Entries[path];
    };
    if (find().LastTried < change) SaveAll();
    return find().LastSaved >= change;
}

bool FileWriter::State::HasFailedWrites() {
    std::lock_guard guard(EntriesLock);
    return std::ranges::any_of(Entries | std::views::values,
                               [this](const Entry& entry) { return entry.HasFailed && IsDue(entry); });
}

FileWriter::FileWriter(FailurePolicy onFailure, std::uintmax_t minFreeBytes)
    : _state(std::make_shared<State>()) {
    _state->OnFailure = onFailure;
    _state->MinFreeBytes = minFreeBytes;
}

FileWriter::~FileWriter() { Finish(); }

Promise<bool> FileWriter::Write(Files files) {
    BeforeWriting.Next();
    std::string path = files.front().Path;
    const std::uint64_t change = _state->RecordChange(std::move(files), false);
    Promise<bool> answer;
    if (Workers::TryCurrent())
        _disposables.Run(Save(std::move(path), change, answer), "writing a file");
    else
        answer.Set(_state->Save(path, change));
    return answer;
}

void FileWriter::RegisterSaved(File file) { _state->RecordChange({std::move(file)}, true); }

std::shared_ptr<const FileWriter::File> FileWriter::FindUnsaved(const std::string& path) const {
    std::lock_guard guard(_state->EntriesLock);
    auto found = _state->Entries.find(path);
    if (found == _state->Entries.end() || !_state->IsDue(found->second)) return nullptr;
    const std::shared_ptr<const Files>& files = found->second.NewestFiles;
    return {files, &files->front()};
}

void FileWriter::Finish() {
    BeforeWriting.Next();
    _state->SaveAll();
}

Task<> FileWriter::Save(std::string path, std::uint64_t change, Promise<bool> answer) {
    auto save = [state = _state, path, change] { return state->Save(path, change); };
    const bool isSaved = co_await RunOnWorker(std::move(save));
    _hasFailedWrites.Set(_state->HasFailedWrites());
    if (_hasFailedWrites.Value() && !_isRetrying)
        _disposables.Run(RetryFailedWrites(), "retrying failed writes");
    answer.Set(isSaved);
}

Task<> FileWriter::RetryFailedWrites() {
    _isRetrying = true;
    while (_state->HasFailedWrites()) {
        co_await Delay(SecondsBetweenTries, TimeKind::Real);
        BeforeWriting.Next();
        auto save = [state = _state] { state->SaveAll(); };
        co_await RunOnWorker(std::move(save));
    }
    _isRetrying = false;
    _hasFailedWrites.Set(false);
}

}  // namespace Engine
