#include "tools/balance/free_player.h"

#include <string_view>

#include "tools/balance/curves.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

// For each level: how often it is played, what coins come from elsewhere, and what pieces of equipment out of chests.
static constexpr float PLAYS = 1.3f, BESIDES = 400, CHESTS = 3.5f;

const Item& FreePlayer::ItemAt(int slot) {
  constexpr std::string_view WORN[] = {"Stapler", "BarnDoor", "MusicBox", "Abacus", "MopedEngine", "JamJarBattery"};
  return *std::ranges::find(ITEMS, WORN[slot - GUN], &Item::id);
}

std::vector<FreePlayer> FreePlayer::BeforeEachLevel() {
  std::vector<FreePlayer> all;
  FreePlayer player;
  for (int n = 1; n <= ALL; ++n) {
    const FreePlayer newcomer = player.Guided();
    player.Spend();
    all.push_back(n == 2 ? newcomer : player);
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
  ++played;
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
      const float gain = (raised.Atk() / Atk() + raised.Hp() / Hp() - 2) / CoinsFor(slot);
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
float FreePlayer::Hp() const { return Vehicle(VEHICLES[0].hp) + Value(ARMOR) + Value(BATTERY); }
float FreePlayer::DamageASecond() const { return Atk() * ItemAt(GUN).rate; }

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
  return Owns(slot) ? ItemAt(slot).value * EquipmentValue(levels[slot], rarity) : 0;
}

// Players come back for a harder mode once the easy levels have grown as strong.
static int LevelAsStrongAs(int n, int mode) {
  int later = n;
  while (later < ALL && Strength(later) < Strength(n) * MODE_HP[mode]) ++later;
  return later;
}

void MakeExpectedGear() {
  const std::vector<FreePlayer> players = FreePlayer::BeforeEachLevel();
  constexpr int WORN = FreePlayer::COUNT - FreePlayer::GUN;
  auto row = [&](int n) {
    const FreePlayer& player = players[n - 1];
    return Data::Members{{"vehicle", player.LevelOf(FreePlayer::VEHICLE)},
                         {"rarity", RARITY_NAMES[player.Rarity()]},
                         {"levels", ListOf(WORN, [&](int slot) { return player.LevelOf(slot); })},
                         {"normal", LevelAsStrongAs(n, 1)},
                         {"hard", LevelAsStrongAs(n, 2)}};
  };
  WriteTable("expectedGear",
             Data::Members{{"items", ListOf(WORN, [](int slot) { return FreePlayer::ItemAt(slot).id; })},
                           {"rows", ListOf(ALL, row)}});
}

}  // namespace balance
