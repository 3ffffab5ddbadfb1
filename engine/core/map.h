// A map that keeps the order of insertion: for all that the game draws from, shows or saves.
#pragma once

#include <stdexcept>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

// The entries stand in a vector, and places holds the index of each key in it, so both must change
// together. A pointer or reference to a value lasts only until a new key comes in or one is
// removed.
template <class K, class V>
class Map {
 public:
  using Entry = std::pair<K, V>;

  Map() = default;
  Map(std::initializer_list<Entry> list) {
    for (const Entry& entry : list) Set(entry.first, entry.second);
  }

  V* Find(const K& key) {
    auto found = places.find(key);
    return found == places.end() ? nullptr : &entries[found->second].second;
  }
  const V* Find(const K& key) const { return const_cast<Map*>(this)->Find(key); }
  bool Has(const K& key) const { return places.contains(key); }
  // Throws when there is none.
  V& At(const K& key) {
    if (V* found = Find(key)) return *found;
    throw std::out_of_range("no such key in a map");
  }
  const V& At(const K& key) const { return const_cast<Map*>(this)->At(key); }
  // Makes a fresh value when there is none.
  V& operator[](const K& key) {
    // The size before the append is the index that the new entry gets.
    auto [place, fresh] = places.try_emplace(key, entries.size());
    if (fresh) entries.emplace_back(key, V());
    return entries[place->second].second;
  }
  // A key that is there already keeps its place in the order.
  void Set(const K& key, V value) { (*this)[key] = std::move(value); }
  bool Remove(const K& key) {
    auto found = places.find(key);
    if (found == places.end()) return false;
    size_t at = found->second;
    // Takes time in proportion to the size. With a, b, c at 0, 1, 2, removing a leaves b at 0 and
    // c at 1, hence the step down for greater places.
    entries.erase(entries.begin() + at);
    places.erase(found);
    for (auto& [other, place] : places)
      if (place > at) --place;
    return true;
  }
  void Clear() {
    entries.clear();
    places.clear();
  }

  size_t Size() const { return entries.size(); }
  bool Empty() const { return entries.empty(); }
  // Values may be changed through this, keys must not: places would still hold the old one.
  auto begin() { return entries.begin(); }
  auto end() { return entries.end(); }
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }
  // Order counts: the same pairs inserted in another order are not equal.
  bool operator==(const Map& other) const { return entries == other.entries; }

 private:
  std::vector<Entry> entries;
  std::unordered_map<K, size_t> places;
};

}  // namespace engine
