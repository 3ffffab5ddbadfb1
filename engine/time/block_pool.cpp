/*
 * Keeps blocks that were given back in one linked list per size class, where TakeBlock looks
 * before it asks the system. GiveBlock must get the size that was asked for, since that alone
 * picks the list.
 */
#include "engine/time/block_pool.h"

#include <array>
#include <new>

#if __has_include(<sanitizer/asan_interface.h>)
#include <sanitizer/asan_interface.h>
#else
#define ASAN_POISON_MEMORY_REGION(address, size)
#define ASAN_UNPOISON_MEMORY_REGION(address, size)
#endif

namespace engine {

namespace {

constexpr size_t GRAIN = 64, LARGEST = 4096;

struct FreeBlock {
  FreeBlock* next;
};
std::array<FreeBlock*, LARGEST / GRAIN + 1> freeBlocks;

// Rounds up: 64 bytes are class 1, 65 are class 2 and get 128.
size_t ClassOf(size_t size) { return (size + GRAIN - 1) / GRAIN; }

}  // namespace

void* TakeBlock(size_t size) {
  if (size > LARGEST) return ::operator new(size);
  FreeBlock*& first = freeBlocks[ClassOf(size)];
  if (!first) return ::operator new(ClassOf(size) * GRAIN);
  FreeBlock* taken = first;
  first = taken->next;
  ASAN_UNPOISON_MEMORY_REGION(taken + 1, ClassOf(size) * GRAIN - sizeof(FreeBlock));
  return taken;
}

void GiveBlock(void* block, size_t size) {
  if (size > LARGEST) return ::operator delete(block);
  FreeBlock*& first = freeBlocks[ClassOf(size)];
  first = new (block) FreeBlock{first};
  // The link at the block's start stays readable, for TakeBlock follows it.
  ASAN_POISON_MEMORY_REGION(first + 1, ClassOf(size) * GRAIN - sizeof(FreeBlock));
}

}  // namespace engine
