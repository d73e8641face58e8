#pragma once

#include <initializer_list>
#include <string>

namespace Engine {

// Gives a folder to the one program that may write there. Ends with its process, however that ends.
class FolderLock {
public:
    // The lock lies beside the folder, and stays if somebody deletes that.
    static std::string FileOf(const std::string& folder);

    // Who comes too late needs some of the files too: `copied`.
    FolderLock(const std::string& folder, std::initializer_list<const char*> copied);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    // Another program has it. Where there can be no lock, as in a folder that is only to be read, nobody has.
    bool IsTaken() const { return _isTaken; }
    // Where this program may write: there, or else in a new folder, which is gone in the end.
    const std::string& Place() const { return _place; }

private:
    int _file = -1;
    bool _isTaken = false;
    std::string _place;
};

}  // namespace Engine
