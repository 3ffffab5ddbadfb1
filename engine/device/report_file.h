// The file that takes the place of the services to which games report: reports.log in the data folder.
#pragma once

#include <fstream>
#include <string>
#include <string_view>

namespace engine {

class World;

class ReportFile {
 public:
  explicit ReportFile(World& world);
  void Write(std::string_view kind, const std::string& text);

 private:
  std::ofstream file;
};

}  // namespace engine
