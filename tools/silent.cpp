// In every tool and benchmark: nobody listens, and not every machine has a sound card.
#include <cstdlib>

static const int silent = setenv("SDL_AUDIODRIVER", "dummy", 1);
