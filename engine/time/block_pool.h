// Memory for things that come and go all the time (routines, tweens, callbacks): blocks are kept and used again, so
// that steady play asks the system for nothing. One thread only.
#pragma once

#include <cstddef>

namespace engine {

void* TakeBlock(size_t size);
void GiveBlock(void* block, size_t size);

// Base of classes whose objects live in such blocks.
struct Pooled {
  static void* operator new(size_t size) { return TakeBlock(size); }
  static void operator delete(void* block, size_t size) { GiveBlock(block, size); }
};

// For lists that live as shortly.
template <class T>
struct BlockAllocator {
  using value_type = T;
  BlockAllocator() = default;
  template <class U>
  BlockAllocator(const BlockAllocator<U>&) {}
  T* allocate(size_t count) { return static_cast<T*>(TakeBlock(count * sizeof(T))); }
  void deallocate(T* block, size_t count) { GiveBlock(block, count * sizeof(T)); }
  bool operator==(const BlockAllocator&) const { return true; }
};

}  // namespace engine
