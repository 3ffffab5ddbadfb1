// Writes all maps as the templates that they become. Before and after a change of what many share, as of a legend,
// `diff -r` between two such folders shows every map that it changes, and how.
#include <cstdio>
#include <exception>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/core/template_files.h"
#include "engine/core/world.h"

int main(int count, char** words) try {
  if (count != 2 || words[1][0] == '-') return std::puts("expand OUT   writes all maps into that folder"), 1;
  const std::filesystem::path folder = words[1];
  const std::string maps = "templates/Maps/";
  engine::World world;
  engine::TemplateFiles files;
  const std::vector<std::string> names = files.Names(maps);
  if (names.empty()) throw std::runtime_error("there are no maps beside this program");
  for (const std::string& name : names) {
    const std::filesystem::path file = folder / (name + ".json");
    std::filesystem::create_directories(file.parent_path());
    std::ofstream out(file);
    if (!(out << engine::ToJson(files.Merged(maps + name), 1) << std::endl))
      throw std::runtime_error("can't write " + file.string());
  }
  return 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
