#include "engine/data/SafeFile.h"

#include "engine/base/Log.h"

#include <cerrno>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <mutex>
#include <system_error>
#include <thread>

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine::SafeFile {

namespace {

// New content is first written to a ".part" file, which is renamed to ".new" once it is complete and on disk,
// and only then to the real name. So a ".new" file is always intact: if a crash during the last step leaves
// no real file, `Recover` can use it.
std::string PartFileOf(const std::string& path) { return path + ".part"; }
std::string NewFileOf(const std::string& path) { return path + ".new"; }

[[noreturn]] void Fail(const std::string& path, const char* what) {
    std::error_code cause(errno, std::generic_category());
    throw std::system_error(cause, path + ": " + what);
}

class FileHandle {
public:
    FileHandle(const std::string& path, int flags)
        : _descriptor(::open(path.c_str(), flags | O_CLOEXEC, 0644)) {}
    ~FileHandle() {
        if (_descriptor >= 0) ::close(_descriptor);
    }
    FileHandle(const FileHandle&) = delete;
    FileHandle& operator=(const FileHandle&) = delete;
    explicit operator bool() const { return _descriptor >= 0; }
    int Descriptor() const { return _descriptor; }

private:
    int _descriptor;
};

void WriteAndFlush(const std::string& path, std::string_view content) {
    FileHandle file(path, O_WRONLY | O_CREAT | O_TRUNC);
    if (!file) Fail(path, "cannot be written");
    while (!content.empty()) {
        ssize_t written = ::write(file.Descriptor(), content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written < 0) Fail(path, "cannot be written");
        content.remove_prefix(static_cast<std::size_t>(written));
    }
    if (::fsync(file.Descriptor()) != 0) Fail(path, "cannot be written");
}

void WriteAllOrNothing(const std::string& path, std::string_view content) {
    if (auto folder = std::filesystem::path(path).parent_path(); !folder.empty())
        std::filesystem::create_directories(folder);
    try {
        WriteAndFlush(path, content);
    } catch (...) {
        ::unlink(path.c_str());
        throw;
    }
}

std::string FolderOf(const std::string& path) {
    std::string folder = std::filesystem::path(path).parent_path().string();
    return folder.empty() ? "." : folder;
}

// Makes renames and removals in the file's folder survive a power failure. Some file systems can't do this,
// so errors are ignored: at worst, the previous version of the file comes back.
void FlushFolderOf(const std::string& path) {
    FileHandle folder(FolderOf(path), O_RDONLY);
    if (folder) ::fsync(folder.Descriptor());
}

void Rename(const std::string& from, const std::string& to) {
    if (std::rename(from.c_str(), to.c_str()) != 0) Fail(to, "cannot be replaced");
}

// Held while files in a folder change, so that no two writes use the same ".part". Other threads wait for it.
// Other processes wait for about two seconds, then write anyway, in case the process that holds it hangs.
class WriteLock {
public:
    explicit WriteLock(const std::string& path) : _lock(Mutex()), _folder(FolderOf(path), O_RDONLY) {
        for (int tries = 0; tries < 1000 && _folder; ++tries) {
            if (::flock(_folder.Descriptor(), LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
    }

private:
    static std::mutex& Mutex() {
        static std::mutex mutex;
        return mutex;
    }

    std::lock_guard<std::mutex> _lock;
    FileHandle _folder;
};

bool IsThere(const std::string& path) { return ::access(path.c_str(), F_OK) == 0; }
// Returns false if the check itself fails, as the file may exist.
bool IsMissing(const std::string& path) { return !IsThere(path) && (errno == ENOENT || errno == ENOTDIR); }

// Finishes an interrupted write: if only the ".new" file exists, renames it to the real name. Takes the lock
// only if the real file is missing, so that reading a file doesn't wait for writes to other files.
void Recover(const std::string& path) {
    if (!IsMissing(path)) return;
    WriteLock lock(path);
    if (!IsMissing(path) || !IsThere(NewFileOf(path))) return;
    Rename(NewFileOf(path), path);
    Log::Warning(path + " was missing; using the last version written");
}

void WriteAndReplace(const std::string& path, std::string_view content) {
    WriteAllOrNothing(PartFileOf(path), content);
    Rename(PartFileOf(path), NewFileOf(path));
    Rename(NewFileOf(path), path);
    FlushFolderOf(path);
}

void RequireRegularFile(const FileHandle& file, const std::string& path) {
    struct stat status {};
    if (::fstat(file.Descriptor(), &status) != 0) Fail(path, "cannot be read");
    if (S_ISREG(status.st_mode)) return;
    errno = S_ISDIR(status.st_mode) ? EISDIR : ENOTSUP;
    Fail(path, "isn't a regular file");
}

std::optional<std::string> ReadIfPresent(const std::string& path, bool mayBePipe = false) {
    // Without `O_NONBLOCK`, opening a pipe waits until another process opens it for writing.
    FileHandle file(path, mayBePipe ? O_RDONLY : O_RDONLY | O_NONBLOCK);
    if (!file && (errno == ENOENT || errno == ENOTDIR)) return std::nullopt;
    if (!file) Fail(path, "cannot be read");
    if (!mayBePipe) RequireRegularFile(file, path);
    std::string content;
    char block[1 << 16];
    for (;;) {
        ssize_t read = ::read(file.Descriptor(), block, sizeof block);
        if (read < 0 && errno == EINTR) continue;
        if (read < 0) Fail(path, "cannot be read");
        if (read == 0) return content;
        content.append(block, static_cast<std::size_t>(read));
    }
}

}  // namespace

void Write(const std::string& path, std::string_view content) {
    WriteLock lock(path);
    WriteAndReplace(path, content);
}

std::string WriteIfMissingOrEmpty(const std::string& path, std::string_view content) {
    WriteLock lock(path);
    std::optional<std::string> existing = ReadIfPresent(path);
    if (existing && !existing->empty()) return *existing;
    WriteAndReplace(path, content);
    return std::string(content);
}

void WriteTemporary(const std::string& temporaryPath, std::string_view content) {
    WriteLock lock(temporaryPath);
    WriteAllOrNothing(temporaryPath, content);
}

void Replace(const std::string& path, const std::string& temporaryPath) {
    WriteLock lock(path);
    Rename(temporaryPath, path);
    FlushFolderOf(path);
}

std::optional<std::string> Read(const std::string& path) {
    constexpr int MaxTries = 5;
    constexpr std::chrono::milliseconds PauseBetweenTries(30);
    Recover(path);
    for (int tries = 1;; ++tries) {
        try {
            return ReadIfPresent(path);
        } catch (const std::system_error& error) {
            const bool isPermanent =
                error.code() == std::errc::is_a_directory || error.code() == std::errc::not_supported;
            if (tries == MaxTries || isPermanent) throw;
        }
        std::this_thread::sleep_for(PauseBetweenTries);
    }
}

std::optional<std::string> ReadFileOrPipe(const std::string& path) { return ReadIfPresent(path, true); }

bool Exists(const std::string& path) {
    Recover(path);
    return !IsMissing(path);
}

void Remove(const std::string& path) {
    WriteLock lock(path);
    // Remove the real file last: if only its ".new" file were left, `Recover` would bring the file back.
    for (const std::string& name : {PartFileOf(path), NewFileOf(path), path}) {
        if (::unlink(name.c_str()) != 0 && errno != ENOENT && errno != ENOTDIR)
            Fail(name, "cannot be removed");
    }
    FlushFolderOf(path);
}

std::string SetAside(const std::string& path) {
    WriteLock lock(path);
    std::string damagedPath = path + ".damaged";
    for (int number = 2; IsThere(damagedPath); ++number)
        damagedPath = path + ".damaged" + std::to_string(number);
    Rename(path, damagedPath);
    return damagedPath;
}

}  // namespace Engine::SafeFile
