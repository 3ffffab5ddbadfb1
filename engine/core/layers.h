// Layers, tags and sorting names by number: what assets/layers.json says.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace engine {

class Data;
class FieldReader;
template <class T>
struct FieldFormat;

// A set of layers. Content writes it as a list of names.
struct LayerMask {
  uint32_t bits = 0;

  constexpr LayerMask() = default;
  constexpr explicit LayerMask(uint32_t bits) : bits(bits) {}
  LayerMask(std::initializer_list<std::string_view> names);  // an unknown name adds nothing

  constexpr bool Has(int layer) const { return layer >= 0 && layer < 32 && (bits >> layer & 1); }
  constexpr bool operator==(const LayerMask&) const = default;
  constexpr LayerMask operator|(LayerMask other) const { return LayerMask(bits | other.bits); }
  constexpr LayerMask operator~() const { return LayerMask(~bits); }
};
template <>
struct FieldFormat<LayerMask> {
  static void Read(LayerMask& mask, const Data& from, FieldReader& reader);
  static Data Write(const LayerMask& mask);
  static Data Schema(Data& definitions);
};

int LayerNumber(std::string_view name);  // -1 when there is none
std::string_view LayerName(int number);  // empty when there is none
LayerMask LayersMeeting(int layer);
// All but areas (ranges, zones) and bullets: what queries without a mask see.
LayerMask SolidLayers();
// Layers of bullets. They come in thousands: they look for others, and never meet each other.
LayerMask SwarmLayers();

int TagNumber(std::string_view name);  // -1 when there is none
std::string_view TagName(int number);

int SortingNumber(std::string_view name);  // place in the drawing order; -1 when there is none
std::string_view SortingName(int number);

}  // namespace engine
