/*
 * Compiles templates into objects when they are first needed and ties up their references. Those
 * that begin with '@' are followed as soon as their template is built; the others wait in
 * `references`, since following one may compile a further template that adds more. While `busy` is
 * above 0, Settle returns at once and leaves the queue to the caller further up. Unload keeps what
 * can be reached from templates asked for, objects being loaded and living ones, and drops the
 * rest.
 */
#include "engine/core/templates.h"

#include <chrono>

#include "engine/core/object.h"
#include "engine/core/world.h"

namespace engine {

// Stands here because destroying the compiled objects needs the whole class Object, which the
// header only declares.
Templates::~Templates() = default;

Object* Templates::Get(const std::string& file) {
  Object* found = Begin(file);
  if (found) asked.insert(found);
  Settle();
  return found;
}

// Continue gives up after about a second, so it is called until nothing is left.
void Templates::Settle() {
  while (busy == 0 && !Continue(1)) {
  }
}

Object* Templates::Begin(const std::string& file) {
  auto found = compiled.find(file);
  return found != compiled.end() ? found->second.get() : Compile(file);
}

bool Templates::Continue(double seconds) {
  using Time = std::chrono::steady_clock;
  auto until = Time::now() + std::chrono::duration<double>(seconds);
  while (!references.empty()) {
    // Taken out of the queue before it is followed, as Follow may add to the queue.
    TemplateReference next = std::move(references.front());
    references.pop_front();
    ++followed;
    ++busy;
    Follow(next);
    --busy;
    // The time is looked at after the work, so even 0 seconds follow one reference and repeated
    // calls come to an end.
    if (Time::now() > until) return references.empty();
  }
  followed = 0;
  files.Forget();
  return true;
}

// With 3 followed and 1 waiting it is 0.75. It can fall when a followed reference brings new ones,
// and it is 0 again once all is done.
float Templates::Progress() const {
  size_t all = followed + references.size();
  return all == 0 ? 0 : static_cast<float>(followed) / static_cast<float>(all);
}

Object* Templates::Compile(const std::string& file) {
  if (!files.Has(file)) return nullptr;
  // The entry is there before the template is built, so whoever looks for it meanwhile gets this
  // object and doesn't compile it again. References into a std::map stay valid when others are
  // added.
  auto& root = compiled[file];
  root.reset(new Object(world, std::string_view(file).substr(file.rfind('/') + 1)));
  std::vector<TemplateReference> found;
  ++busy;
  Build(*root, files.Merged(file), file, {}, found);
  // Only now does the whole tree exist, and "@../Door" may lead to a child built after the one
  // that holds it. No text is empty here, because Refer drops those.
  for (TemplateReference& reference : found) {
    if (reference.text[0] == '@')
      Follow(reference);
    else
      references.push_back(std::move(reference));
  }
  --busy;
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

// "@^Shop" is the nearest Shop on the object that holds it or above.
static void FollowUp(const TemplateReference& reference) {
  const std::string name = reference.text.substr(2);
  for (Object* object = reference.from; object; object = object->Parent())
    if (Component* component = FindByName(*object, name)) {
      // The nearest component of that name decides. If it doesn't fit, the search goes no further
      // up.
      if (reference.bind({*object, component, *reference.reader})) return;
      return reference.reader->Complain("'" + reference.text + "' is no " + reference.wanted);
    }
  reference.reader->Complain("there is no " + name + " here or above");
}

// "@../Door:LevelDoor" leads from the object that holds it, "Enemies/Buggy:Unit" to another template.
void Templates::Follow(const TemplateReference& reference) {
  if (reference.text.starts_with("@^")) return FollowUp(reference);
  FieldReader& reader = *reference.reader;
  std::string_view text = reference.text;
  size_t colon = text.find(':');
  std::string path(text.substr(0, colon));
  bool inside = path[0] == '@' && reference.from;
  // Begin and not Get: a template that is only referred to doesn't count as asked for, and its own
  // references join the queue. For "@" alone the path is empty and leads to the holder itself.
  Object* object = inside ? FollowPath(*reference.from, path.substr(1)) : Begin("templates/" + path);
  if (!object) return reader.Complain(inside ? "there is no object at '" + path + "'" : files.Missing(path));
  Component* component = nullptr;
  if (colon != std::string_view::npos) {
    std::string name(text.substr(colon + 1));
    component = FindByName(*object, name);
    if (!component) return reader.Complain("there is no " + name + " on '" + path + "'");
  }
  if (!reference.bind({*object, component, reader}))
    reader.Complain("'" + reference.text + "' is no " + reference.wanted);
}

std::string Templates::PathOf(const Object& object) const {
  for (const auto& [file, root] : compiled)
    if (root.get() == &object) return file.substr(file.find('/') + 1);
  return {};
}

// Any text in a field that is a template's path counts as a use, so whoever keeps only the path is served too.
void Templates::Use(const Data& data, std::set<const Object*>& used) const {
  for (const Data& element : data.AsList()) Use(element, used);
  for (const auto& [name, member] : data.AsObject()) Use(member, used);
  if (!data.IsText()) return;
  auto found = compiled.find("templates/" + data.AsText());
  // Goes on only into templates that were not yet marked, or two that name each other would never
  // end.
  if (found != compiled.end() && used.insert(found->second.get()).second) Use(*found->second, used);
}

void Templates::Use(const Object& object, std::set<const Object*>& used) const {
  for (const auto& component : object.Components()) Use(WriteFields(component->All()), used);
  for (const Object* child : object.Children()) Use(*child, used);
}

void Templates::Unload(std::span<Object* const> living, std::span<Object* const> loading) {
  // Templates asked for or loading are marked themselves, as perhaps no text names them. Living
  // objects are only searched for names.
  std::set<const Object*> used = asked;
  used.insert(loading.begin(), loading.end());
  for (const Object* root : asked) Use(*root, used);
  for (const Object* root : loading) Use(*root, used);
  for (const Object* root : living) Use(*root, used);
  // This destroys the objects, so pointers to dropped templates end here. Those in `asked` stay
  // valid, for all of them are in `used`.
  std::erase_if(compiled, [&](const auto& entry) { return !used.contains(entry.second.get()); });
}

}  // namespace engine
