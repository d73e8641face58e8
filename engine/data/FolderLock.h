#pragma once

#include <initializer_list>
#include <string>

namespace Engine {

// Reserves a folder, so that only one process writes to it. The lock ends with the process, even if it
// crashes.
class FolderLock {
public:
    // The path of the lock file. It is beside the folder, so that it survives if the folder is deleted.
    static std::string LockFilePath(const std::string& folder);

    // Reserves the folder. If another process has already done so, creates a temporary folder instead, with
    // copies of the files named in `filesToCopy`.
    FolderLock(const std::string& folder, std::initializer_list<const char*> filesToCopy);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    // Whether another process has the folder. False where no lock can be made, as in a read-only folder.
    bool IsHeldByOther() const { return _isHeldByOther; }
    // The folder that this process may write to: the one asked for, or the temporary one. The destructor
    // deletes a temporary folder.
    const std::string& Path() const { return _path; }

private:
    int _lockFile = -1;
    bool _isHeldByOther = false;
    std::string _path;
};

}  // namespace Engine
