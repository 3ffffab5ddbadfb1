#include <SDL_filesystem.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/core/asset.h"

namespace engine {

namespace {

// What the build made from the content (sounds, fonts) lies beside the program.
const std::string& MadeFolder() {
  static const std::string folder = [] {
    char* program = SDL_GetBasePath();
    std::string made = std::string(program ? program : "") + "made/";
    SDL_free(program);
    return made;
  }();
  return folder;
}

}  // namespace

std::string AssetFile(std::string_view path) {
  std::string file = "assets/" + std::string(path);
  if (std::error_code none; std::filesystem::exists(file, none)) return file;
  std::string made = MadeFolder() + std::string(path);
  if (std::error_code none; std::filesystem::exists(made, none)) return made;
  return file;
}

bool ReadAsset(std::string_view path, std::string& into) {
  std::ifstream in(AssetFile(path), std::ios::binary);
  if (!in) return false;
  std::ostringstream content;
  content << in.rdbuf();
  into = std::move(content).str();
  return true;
}

}  // namespace engine
