/*
 * Finds and reads content beside the program, with assets/ tried before made/. Paths start at the
 * program's folder, which SDL is asked for once.
 */
#include "engine/core/asset_files.h"

#include <SDL_filesystem.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/core/asset.h"

namespace engine {

namespace {

const std::string& ProgramFolder() {
  static const std::string folder = [] {
    char* base = SDL_GetBasePath();
    // SDL may know no path; the folder then stays empty and paths start at the working folder.
    std::string found = base ? base : "";
    SDL_free(base);
    return found;
  }();
  return folder;
}

bool Exists(const std::string& file) {
  std::error_code none;
  return std::filesystem::exists(file, none);
}

}  // namespace

std::string AssetFile(std::string_view path) {
  std::string file = ProgramFolder() + "assets/" + std::string(path);
  if (Exists(file)) return file;
  std::string made = ProgramFolder() + "made/" + std::string(path);
  // When neither exists the answer is the path in assets/, so a caller can't take it for a file
  // that is there.
  return Exists(made) ? made : file;
}

bool HasAsset(std::string_view path) { return Exists(AssetFile(path)); }

std::vector<std::string> AssetsBelow(std::string_view folder) {
  std::vector<std::string> files;
  // One folder is chosen here, so files in made/ are left out when assets/ has a folder of that
  // name.
  const std::filesystem::path top = AssetFile(folder);
  std::error_code none;
  // With the error code, a missing folder gives an empty list instead of an exception.
  for (const auto& entry : std::filesystem::recursive_directory_iterator(top, none))
    if (!entry.is_directory(none)) files.push_back(entry.path().lexically_relative(top).generic_string());
  std::ranges::sort(files);
  return files;
}

bool ReadAsset(std::string_view path, std::string& into) {
  for (const char* folder : {"assets/", "made/"}) {
    std::ifstream in((ProgramFolder() + folder).append(path), std::ios::binary);
    if (!in) continue;
    std::ostringstream content;
    content << in.rdbuf();
    into = std::move(content).str();
    return true;
  }
  return false;
}

}  // namespace engine
