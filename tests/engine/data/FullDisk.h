#pragma once

#include <csignal>

#include <sys/resource.h>

// Simulates a full disk: while this object exists, no file can grow beyond `maxFileBytes`.
class FullDisk {
public:
    explicit FullDisk(rlim_t maxFileBytes = 0) {
        ::signal(SIGXFSZ, SIG_IGN);
        ::getrlimit(RLIMIT_FSIZE, &_originalLimit);
        rlimit limit{maxFileBytes, _originalLimit.rlim_max};
        ::setrlimit(RLIMIT_FSIZE, &limit);
    }
    ~FullDisk() { ::setrlimit(RLIMIT_FSIZE, &_originalLimit); }
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;

private:
    rlimit _originalLimit{};
};
