// Counts what a benchmark takes from the heap. For its one source: this replaces the program's own operators.
#pragma once

#include <cstdlib>
#include <new>

static size_t allocations = 0;

void* operator new(size_t size) {
  ++allocations;
  if (void* block = std::malloc(size)) return block;
  throw std::bad_alloc();
}
void operator delete(void* block) noexcept { std::free(block); }
void operator delete(void* block, size_t) noexcept { std::free(block); }
