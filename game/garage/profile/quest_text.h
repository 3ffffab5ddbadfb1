// The entries of an avatar's quest. Asking for one that is missing or unreadable throws.
#pragma once

#include <optional>

#include "engine/core/fields.h"
#include "game/core/utils/brace_text.h"
#include "game/core/utils/comparisons.h"
#include "game/data/ids/difficulty.h"
#include "game/data/items/enums.h"

namespace ZD {

class QuestText {
 public:
  explicit QuestText(std::string_view text) : entries(Helper::GetSubStats(text)) {}

  const std::string& Text(const char* key) const { return entries.At(key); }
  int Whole(const char* key) const { return std::stoi(Text(key)); }
  float Real(const char* key) const { return Helper::ParseFloat(Text(key)); }

  // Whatever its case; none when it is missing or unknown.
  template <class E>
  std::optional<E> Named(const char* key) const {
    const std::string* name = entries.Find(key);
    return name ? Utils::FindEnum<E>(*name) : std::nullopt;
  }
  EModeCampaign Mode() const { return Named<EModeCampaign>("Mode").value(); }
  ECompare Compare() const { return Named<ECompare>("Compare").value(); }

  // "Level" counts through all zones.
  int LevelInZone() const { return (Whole("Level") - 1) % 10 + 1; }
  int ZoneOfLevel() const { return Helper::GetZoneCampaign(Whole("Level")); }

 private:
  Helper::SubStats entries;
};

}  // namespace ZD
