#pragma once

#include <initializer_list>
#include <string>

namespace Engine {

// Reserves a folder for the one program that may write to it. The lock ends with the process, even if that
// crashes.
class FolderLock {
public:
    // The lock file lies beside the folder, and stays if the folder is deleted.
    static std::string FileOf(const std::string& folder);

    // If another program has the folder, this one gets a new folder with copies of the files in `copied`.
    FolderLock(const std::string& folder, std::initializer_list<const char*> copied);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    // Whether another program has the folder. False where no lock can be made, as in a read-only folder.
    bool IsTaken() const { return _isTaken; }
    // Where this program may write: the folder or, if taken, a new one that is deleted at the end.
    const std::string& Place() const { return _place; }

private:
    int _file = -1;
    bool _isTaken = false;
    std::string _place;
};

}  // namespace Engine
