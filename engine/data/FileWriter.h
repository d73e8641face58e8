#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "engine/flow/Task.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace Engine {

// Writes files on a worker, so that no frame waits for the disk, or immediately if no game is running. If a
// file changes again before it is written, only the latest version is written. If the process is killed,
// either the old file or the new one is left. Main thread only.
class FileWriter {
public:
    struct File {
        // The text, or a function that produces it when needed. The function may run several times, on a
        // worker or on the main thread.
        using Content = std::variant<std::string, std::function<std::string()>>;

        std::string Path;
        // No value means that the file is to be removed.
        std::optional<Content> Text;
        // The temporary file that is written first.
        std::string TemporaryPath = Path + ".part";
        // Turns the text into the bytes that are written to disk. Runs on a worker or on the main thread.
        std::function<std::string(const std::string& text)> Encode = {};
        // If true, the old file is renamed instead of being overwritten or removed: see
        // `SafeFile::SetAside`. When several files are written together, the first one's value applies to
        // all.
        bool KeepsOldFile = false;

        // Only valid if `Text` has a value.
        std::string GetText() const;
    };
    // Files that belong together. They are created in this order and removed in reverse, so that each one
    // exists only if all before it do.
    using Files = std::vector<File>;

    // What happens to writes that fail.
    enum class FailurePolicy {
        // Failed writes are retried every `SecondsBetweenTries`, with the next write, and by `Finish`.
        //
        // No file is replaced before all waiting changes are in temporary files. So if the disk is full, no
        // purchase is saved without its payment, even if they are in different files. Only a file with a
        // problem of its own, such as missing permissions, is left out and keeps its old content.
        Retry,
        // Failed writes aren't retried: the result of `Write` is false, and no other write is held up.
        GiveUp,
    };
    // In real time.
    static constexpr double SecondsBetweenTries = 10;

    // Writes fail if they would leave fewer than `minFreeBytes` free on the disk: more important files may
    // need them.
    explicit FileWriter(FailurePolicy onFailure = FailurePolicy::Retry, std::uintmax_t minFreeBytes = 0);
    // Writes everything that isn't written yet.
    ~FileWriter();

    // Writes files that belong together. Replaces an earlier set that is still waiting, if it begins with the
    // same file. The result is whether these files, or a later version of them, are on disk. While a game is
    // running, the result arrives in a later frame.
    Promise<bool> Write(Files files);
    // Registers a file that is already on disk. With `Retry`, the next write of any file also restores this
    // one if it has vanished. Drops any change to the file that is still waiting to be written: check
    // `FindUnsaved` first.
    void RegisterSaved(File file);
    // Returns the file at `path` if it is still waiting to be written or removed, otherwise null. Of several
    // files written together, it only finds the first.
    std::shared_ptr<const File> FindUnsaved(const std::string& path) const;
    // Writes everything that is waiting, before it returns.
    void Finish();

    // Whether a write has failed and is waiting to be retried.
    ReadOnlyProperty<bool> HasFailedWrites() const { return _hasFailedWrites; }
    // Sent before each attempt to write, so that data that the files depend on can be written first.
    Subject<> BeforeWriting;

private:
    struct State;

    Task<> Save(std::string path, std::uint64_t change, Promise<bool> answer);
    Task<> RetryFailedWrites();

    // Shared, because workers may still be using it when this is destroyed.
    std::shared_ptr<State> _state;
    bool _isRetrying = false;
    Property<bool> _hasFailedWrites;
    Disposables _disposables;
};

}  // namespace Engine
