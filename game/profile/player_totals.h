// All that counts for the player's attack and hit points outside of battles.
#pragma once

#include <string>
#include <string_view>

namespace ZD {

struct BaseAttribute;
class PlayerEquipment;

struct PlayerTotals {
  float atk = 0, hp = 0;
  float atkPercent = 0, hpPercent = 0;  // fractions of the whole sum

  static PlayerTotals Of(const PlayerEquipment& player);
  float Atk() const { return atk + atkPercent * atk; }
  float Hp() const { return hp + hpPercent * hp; }

  void Add(const BaseAttribute& attribute);
  // A brace text. Only those count that raise attack or hit points at all times, and whose type has this prefix.
  void AddSubstat(const std::string& substat, std::string_view prefix = "");
};

// Something that adds to them and that another folder owns:
//   static const TotalsPart part([](PlayerTotals& totals) { ... });
struct TotalsPart {
  explicit TotalsPart(void (*add)(PlayerTotals& totals));
};

}  // namespace ZD
