#include "engine/core/templates.h"

#include <chrono>

#include "engine/core/nearest.h"
#include "engine/core/object.h"
#include "engine/core/world.h"

namespace engine {

Templates::~Templates() = default;

Object* Templates::Get(const std::string& file) {
  Object* found = Begin(file);
  while (!Continue(1)) {
  }
  return found;
}

Object* Templates::Begin(const std::string& file) {
  auto found = compiled.find(file);
  return found != compiled.end() ? found->second.get() : Compile(file);
}

bool Templates::Continue(double seconds) {
  using Time = std::chrono::steady_clock;
  auto until = Time::now() + std::chrono::duration<double>(seconds);
  while (!references.empty()) {
    TemplateReference next = std::move(references.front());
    references.pop_front();
    ++followed;
    Follow(next);
    if (Time::now() > until) return references.empty();
  }
  followed = 0;
  files.Forget();
  return true;
}

float Templates::Progress() const {
  size_t all = followed + references.size();
  return all == 0 ? 0 : static_cast<float>(followed) / static_cast<float>(all);
}

Object* Templates::Compile(const std::string& file) {
  if (!files.Has(file)) return nullptr;
  auto& root = compiled[file];
  root.reset(new Object(world, std::string_view(file).substr(file.rfind('/') + 1)));
  std::vector<TemplateReference> found;
  Build(*root, files.Merged(file), file, {}, found);
  for (TemplateReference& reference : found) {
    if (reference.text[0] == '@')
      Follow(reference);
    else
      references.push_back(std::move(reference));
  }
  return root.get();
}

void Templates::Build(Object& object, const Data& form, const std::string& file, std::vector<std::string> keys,
                      std::vector<TemplateReference>& found) {
  object.isTemplate = true;
  TemplateReader(files, file, keys, object, found).ReadObject(form);
  keys.emplace_back("children");
  for (const auto& [name, child] : form["children"].AsObject()) {
    auto* made = new Object(world, name);
    made->Link(&object);
    keys.push_back(name);
    Build(*made, child, file, keys, found);
    keys.pop_back();
  }
}

// "@../Door:LevelDoor" leads from the object that holds it, "Enemies/Buggy:Unit" to another template.
void Templates::Follow(const TemplateReference& reference) {
  std::vector<TemplateReference> none;
  TemplateReader reader(files, reference.file, reference.keys, *reference.from, none);
  reader.Enter(reference.place);
  std::string_view text = reference.text;
  size_t colon = text.find(':');
  std::string_view path = text.substr(0, colon);
  bool inside = path[0] == '@';
  Object* object = inside ? FollowPath(*reference.from, path.substr(1)) : Begin("templates/" + std::string(path));
  if (!object && inside) return reader.Complain("there is no object at '" + std::string(path) + "'");
  if (!object) return files.ComplainMissing(reference.file, std::string(path));
  Component* component = nullptr;
  if (colon != std::string_view::npos) {
    std::string name(text.substr(colon + 1));
    component = FindByName(*object, name);
    if (!component) return reader.Complain("there is no " + name + " on '" + std::string(path) + "'");
  }
  if (!reference.bind({*object, component, reader}))
    reader.Complain("'" + reference.text + "' is no " + reference.wanted);
}

}  // namespace engine
