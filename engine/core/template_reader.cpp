/*
 * Turns the merged description of one object into settings on that object: its plain values go
 * through a Form, and each component is added by its class and has its fields read straight into
 * it. Texts that name other objects are not looked up here; Refer stores them with a copy of the
 * reader, so that a later complaint still names the right place. That place is `keys`, which holds
 * pairs such as "children" and "Spot", together with the field's `place`. FollowPath and
 * FindByName look up the objects and components when the references are followed.
 */
#include "engine/core/template_reader.h"

#include <charconv>

#include "engine/core/layers.h"
#include "engine/core/nearest.h"
#include "engine/core/object.h"
#include "engine/core/template_files.h"

namespace engine {

namespace {

// What stands beside the components and children.
struct Form {
  // Tag and layer stay as Data, since ReadNumber must tell a name that was left out from an
  // unknown one.
  Data tag, layer, components, children;
  bool active = true;
  Vec3 position;
  float angle = 0;
  // As a number, so that a scale left out becomes (1, 1, 1) in ReadScale.
  Data scale = 1;

  void Fields(FieldList& f) {
    f("tag", tag)("layer", layer)("active", active)("position", position)("angle", angle)("scale", scale);
    f("components", components)("children", children);
  }
};

// One number for both axes, or a list.
Vec3 ReadScale(const Data& from, FieldReader& reader) {
  Vec3 scale{1, 1, 1};
  if (from.IsNumber())
    scale.x = scale.y = static_cast<float>(from.AsNumber());
  else
    ReadValue(scale, from, reader);
  // A list of two says nothing of z, so z is 1 whatever reading the list left there.
  if (from.AsList().size() == 2) scale.z = 1;
  return scale;
}

// Null counts as 0, and a negative result means an unknown name. After the complaint it is 0 too,
// so that reading goes on.
int ReadNumber(std::string_view what, const Data& name, int (*number)(std::string_view), std::string_view (*text)(int),
               FieldReader& reader) {
  int found = name.IsNull() ? 0 : number(name.AsText());
  if (found >= 0) return found;
  std::vector<std::string_view> known;
  for (int i = 0; i < 32; ++i) known.push_back(text(i));
  reader.Enter(what);
  reader.Complain("there is no " + ToJson(name) + DidYouMean(name.AsText(), known));
  reader.Leave();
  return 0;
}

std::string_view ClassOf(std::string_view name) { return name.substr(0, name.find('#')); }

}  // namespace

TemplateReader::TemplateReader(TemplateFiles& files, const std::string& file, std::vector<std::string> keys,
                               Object& object, std::vector<TemplateReference>& found)
    : FieldReader(file), files(files), keys(std::move(keys)), object(object), found(found) {}

void TemplateReader::ReadObject(const Data& data) {
  Form form;
  ReadValue(form, data, *this);
  object.SetLayer(ReadNumber("layer", form.layer, LayerNumber, LayerName, *this));
  // Tag 0 sets nothing.
  if (int tag = ReadNumber("tag", form.tag, TagNumber, TagName, *this)) object.SetTag(TagName(tag));
  object.SetActive(form.active);
  object.transform.SetLocalPosition(form.position);
  object.transform.SetLocalAngle(form.angle);
  object.transform.SetLocalScale(ReadScale(form.scale, *this));
  // Pushed and popped around each component, because Complain and the copies that Refer makes take
  // their place from `keys`.
  keys.emplace_back("components");
  for (const auto& [name, fields] : form.components.AsObject()) {
    keys.push_back(name);
    ReadComponent(name, fields);
    keys.pop_back();
  }
  keys.pop_back();
}

void TemplateReader::ReadComponent(const std::string& name, const Data& fields) {
  const ComponentType* type = FindComponent(ClassOf(name));
  if (!type) return Complain("unknown component" + DidYouMean(ClassOf(name), ComponentNames()));
  ReadFields(fields, *this, object.Add(*type).All());
}

// Shown as "Body/Gun: Weapon.damage: ...".
void TemplateReader::ComplainIn(const std::string& file, const std::string& what) {
  std::string shown, path;
  // The pairs "children", "Spot", "components", "TestSpawner" become "Spot: TestSpawner", while
  // `path` stays "Spot", for PlaceOf knows objects only.
  for (size_t i = 0; i + 1 < keys.size(); i += 2) {
    shown += (i == 0 ? "" : keys[i] == "children" ? "/" : ": ") + keys[i + 1];
    if (keys[i] == "children") path = shown;
  }
  if (!place.empty()) shown += (shown.empty() ? "" : ".") + place;
  files.Complain(file, files.PlaceOf(file, path) + (shown.empty() ? shown : shown + ": ") + what);
}

void TemplateReader::Complain(const std::string& what) {
  std::vector<std::string> whole = keys;
  // Only the field's own name counts for the origin: "waves[0].cont" is cut to "waves".
  if (!place.empty()) whole.push_back(place.substr(0, place.find_first_of(".[")));
  ComplainIn(files.Origin(source, whole), what);
}

// The file that is being read should have given it, whatever it extends.
void TemplateReader::MissRequired() {
  if (!files.IsAbstract(source)) ComplainIn(source, "this field is required");
}

void TemplateReader::Refer(const std::string& text, std::string_view wanted, Bind bind) {
  if (text.empty()) return;
  auto reader = std::make_unique<TemplateReader>(*this);
  found.push_back({&object, text, std::string(wanted), std::move(bind), std::move(reader), nullptr});
}

// An empty path leads to `from` itself. "../Door" goes to the parent, then to its child Door; the
// first step that finds nothing ends the walk with none.
Object* FollowPath(Object& from, std::string_view path) {
  Object* at = &from;
  while (at && !path.empty()) {
    size_t slash = path.find('/');
    std::string_view part = path.substr(0, slash);
    path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
    at = part == ".." ? at->Parent() : at->Child(part);
  }
  return at;
}

// Counts down over the components of that class: for "Gun#2" the first Gun brings `number` to 1
// and the second to 0. Without a readable number after '#' it stays 1, the first.
Component* FindByName(const Object& object, std::string_view name) {
  int number = 1;
  if (size_t mark = name.find('#'); mark != std::string_view::npos)
    std::from_chars(name.data() + mark + 1, name.data() + name.size(), number);
  for (const auto& component : object.Components())
    if (component->Type().name == ClassOf(name) && --number == 0) return component.get();
  return nullptr;
}

}  // namespace engine
