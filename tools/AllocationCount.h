#pragma once

#include <cstdlib>
#include <new>

// Counts what the whole program allocates. Replaces the global `operator new`, so only benchmarks and test
// programs include it; weak, as several files of one may. Not inlined: the compiler would take `free` for a
// mistake.
inline long allocationCount = 0;

[[gnu::weak, gnu::noinline]] void* operator new(std::size_t size) {
    ++allocationCount;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// Drivers allocate by this one, and free like all others.
[[gnu::weak, gnu::noinline]] void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
    ++allocationCount;
    return std::malloc(size);
}
[[gnu::weak, gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::weak, gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
