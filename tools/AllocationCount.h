#pragma once

#include <cstdlib>
#include <cstring>
#include <new>

#include <dlfcn.h>
#include <link.h>

// Counts the program's calls to `new`. The count is only exact while no other thread allocates. This header
// replaces the global `operator new`, so only tools and tests may include it. The operators are weak because
// several files of one program may include them. They are `noinline` because the compiler would otherwise
// warn that `free` doesn't match `new`.
inline long allocationCount = 0;

// Newer versions of OpenAL also use `operator new`, but their allocations aren't ours to count.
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
// Graphics drivers use the `new` that doesn't throw. The operators below also free its memory, so it must
// come from `malloc` too.
[[gnu::weak, gnu::noinline]] void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
    CountAllocation(__builtin_return_address(0));
    return std::malloc(size);
}
[[gnu::weak, gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::weak, gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
