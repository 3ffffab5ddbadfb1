// Loads templates and scenes in the order asked for, a little in each frame.
#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/world.h"

namespace engine {

class Templates;

class Loader {
 public:
  Loader(World& world, Templates& templates) : world(world), templates(templates) {}
  Load Template(std::string_view path);
  Load Scene(std::string_view name);
  void Continue();
  std::vector<Object*> Begun() const;  // what nobody uses yet, because it is still loading

 private:
  struct Job {
    std::shared_ptr<Load::State> state = std::make_shared<Load::State>();
    std::vector<std::string> files;     // without ending
    std::string scene;                  // empty for a template
    std::vector<Object*> objects = {};  // of the files read so far
  };
  Load Add(Job job);
  bool ContinueWith(Job& job);
  void End(const Job& job);
  void ComplainOfMissing(const std::string& scene);

  World& world;
  Templates& templates;
  std::deque<Job> jobs;
};

}  // namespace engine
