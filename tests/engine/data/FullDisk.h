#pragma once

#include <csignal>

#include <sys/resource.h>

// Simulates a full disk: while this object exists, no file can grow beyond `maxBytes`.
class FullDisk {
public:
    explicit FullDisk(rlim_t maxBytes = 0) {
        ::signal(SIGXFSZ, SIG_IGN);
        ::getrlimit(RLIMIT_FSIZE, &_originalLimit);
        rlimit limit{maxBytes, _originalLimit.rlim_max};
        ::setrlimit(RLIMIT_FSIZE, &limit);
    }
    ~FullDisk() { ::setrlimit(RLIMIT_FSIZE, &_originalLimit); }
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;

private:
    rlimit _originalLimit{};
};
