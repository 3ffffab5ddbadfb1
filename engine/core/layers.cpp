/*
 * Loads layers.json on first use and answers questions about names and numbers from the tables it
 * fills. Names are found by a linear search, and a name's index is its number. LayerMask is built
 * on these lookups: it holds one bit for each of 32 layers, while content reads and writes it as
 * names. The tables don't change once built.
 */
#include "engine/core/layers.h"

#include <array>
#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/field_types.h"
#include "engine/core/log.h"
#include "engine/core/nearest.h"

namespace engine {

namespace {

constexpr const char* FILE_NAME = "layers.json";

struct Tables {
  std::array<std::string, 32> layers;
  std::array<LayerMask, 32> meeting;
  LayerMask areas, swarms;
  std::vector<std::string> tags, sorting;

  Tables() { Read(); }

  // The order matters: masks and meetings look up layer names, and Meet asks which layers are
  // swarms. If the file is missing or broken, the tables stay empty after the complaint.
  void Read() {
    std::string text, mistake;
    Data data;
    if (!ReadAsset(FILE_NAME, text)) return Complain("there is no such file");
    if (!ParseJson(text, data, &mistake)) return Complain(mistake);
    for (const auto& [name, number] : data["layers"].AsObject()) {
      // A value that isn't a number falls back to -1 and so fails the range check.
      if (number.AsInt(-1) < 0 || number.AsInt() > 31)
        Complain("the number of " + name + " is not between 0 and 31");
      else
        layers[number.AsInt()] = name;
    }
    areas = Mask(data["areas"]);
    swarms = Mask(data["swarms"]);
    for (const auto& [name, others] : data["meet"].AsObject())
      for (const Data& other : others.AsList()) Meet(Number(name), Number(other.AsText()));
    for (const Data& tag : data["tags"].AsList()) tags.push_back(tag.AsText());
    for (const Data& name : data["sorting"].AsList()) sorting.push_back(name.AsText());
  }

  static void Complain(const std::string& what) { LogError(std::string(FILE_NAME) + ": " + what); }

  // Searches the member directly, because LayerNumber would call Get while its static is still
  // being built. An unknown name yields 31 after the complaint, so callers can shift and index
  // without a check.
  int Number(std::string_view name) const {
    for (int i = 0; i < 32; ++i)
      if (!name.empty() && layers[i] == name) return i;
    Complain("there is no layer '" + std::string(name) + "'");
    return 31;
  }
  LayerMask Mask(const Data& names) const {
    LayerMask mask;
    for (const Data& name : names.AsList()) mask.bits |= 1u << Number(name.AsText());
    return mask;
  }
  // Sets both directions, so the file needs to name a pair only once: layers 2 and 5 set bit 5 in
  // meeting[2] and bit 2 in meeting[5].
  void Meet(int a, int b) {
    if (swarms.Has(a) && swarms.Has(b)) Complain(layers[a] + " and " + layers[b] + " are swarms and can't meet");
    meeting[a].bits |= 1u << b;
    meeting[b].bits |= 1u << a;
  }
};

const Tables& Get() {
  // Built at the first call, once even if several threads ask, so masks made from names during
  // static initialisation work too.
  static const Tables tables;
  return tables;
}

template <class List>
int Find(const List& names, std::string_view name) {
  // An empty name matches nothing, otherwise it would find the first unnamed layer.
  for (size_t i = 0; i < names.size(); ++i)
    if (!name.empty() && names[i] == name) return static_cast<int>(i);
  return -1;
}

// The view points into the static tables, so it outlives the call.
template <class List>
std::string_view NameIn(const List& names, int number) {
  return number >= 0 && number < static_cast<int>(names.size()) ? std::string_view(names[number]) : "";
}

std::vector<std::string_view> KnownLayers() {
  std::vector<std::string_view> known;
  for (const std::string& name : Get().layers)
    if (!name.empty()) known.push_back(name);
  return known;
}

}  // namespace

LayerMask::LayerMask(std::initializer_list<std::string_view> names) {
  for (std::string_view name : names)
    if (int number = LayerNumber(name); number >= 0) bits |= 1u << number;
}

int LayerNumber(std::string_view name) { return Find(Get().layers, name); }
std::string_view LayerName(int number) { return NameIn(Get().layers, number); }
// The mask keeps the index within the array: 32 wraps to 0.
LayerMask LayersMeeting(int layer) { return Get().meeting[layer & 31]; }
LayerMask SolidLayers() { return ~Get().areas; }
LayerMask SwarmLayers() { return Get().swarms; }

int TagNumber(std::string_view name) { return Find(Get().tags, name); }
std::string_view TagName(int number) { return NameIn(Get().tags, number); }

int SortingNumber(std::string_view name) { return Find(Get().sorting, name); }
std::string_view SortingName(int number) { return NameIn(Get().sorting, number); }

void FieldFormat<LayerMask>::Read(LayerMask& mask, const Data& from, FieldReader& reader) {
  if (!from.IsList()) return reader.Complain("expected a list of layers");
  // Cleared only once a list is given, so the list replaces the old layers, while a wrong kind of
  // value leaves them.
  mask = {};
  for (const Data& entry : from.AsList()) {
    int number = LayerNumber(entry.AsText());
    if (number >= 0)
      mask.bits |= 1u << number;
    else
      reader.Complain("there is no layer '" + entry.AsText() + "'" + DidYouMean(entry.AsText(), KnownLayers()));
  }
}

// Starts as a list so that an empty mask is written as [], which Read accepts, and not as null.
// Bits of unnamed layers are dropped.
Data FieldFormat<LayerMask>::Write(const LayerMask& mask) {
  Data names(Data::List{});
  for (int i = 0; i < 32; ++i)
    if (mask.Has(i) && !LayerName(i).empty()) names.Add(std::string(LayerName(i)));
  return names;
}

Data FieldFormat<LayerMask>::Schema(Data&) {
  Data names(Data::List{});
  // The allowed names come from the loaded file, so the schema follows layers.json.
  for (std::string_view name : KnownLayers()) names.Add(std::string(name));
  return Data::Members{{"type", "array"}, {"items", Data::Members{{"enum", names}}}};
}

}  // namespace engine
