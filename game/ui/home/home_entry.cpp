#include "game/ui/home/home_entry.h"

#include <algorithm>
#include <string_view>

namespace ZD {

static std::vector<const HomeEntry*>& All() {
  static std::vector<const HomeEntry*> all;
  return all;
}

HomeEntryInfo HomeEntryInfo::AlsoIn(EHomePlace other, int itsOrder, const char* itsName) const {
  HomeEntryInfo copy = *this;
  copy.place = other;
  copy.order = itsOrder;
  copy.name = itsName;
  return copy;
}

HomeEntry::HomeEntry(const HomeEntryInfo& info) : HomeEntryInfo(info) { All().push_back(this); }
HomeEntry::~HomeEntry() { std::erase(All(), this); }

std::vector<const HomeEntry*> HomeEntry::At(EHomePlace place) {
  std::vector<const HomeEntry*> here = All();
  std::erase_if(here, [&](const HomeEntry* entry) { return entry->place != place; });
  std::ranges::sort(here, {},
                    [](const HomeEntry* entry) { return std::pair(entry->order, std::string_view(entry->name)); });
  return here;
}

bool HomeEntry::IsAnyWaiting(EHomePlace place) {
  return std::ranges::any_of(All(),
                             [&](const HomeEntry* entry) { return entry->place == place && entry->IsWaiting(); });
}

}  // namespace ZD
