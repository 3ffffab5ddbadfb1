// What it would change to put on a piece that lies in the garage, and which one to put on next.
#pragma once

#include <memory>

#include "game/profile/player_totals.h"

namespace ZD {

class EquipmentResource;
enum class EEquipment;

// From the worst.
enum class EChange {
  Weaker,
  Alike,
  StrongerOnceRaised,  // to the level of the piece that it would replace
  Stronger,
  FillsSlot
};

// What the totals come to with one more piece at that level, or at its highest.
PlayerTotals With(PlayerTotals totals, const EquipmentResource& piece, int level);

// How strong the vehicle is with all its guns. What a piece changes in these numbers is what the player is told of it.
class VehicleStrength {
 public:
  static VehicleStrength OfPlayer();
  VehicleStrength With(const EquipmentResource& piece, int level) const;
  VehicleStrength Without(const EquipmentResource& worn) const;

  // The attack that the vehicle would have if its gun were the first one, at the same level and rarity; and what its
  // drones add to that. A gun's own attack says little, for one fires often and the other hard.
  float Firepower() const { return totals.Atk() + pace * (1 + totals.atkPercent) + drones; }
  float Hp() const { return totals.Hp(); }

  PlayerTotals totals;

 private:
  void Add(const EquipmentResource& piece, int level, float sign);

  float pace = 0;  // attack that the gun makes up for by firing more often, or the other way round
  float drones = 0;
};

// What a piece is worth to a vehicle that has these totals without it, to compare pieces of one kind.
float WorthTo(const PlayerTotals& totals, const EquipmentResource& piece, int level);

EChange ChangeBy(const EquipmentResource& piece);

// The best of what would make the vehicle stronger, if anything would: of one kind, or of all that helps today.
std::shared_ptr<EquipmentResource> BestToPutOn(EEquipment kind);
std::shared_ptr<EquipmentResource> BestToPutOn();
bool IsBestToPutOn(const EquipmentResource& piece);  // of its kind; several can be

}  // namespace ZD
