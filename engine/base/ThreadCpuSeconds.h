#pragma once

#include <ctime>

namespace Engine {

// The CPU time this thread has used so far, in seconds.
inline double ThreadCpuSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

}  // namespace Engine
