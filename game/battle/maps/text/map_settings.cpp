/*
 * Writes settings from a map's text into a thing's form, which holds only what differs from its
 * template. ApplySettings turns each word into a Setting, Target finds the keys that its field
 * stands for, and SetAt stores the value under them. Reads look in the form first and then in the
 * template, while writes go to the form alone. Waves take the same way once the settings are done.
 * A MapMistake thrown along the way costs just the step it arose in.
 */
#include "game/battle/maps/text/map_settings.h"

#include <algorithm>
#include <sstream>

#include "engine/core/component.h"
#include "engine/core/nearest.h"
#include "game/battle/maps/text/map_values.h"
#include "game/battle/maps/text/template_facts.h"

namespace ZD {

namespace {

using engine::Data;
using Keys = std::vector<std::string>;

// Fields that lie on the object itself and not in one of its components. They also serve as
// suggestions for misspelt names.
const std::vector<std::string_view> OF_OBJECT = {"layer", "tag", "active", "angle", "scale", "position", "use"};

// Empty parts are dropped, so "/Gate" gives just "Gate" and an empty text gives no parts.
Keys Split(const std::string& text, char gap) {
  Keys parts;
  std::istringstream stream(text);
  for (std::string part; std::getline(stream, part, gap);)
    if (!part.empty()) parts.push_back(part);
  return parts;
}

const Data& At(const Data& data, std::span<const std::string> keys) {
  return keys.empty() ? data : At(data[keys[0]], keys.subspan(1));
}

// "Gun/Lamp:SpriteRenderer.color=#ff8800"
struct Setting {
  std::string child, field, sign, value;

  // "Gun/Lamp:SpriteRenderer.color=#ff8800" gives child "Gun/Lamp", field "SpriteRenderer.color",
  // sign "=" and the rest as value. "+Gun:Lamp" gives sign "+", child "Gun" and field "Lamp".
  explicit Setting(const std::string& text) {
    // The earliest sign wins, so a later "->" or "=" belongs to the value. In "a+=b" the "+="
    // starts one before its "=" and is therefore the one found.
    size_t at = std::min({text.find('='), text.find("+="), text.find("->"), text.size()});
    sign = at == text.size() ? "" : text.substr(at, text[at] == '=' ? 1 : 2);
    value = text.substr(at + sign.size());
    field = text.substr(0, at);
    if (sign.empty() && (field[0] == '+' || field[0] == '-')) {
      sign = field.substr(0, 1);
      field.erase(0, 1);
    }
    if (const size_t colon = field.find(':'); colon != field.npos) {
      child = field.substr(0, colon);
      field.erase(0, colon + 1);
    }
    if (Split(field, '.').empty()) throw MapMistake("expected a field or a component in '" + text + "'");
  }
};

// One object of a thing's description, over that of its template.
class Target {
 public:
  // Child "Gun/Lamp" of "Things/Guard" gives the keys children, Gun, children, Lamp and the path
  // "Things/Guard/Gun/Lamp".
  Target(const MapPlan& plan, MapThing& thing, const std::string& child) : thing(thing), path(thing.path) {
    original = plan.Template(thing.use);
    for (const std::string& name : Split(child, '/')) {
      keys.insert(keys.end(), {"children", name});
      path += (path.empty() ? "" : "/") + name;
    }
  }
  const std::string& Path() const { return path; }

  // The keys of "angle", "Gate.Door" or "Door", which is looked for on all its components.
  Keys Find(const std::string& field) const {
    Keys parts = Split(field, '.'), found = keys;
    // A lone word is always taken for a field, even if a component has that name; only a dot can
    // make it a component.
    const bool namesComponent = parts.size() > 1 && !DefaultFields(parts[0]).IsNull();
    if (namesComponent)
      found.push_back("components");
    else if (std::ranges::count(OF_OBJECT, field) == 0)
      found.insert(found.end(), {"components", ComponentWith(parts[0])});
    found.insert(found.end(), parts.begin(), parts.end());
    return found;
  }
  // The result may point into the form, so copy what is needed before calling Set.
  const Data& Get(const Keys& at) const { return At(thing.form, at).IsNull() ? At(*original, at) : At(thing.form, at); }
  void Set(const Keys& at, Data value) { SetAt(thing.form, at, std::move(value)); }

  // Removing writes a null into the form, which ComponentWith takes to mean that the component is
  // gone. Adding writes an empty record only where the form has none, so fields that were set
  // earlier stay.
  void SetComponent(const std::string& name, bool has) {
    if (DefaultFields(name).IsNull())
      throw MapMistake("there is no component '" + name + "'" + engine::DidYouMean(name, engine::ComponentNames()));
    Keys at = keys;
    at.insert(at.end(), {"components", name});
    if (!has || At(thing.form, at).IsNull()) Set(at, has ? Data(Data::Members()) : Data());
  }

  // Searches the components of the template and those that the form adds. A set holds the owners,
  // since a component in both would otherwise seem ambiguous. A field that several components have
  // must be written with its component.
  std::string ComponentWith(const std::string& field) const {
    const Data &ofTemplate = At(*original, keys), &own = At(thing.form, keys);
    if (ofTemplate.IsNull() && own.IsNull()) throw MapMistake("there is no such child in " + thing.use);
    std::set<std::string> owners;
    std::vector<std::string_view> known = OF_OBJECT;
    for (const Data* object : {&ofTemplate, &own})
      for (const auto& [name, fields] : (*object)["components"].AsObject()) {
        if (const Data* taken = own["components"].Find(name); taken && taken->IsNull()) continue;
        if (DefaultFields(name).Find(field)) owners.insert(name);
        for (const auto& [other, value] : DefaultFields(name).AsObject()) known.push_back(other);
      }
    if (owners.empty())
      throw MapMistake(thing.use + " has no field '" + field + "'" + engine::DidYouMean(field, known));
    if (owners.size() > 1)
      throw MapMistake("say whose field is meant: " + *owners.begin() + "." + field + " or " + *owners.rbegin() + "." +
                       field);
    return *owners.begin();
  }

