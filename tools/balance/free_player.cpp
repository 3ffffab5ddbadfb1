#include "tools/balance/free_player.h"

#include <string_view>

#include "tools/balance/curves.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

// For each level: how often it is played, what coins come from elsewhere, and what pieces of equipment out of chests.
static constexpr float PLAYS = 1.3f, BESIDES = 400, CHESTS = 8;
// Up to this one a newcomer need do no more than the guided steps of the first day say.
static constexpr int LAST_GUIDED = 5;

std::vector<FreePlayer> FreePlayer::BeforeEachLevel() {
  const std::vector<Outfit> outfits = OutfitsBeforeEachLevel();
  std::vector<FreePlayer> all;
  FreePlayer player, newcomer;
  for (int n = 1; n <= ALL; ++n) {
    player.outfit = outfits[n - 1];
    if (n <= 2) newcomer = n == 1 ? player : player.Guided();
    player.Spend();
    all.push_back(n <= LAST_GUIDED ? newcomer : player);
    player.Earn(n);
  }
  return all;
}

void FreePlayer::Earn(int n) {
  const float later = 1 + 0.25f * static_cast<float>(Zone(n) - 1);  // as the missions' gifts grow
  const float income = PLAYS * Coins(n) + 560 * later + BESIDES;
  coins += income;
  earned += income;
  scrolls += 4.2f * later + PLAYS * BlueprintRate(n) / 100;
  titanium += 2.6f * later + PLAYS * TitaniumRate(n) / 100;
  pieces += PLAYS * EquipmentRate(n) / 100 + CHESTS * (1 + static_cast<float>(Zone(n)) / 3);
}

// Who drives on as soon as the guided steps let go has the first gun as it came, and one more level of the vehicle.
FreePlayer FreePlayer::Guided() const {
  FreePlayer guided = *this;
  ++guided.levels[VEHICLE];
  return guided;
}

void FreePlayer::Spend() {
  // Three pieces of a rarity make one of the next.
  rarity = std::min(RARITIES - 1, static_cast<int>(std::log(1 + pieces / 7) / std::log(3.0f)));
  for (;;) {
    int best = -1;
    float bestGain = 0;
    for (int slot = 0; slot < COUNT; ++slot) {
      if (!CanRaise(slot)) continue;
      FreePlayer raised = *this;
      ++raised.levels[slot];
      const float gain = (raised.Worth() - Worth()) / CoinsFor(slot);
      if (gain > bestGain) bestGain = gain, best = slot;
    }
    if (best < 0) return;
    coins -= CoinsFor(best);
    (best == VEHICLE ? titanium : scrolls) -= MaterialFor(best);
    ++levels[best];
  }
}

float FreePlayer::Atk() const {
  return Vehicle(VEHICLES[0].atk) + Value(GUN) + Value(CHIP) + Value(CHIP2) + Value(ENGINE);
}
float FreePlayer::Hp() const { return Vehicle(VEHICLES[0].hp) + Value(ARMOR) + Value(BATTERY) + Value(HAT); }
float FreePlayer::DamageASecond() const { return Atk() * (Owns(GUN) ? outfit[0]->rate : 0); }
// A percent more of attack counts as much as one of hit points.
float FreePlayer::Worth() const {
  constexpr float DRONES_PART = 0.5f;  // beside the vehicle's own attack
  return std::log(Atk() + DRONES_PART * (Value(DRONE) + Value(DRONE2))) + std::log(Hp());
}

float FreePlayer::CoinsFor(int slot) const {
  return slot == VEHICLE ? VehicleCoins(levels[slot]) : EquipmentCoins(levels[slot]);
}
float FreePlayer::MaterialFor(int slot) const {
  return static_cast<float>(slot == VEHICLE ? VehicleTitanium(levels[slot]) : EquipmentScrolls(levels[slot]));
}
bool FreePlayer::CanRaise(int slot) const {
  const int most = slot == VEHICLE ? VEHICLE_LEVELS : EquipmentLevels(rarity);
  return levels[slot] < most && coins >= CoinsFor(slot) && (slot == VEHICLE ? titanium : scrolls) >= MaterialFor(slot);
}
float FreePlayer::Vehicle(float first) const {
  return first * (1 + VEHICLE_GROWTH * static_cast<float>(levels[VEHICLE] - 1));
}
float FreePlayer::Value(int slot) const {
  return Owns(slot) ? outfit[slot - GUN]->value * EquipmentValue(levels[slot], rarity) : 0;
}

// Players come back for a harder mode once the easy levels have grown as strong.
static int LevelAsStrongAs(int n, int mode) {
  int later = n;
  while (later < ALL && Strength(later) < Strength(n) * MODE_HP[mode]) ++later;
  return later;
}

// The outfits that differ from the one before, each with the first level on which it is worn. What comes last is left
// out until it is there.
static Data Outfits(const std::vector<FreePlayer>& players) {
  Data::List outfits;
  const Outfit* last = nullptr;
  for (int n = 1; n <= ALL; ++n) {
    const Outfit& worn = players[n - 1].Worn();
    if (last && *last == worn) continue;
    last = &worn;
    int count = SLOTS;
    while (count > 0 && !worn[count - 1]) --count;
    auto id = [&](int slot) { return worn[slot - 1] ? worn[slot - 1]->id : ""; };
    outfits.push_back(Data::Members{{"from", n}, {"items", ListOf(count, id)}});
  }
  return outfits;
}

void MakeExpectedGear() {
  const std::vector<FreePlayer> players = FreePlayer::BeforeEachLevel();
  auto row = [&](int n) {
    const FreePlayer& player = players[n - 1];
    return Data::Members{{"vehicle", player.LevelOf(FreePlayer::VEHICLE)},
                         {"rarity", RARITY_NAMES[player.Rarity()]},
                         {"levels", ListOf(SLOTS, [&](int slot) { return player.LevelOf(slot); })},
                         {"normal", LevelAsStrongAs(n, 1)},
                         {"hard", LevelAsStrongAs(n, 2)}};
  };
  WriteTable("expectedGear", Data::Members{{"outfits", Outfits(players)}, {"rows", ListOf(ALL, row)}});
}

}  // namespace balance
