#pragma once

#include <cstdlib>
#include <cstring>
#include <new>

#include <dlfcn.h>
#include <link.h>

// Counts all allocations of the program. It replaces the global `operator new`, so only benchmarks and test
// programs include it. The operator is weak because several files of one program may include it, and not
// inlined because the compiler would then take `free` for a mistake.
inline long allocationCount = 0;

// Newer versions of OpenAL use the same operator, but their allocations aren't ours to count.
inline void CountAllocation(void* caller) {
    dl_find_object from;
    const bool isKnown = _dl_find_object(caller, &from) == 0;
    if (!isKnown || !std::strstr(from.dlfo_link_map->l_name, "libopenal")) ++allocationCount;
}

[[gnu::weak, gnu::noinline]] void* operator new(std::size_t size) {
    CountAllocation(__builtin_return_address(0));
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// Drivers allocate with this one, and free like everything else.
[[gnu::weak, gnu::noinline]] void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
    CountAllocation(__builtin_return_address(0));
    return std::malloc(size);
}
[[gnu::weak, gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::weak, gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
