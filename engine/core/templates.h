// Templates by path. Each is compiled once, into an object that never lives and is copied.
#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

#include "engine/core/template_files.h"
#include "engine/core/template_reader.h"

namespace engine {

class World;

class Templates {
 public:
  explicit Templates(World& world) : world(world) {}
  ~Templates();

  TemplateFiles files;

  // With all that it refers to. None when the file ("templates/Enemies/Buggy") holds nothing.
  Object* Get(const std::string& file);

  // The same a little at a time: compiles the template, then goes on with what it refers to for about that time.
  Object* Begin(const std::string& file);
  bool Continue(double seconds);  // true when nothing is left
  float Progress() const;

  // Those that are neither asked for since the last call nor reached from `used` go.
  void Unload(std::unordered_set<const Object*> used);

 private:
  Object* Compile(const std::string& file);
  void Build(Object& object, const Data& form, const std::string& file, std::vector<std::string> keys,
             std::vector<TemplateReference>& found);
  void Follow(const TemplateReference& reference);

  World& world;
  std::map<std::string, std::unique_ptr<Object>, std::less<>> compiled;
  std::deque<TemplateReference> references;  // to other templates
  size_t followed = 0;
};

}  // namespace engine
