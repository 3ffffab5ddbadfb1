// Memory for things that come and go all the time (routines, callbacks): blocks are kept and used again, so
// steady play asks the system for nothing. One thread only.
#pragma once

#include <cstddef>

namespace engine {

void* TakeBlock(size_t size);
void GiveBlock(void* block, size_t size);

}  // namespace engine
