// A folder of its own for a test, gone after it.
#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

#include "engine/store/folder.h"

namespace engine {

struct TestFolder {
  TestFolder() {
    // In memory where there is such a place: tests need not wait for a disk.
    std::filesystem::path memory = "/dev/shm";
    std::string pattern = (exists(memory) ? memory : std::filesystem::temp_directory_path()) / "test-XXXXXX";
    path = mkdtemp(pattern.data());
  }
  ~TestFolder() {  // again while the game's threads still write into it
    std::error_code ignored;
    for (int tries = 0; tries < 100 && exists(path); ++tries) remove_all(path, ignored);
  }
  TestFolder(const TestFolder&) = delete;
  void Clear() {
    std::filesystem::remove_all(path);
    std::filesystem::create_directory(path);
  }
  std::string operator/(const char* name) const { return path / name; }

  std::filesystem::path path;
};

// The game's data folder in there, while the test lasts.
struct TestDataFolder : TestFolder {
  TestDataFolder() {
    setenv("XDG_DATA_HOME", path.c_str(), true);
    setenv("XDG_CACHE_HOME", (path / "cache").c_str(), true);
    OpenDataFolder("game");
    unsetenv("XDG_CACHE_HOME");  // Mesa would look for it when the folder is gone
  }
  ~TestDataFolder() { CloseDataFolder(); }
};

}  // namespace engine
