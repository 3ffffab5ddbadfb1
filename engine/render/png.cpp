/*
 * Lends the pixels to an SDL surface without copying them and has SDL_image write it.
 */
#include "engine/render/png.h"

#include <SDL_image.h>

#include "engine/core/log.h"

namespace engine {

bool SavePng(const Pixels& pixels, const std::string& file) {
  SDL_Surface* surface =
      SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint32_t*>(pixels.colors.data()), pixels.width, pixels.height, 32,
                                         pixels.width * 4, SDL_PIXELFORMAT_RGBA32);
  // IMG_SavePNG answers 0 for success. Freeing the surface leaves the lent pixels alone.
  bool saved = surface && !IMG_SavePNG(surface, file.c_str());
  SDL_FreeSurface(surface);
  if (!saved) LogError("no picture in " + file + ": " + SDL_GetError());
  return saved;
}

}  // namespace engine
