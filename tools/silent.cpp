// In every tool and benchmark: nobody listens, and not every machine has a sound card. And `kill` ends it, which SDL
// would make a question to the window.
#include <cstdlib>

static const int silent = setenv("SDL_AUDIODRIVER", "dummy", 1) + setenv("SDL_NO_SIGNAL_HANDLERS", "1", 1);
