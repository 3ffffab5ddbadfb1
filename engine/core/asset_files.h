// What files the content has. It lies beside the program: in assets/, and in made/ what the build made from it.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// `path` has its ending: "art/hero.svg".
bool HasAsset(std::string_view path);
// The files of a folder ("art/icons") and of those below it, sorted, by their paths from there: "gear/coat.svg".
std::vector<std::string> AssetsBelow(std::string_view folder);

}  // namespace engine
