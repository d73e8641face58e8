/*
 * Takes a non-blocking `flock` on a file beside the folder and, if the lock is already taken,
 * switches `_path` to a new temporary folder. The open descriptor carries the lock, so it stays
 * open until the destructor, which also deletes the temporary folder.
 */
#include "engine/data/FolderLock.h"

#include <cerrno>
#include <filesystem>
#include <system_error>

#include <fcntl.h>
#include <stdlib.h>
#include <sys/file.h>
#include <unistd.h>

namespace Engine {

namespace fs = std::filesystem;

std::string FolderLock::LockFilePath(const std::string& folder) {
    // Without its trailing slashes, "saves/" gives the same "saves.lock" as "saves".
    return folder.substr(0, folder.find_last_not_of('/') + 1) + ".lock";
}

FolderLock::FolderLock(const std::string& folder, std::initializer_list<const char*> filesToCopy)
    : _path(folder) {
    const fs::path lockPath = LockFilePath(folder);
    std::error_code ignored;
    fs::create_directories(lockPath.parent_path(), ignored);
    _lockFile = ::open(lockPath.c_str(), O_RDONLY | O_CREAT | O_CLOEXEC | O_NONBLOCK, 0644);
    // Other failures leave the requested folder in use.
    _isHeldByOther = _lockFile >= 0 && ::flock(_lockFile, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    if (!_isHeldByOther) return;
    _path = (fs::temp_directory_path() / "second-start-XXXXXX").string();
    if (!::mkdtemp(_path.data())) throw std::system_error(errno, std::generic_category(), _path);
    for (const char* name : filesToCopy) fs::copy(fs::path(folder) / name, _path, ignored);
}

FolderLock::~FolderLock() {
    if (_lockFile >= 0) ::close(_lockFile);
    std::error_code ignored;
    if (_isHeldByOther) fs::remove_all(_path, ignored);
}

}  // namespace Engine
