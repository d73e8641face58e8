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

// Writes files on a worker, so that no frame waits for the disk; where no game runs, at once. If one changes
// again before it is written, only its last state counts. A kill at any moment leaves the old file or the new
// one. Main thread only.
class FileWriter {
public:
    struct File {
        // Known already, or made when it is asked for: on the worker, or here by who reads what isn't written
        // yet.
        using Content = std::variant<std::string, std::function<std::string()>>;

        std::string Path;
        // None if there shall be no such file.
        std::optional<Content> Text;
        // The file through which it is written.
        std::string Temporary = Path + ".part";
        // Makes of the text what the disk gets, on the worker.
        std::function<std::string(const std::string& text)> Encode = {};
        // What the file holds now is kept aside.
        bool IsOldDamaged = false;

        // Only if there is one.
        std::string GetText() const;
    };
    // What goes together: each is there only if all before it are.
    using Files = std::vector<File>;

    // What becomes of what the disk refuses.
    enum class Refused {
        // It is tried again after a while, with the next write and in the end. All that waits reaches the
        // disk together or not at all, since one file may tell what was paid for in another; only one that
        // can't be written for a reason of its own is left behind.
        Waits,
        // Who asked for it hears that, and no other write is held up.
        IsGivenUp,
    };
    // In real time.
    static constexpr double SecondsBetweenTries = 10;

    // So much room is left on the disk, in bytes: what matters more may need it.
    explicit FileWriter(Refused refused = Refused::Waits, std::uintmax_t leftFree = 0);
    // Writes what is not written yet.
    ~FileWriter();

    // Answers in a later frame whether the disk has them, or what has taken their place since. They are known
    // by the first one's path.
    Promise<bool> Write(Files files);
    // The disk has it already. Should it vanish while the game runs, it is written again.
    void Remember(File file);
    // None if nothing is left to write there.
    std::shared_ptr<const File> FindUnsaved(const std::string& path) const;
    // Writes all that waits, here and now.
    void Finish();

    // Something waits that the disk has refused.
    ReadOnlyProperty<bool> IsRefused() const { return _isRefused; }
    // The disk is going to be tried: what the files can't do without must be there first.
    Subject<> Trying;

private:
    struct State;

    Task<> Save(std::string path, std::uint64_t change, Promise<bool> answer);
    Task<> TryAgain();

    // Workers may still be busy with it when this ends.
    std::shared_ptr<State> _state;
    bool _isTryingAgain = false;
    Property<bool> _isRefused;
    Disposables _disposables;
};

}  // namespace Engine
