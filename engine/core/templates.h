// Templates by path. Each is compiled once, into an object that never lives and is copied.
#pragma once

#include <deque>
#include <map>
#include <memory>
#include <set>
#include <span>
#include <string>
#include <string_view>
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
  // Follows all references, unless a caller further up is at it.
  void Settle();
  void Add(TemplateReference reference) { references.push_back(std::move(reference)); }

  // The same a little at a time: compiles the template, then goes on with what it refers to for about that time.
  Object* Begin(const std::string& file);
  bool Continue(double seconds);  // true when nothing is left
  float Progress() const;

  // Lets go of those that nobody asked for since Forget and that neither living objects nor loading ones name, also by
  // way of others.
  void Forget() { asked.clear(); }
  void Unload(std::span<Object* const> living, std::span<Object* const> loading);
  std::string PathOf(const Object& object) const;  // empty when it is not a template's root

 private:
  Object* Compile(const std::string& file);
  void Build(Object& object, const Data& form, const std::string& file, std::vector<std::string> keys,
             std::vector<TemplateReference>& found);
  void Follow(const TemplateReference& reference);
  void Use(const Object& object, std::set<const Object*>& used) const;
  void Use(const Data& data, std::set<const Object*>& used) const;

  World& world;
  std::map<std::string, std::unique_ptr<Object>, std::less<>> compiled;
  std::deque<TemplateReference> references;  // to other templates
  std::set<const Object*> asked;
  size_t followed = 0;
  int busy = 0;
};

}  // namespace engine
