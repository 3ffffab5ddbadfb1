// The order of drawing: sorting layers by name, then order, then place in the hierarchy; groups sort as one.
#pragma once

#include <string_view>

#include "engine/core/component.h"

namespace engine {

class Painter;

// One of the sorting names in assets/layers.json. An unknown one is logged once and reads as "Default".
class SortingLayer {
 public:
  SortingLayer() : SortingLayer("Default") {}
  SortingLayer(std::string_view name);
  SortingLayer(const char* name) : SortingLayer(std::string_view(name)) {}

  std::string_view Name() const;
  int Number() const { return number; }  // its place in the order
  bool operator==(const SortingLayer&) const = default;

 private:
  int number;
};

template <>
struct FieldFormat<SortingLayer> {
  static void Read(SortingLayer& value, const Data& from, FieldReader& reader);
  static Data Write(const SortingLayer& value) { return std::string(value.Name()); }
  static Data Schema(Data&);
};

struct Sorting {
  SortingLayer layer;
  int order = 0;
  bool operator==(const Sorting&) const = default;
};

// Its object and all below are drawn as one, at this place among the others; inside they sort among themselves.
class SortingGroup : public Component {
 public:
  SortingGroup();
  ~SortingGroup() override;

  Sorting sorting;
  bool lifted = false;  // sorts among the outermost, whatever groups it stands in: a popup over its own screen

  // Around the drawing of the group: a place to push and pop a clip or a tint for all that is in it.
  virtual void Begin(Painter&) {}
  virtual void End(Painter&) {}

  void Fields(FieldList& f) override;
  void OnTaken(const Component& original) override;
};

// Whether it stands in the interface. What moves by itself there runs in real time, for games are paused behind it.
bool IsInInterface(const Object& object);

}  // namespace engine
