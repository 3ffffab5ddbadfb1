/*
 * Compares pieces in the garage with the worn ones and picks the best to put on. A comparison
 * takes the worn piece out of the player's totals, measures both pieces against what remains, and
 * turns the two ratios into an EChange. FindBest does so for the owned pieces and keeps the
 * highest rank. VehicleStrength is a separate path, which adds or removes pieces to get the
 * numbers for the whole vehicle.
 */
#include "game/profile/inventory/equipment_change.h"

#include <algorithm>
#include <optional>
#include <tuple>

#include "game/data/tables/equipment.h"
#include "game/profile/player.h"

namespace ZD {

// The defaults stand for no difference, which is also the answer for a piece that is being worn.
struct Comparison {
  EChange change = EChange::Alike;
  float now = 1;    // as strong as the worn piece
  float equal = 1;  // once both have the higher level of the two
};

// Takes the totals by value, so the caller's stay as they were. A drone chip adds its substats but
// not its main attribute.
PlayerTotals With(PlayerTotals totals, const EquipmentResource& piece, int level) {
  if (piece.Type() != EEquipment::DroneChip)  // drones fight for themselves
    totals.Add(piece.GetBase()->GetAttribute(std::min(level, piece.MaxLevel()), piece.Rarity));
  for (const std::string& substat : piece.GetDataSubStats()) totals.AddSubstat(substat);
  return totals;
}

// Builds what the worn piece gives on its own and subtracts it, so it follows whatever With
// counts.
static PlayerTotals Without(PlayerTotals totals, const EquipmentResource& worn) {
  const PlayerTotals given = With({}, worn, worn.Level);
  totals.atk -= given.atk;
  totals.hp -= given.hp;
  totals.atkPercent -= given.atkPercent;
  totals.hpPercent -= given.hpPercent;
  return totals;
}

// All guns and drones grow alike.
static float AsFirstGun(const EquipmentResource& piece, int level) {
  return Tables::Weapon->Find("Stapler")->GetStatsValue(std::min(level, piece.MaxLevel()), piece.Rarity);
}

// If the first gun has 100 attack and this one 140, pace changes by -40, so that Firepower counts
// the gun as 100. A drone chip for which AsFirstGun gives 100 adds 80. A sign of -1 takes back the
// same amounts.
void VehicleStrength::Add(const EquipmentResource& piece, int level, float sign) {
  constexpr float DRONE = 0.8f;  // as strong as a gun, for it fires more rarely and less far
  if (piece.Type() == EEquipment::DroneChip) drones += sign * DRONE * AsFirstGun(piece, level);
  if (piece.Type() == EEquipment::Weapon)
    pace += sign * (AsFirstGun(piece, level) -
                    piece.GetBase()->GetStatsValue(std::min(level, piece.MaxLevel()), piece.Rarity));
}

VehicleStrength VehicleStrength::OfPlayer() {
  VehicleStrength strength;
  for (const auto& worn : Player::Instance->GetListEquipmentWearing())
    if (worn) strength.Add(*worn, worn->Level, 1);
  strength.totals = PlayerTotals::Of(*Player::Instance);
  return strength;
}

VehicleStrength VehicleStrength::With(const EquipmentResource& piece, int level) const {
  VehicleStrength strength = *this;
  strength.totals = ZD::With(totals, piece, level);
  strength.Add(piece, level, 1);
  return strength;
}

VehicleStrength VehicleStrength::Without(const EquipmentResource& worn) const {
  VehicleStrength strength = *this;
  strength.totals = ZD::Without(totals, worn);
  strength.Add(worn, worn.Level, -1);
  return strength;
}

// For guns and drones this is attack, for other pieces the gain in attack times health: from 100
// and 200 to 110 and 220 it is 1.1 * 1.1 - 1 = 0.21. The totals must not hold the piece yet, or it
// would count twice.
float WorthTo(const PlayerTotals& totals, const EquipmentResource& piece, int level) {
  const PlayerTotals with = With(totals, piece, level);
  if (piece.Shoots()) return AsFirstGun(piece, level) * (1 + with.atkPercent);
  return with.Atk() * with.Hp() / (totals.Atk() * totals.Hp()) - 1;
}

// Next to a new and common one of the same name, so that pieces of all kinds can be compared.
static Comparison FillSlot(const EquipmentResource& piece) {
  const float common = piece.GetBase()->GetStatsValue(1, ERarity::Common);
  return {.change = EChange::FillsSlot,
          .now = piece.GetStats() / common,
          .equal = piece.GetBase()->GetStatsValue(1, piece.Rarity) / common};
}

// With equal at 1.5, a piece is Stronger if now is 1.3 and StrongerOnceRaised if it is 0.9. With
// equal at 1.1 and now at 1.3 it is Alike, unless it keeps its levels. Weaker starts below 1 /
// 1.2, about 0.83.
static EChange ChangeBy(const Comparison& compared, bool keepsLevels) {
  constexpr float CLEARLY = 1.2f;  // what is nearer is a matter of taste
  if (compared.equal > CLEARLY) return compared.now > CLEARLY ? EChange::Stronger : EChange::StrongerOnceRaised;
  if (keepsLevels && compared.now > CLEARLY) return EChange::Stronger;
  return compared.equal * CLEARLY < 1 ? EChange::Weaker : EChange::Alike;
}

static Comparison CompareWithWorn(const EquipmentResource& piece, const PlayerTotals& totals) {
  if (piece.IsWearing) return {};
  const auto worn = Player::Instance->WornInPlaceOf(piece);
  if (!worn) return FillSlot(piece);
  const PlayerTotals others = Without(totals, *worn);
  const auto times = [&](int level, int wornLevel) {
    return WorthTo(others, piece, level) / WorthTo(others, *worn, wornLevel);
  };
  // Both are measured at the higher level, so a new piece at level 3 isn't judged by the levels
  // spent on one at 10. Each is still capped at its own highest level.
  const int level = std::max(piece.Level, worn->Level);
  Comparison compared{.now = times(piece.Level, worn->Level), .equal = times(level, level)};
  compared.change = ChangeBy(compared, !piece.CanBeSold());
  return compared;
}

EChange ChangeBy(const EquipmentResource& piece) {
  return CompareWithWorn(piece, PlayerTotals::Of(*Player::Instance)).change;
}

// StrongerOnceRaised comes only from a comparison with a worn piece, so there is one to ask here.
static bool HelpsToday(const EquipmentResource& piece, EChange change) {
  return change != EChange::StrongerOnceRaised || Player::Instance->WornInPlaceOf(piece)->CanBeSold();
}

// Tuples compare from left to right: an empty slot goes first, then strength at equal level, and
// present strength only breaks ties.
static auto RankOf(const Comparison& piece) {
  return std::tuple(piece.change == EChange::FillsSlot, piece.equal, piece.now);
}

static std::shared_ptr<EquipmentResource> FindBest(std::optional<EEquipment> kind) {
  const PlayerTotals totals = PlayerTotals::Of(*Player::Instance);
  std::shared_ptr<EquipmentResource> best;
  Comparison ofBest;
  for (const auto& piece : Player::Instance->equipmentInventory.GetListEquipments()) {
    if (kind && piece->Type() != kind) continue;
    const Comparison compared = CompareWithWorn(*piece, totals);
    // Relies on the order of EChange, where all that helps comes after Alike. The stricter test
    // applies only when pieces of all kinds compete.
    if (compared.change <= EChange::Alike || (!kind && !HelpsToday(*piece, compared.change))) continue;
    // On equal rank the earlier piece stays.
    if (best && RankOf(compared) <= RankOf(ofBest)) continue;
    best = piece;
    ofBest = compared;
  }
  return best;
}

std::shared_ptr<EquipmentResource> BestToPutOn(EEquipment kind) { return FindBest(kind); }
std::shared_ptr<EquipmentResource> BestToPutOn() { return FindBest({}); }

bool IsBestToPutOn(const EquipmentResource& piece) {
  const PlayerTotals totals = PlayerTotals::Of(*Player::Instance);
  const Comparison compared = CompareWithWorn(piece, totals);
  if (compared.change <= EChange::Alike) return false;
  const auto best = BestToPutOn(piece.Type());  // none when the piece itself was just sold or fused
  // Compares ranks and not pieces, because FindBest returns only the first of several equals.
  return best && RankOf(compared) == RankOf(CompareWithWorn(*best, totals));
}

}  // namespace ZD