 private:
  MapThing& thing;
  std::shared_ptr<const Data> original;
  Keys keys;
  std::string path;
};

void Apply(MapPlan& plan, MapThing& thing, const Setting& setting) {
  // With a leading '/' the child is looked for below the root, but values are still read for the
  // thing itself.
  Target target(plan, setting.child.starts_with('/') ? plan.root : thing, setting.child);
  if (setting.sign == "+" || setting.sign == "-") return target.SetComponent(setting.field, setting.sign == "+");
  const MapValues values(plan, thing, target.Path());
  const Keys keys = target.Find(setting.field);
  if (setting.sign == "=") return target.Set(keys, values.Value(setting.value));

  // The brackets let several values be added at once: "1, 2" is read as the list [1, 2].
  const Data more = setting.sign == "->" ? Data(values.Calls(setting.value)) : values.Value("[" + setting.value + "]");
  // Starts from a copy of the list in force, for what the form holds hides the template's list:
  // [a, b] with c added is stored as [a, b, c].
  Data::List list = target.Get(keys).AsList();
  list.insert(list.end(), more.AsList().begin(), more.AsList().end());
  target.Set(keys, std::move(list));
}

// A count of "." means that there is no field for it. The wave's own settings come last and so
// override the enemy or the count.
Data WaveRecord(const MapPlan& plan, const MapThing& thing, const MapWave& wave) {
  const MapWaveForm& form = thing.recipe->waveForm;
  Data record = Data::Members{{form.enemy, wave.enemy}};
  if (form.count != ".") record.Set(form.count, wave.count);
  for (const MapWord& word : wave.settings) {
    const Setting setting(word.text);
    SetAt(record, Split(setting.field, '.'), MapValues(plan, thing).Value(setting.value));
  }
  return record;
}

// Into a list, into one record, or into the spawner's own fields.
void ApplyWaves(MapPlan& plan, MapThing& thing) {
  const MapWaveForm& form = thing.recipe->waveForm;
  const Setting field(form.list == "." ? form.enemy : form.list);
  Target target(plan, thing, field.child);
  Data::List records;
  for (const MapWave& wave : thing.recipe->waves) records.push_back(WaveRecord(plan, thing, wave));
  const Keys keys = target.Find(field.field);
  // The keys end in the component and its field, and the field's default tells whether it takes a
  // list of records or a single one.
  if (form.list != "." && DefaultFields(keys[keys.size() - 2])[keys.back()].IsList()) return target.Set(keys, records);
  if (records.size() > 1) throw MapMistake(thing.use + " sends only one wave");
  if (form.list != ".") return target.Set(keys, records[0]);
  // Each field is looked up by itself, so they may belong to different components of the child.
  for (const auto& [name, value] : records[0].AsObject()) target.Set(target.Find(name), value);
}

// For a recipe that has a wave form but lists no waves: then the template or a setting must have
// supplied them.
void CheckWaves(const MapPlan& plan, MapThing& thing) {
  const MapWaveForm& form = thing.recipe->waveForm;
  const Setting field(form.list == "." ? form.enemy : form.list);
  const Target target(plan, thing, field.child);
  if (target.Get(target.Find(field.field)).IsNull()) throw MapMistake(thing.use + " has no waves");
}

}  // namespace

// Copies each member on the way down, changes it and puts it back, so its other fields survive.
// There must be at least one key.
void SetAt(Data& into, std::span<const std::string> keys, Data value) {
  if (keys.size() == 1) return into.Set(keys[0], std::move(value));
  Data member = into[keys[0]];
  SetAt(member, keys.subspan(1), std::move(value));
  into.Set(keys[0], std::move(member));
}

void ApplySettings(MapPlan& plan, MapThing& thing, const MapComplain& complain) {
  const MapRecipe& recipe = *thing.recipe;
  const auto attempt = [&](const MapPlace& place, const auto& step) {
    try {
      step();
    } catch (const MapMistake& mistake) {
      // A mistake in a legend is told at the thing that uses it, with the legend's line in
      // brackets; for the root the legend's line itself is the place.
      const bool isOwn = place.legend.empty() || &thing == &plan.root;
      complain(isOwn ? place : thing.source, mistake.what() + (isOwn ? "" : " (" + place.Text() + ")"));
    }
  };
  MapWords settings = recipe.settings;  // `angle` comes first, for `size` depends on it
  // Stable, so of two settings for the same field the later one still wins.
  std::ranges::stable_partition(settings, [](const MapWord& word) { return word.text.starts_with("angle="); });
  for (const MapWord& word : settings) attempt(word.place, [&] { Apply(plan, thing, Setting(word.text)); });
  // Runs after the settings, so that waves can go into a component which a setting has added.
  if (!recipe.waves.empty())
    attempt(recipe.waves[0].place, [&] { ApplyWaves(plan, thing); });
  else if (!recipe.waveForm.list.empty())
    attempt(thing.source, [&] { CheckWaves(plan, thing); });
}

}  // namespace ZD
