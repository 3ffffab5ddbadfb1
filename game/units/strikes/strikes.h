// Puts the effects of hits on units, after the caller has rolled their chance. A unit carries one of each kind: a
// further hit gives that new values. Nothing is put on one that has fallen.
#pragma once

#include <string_view>

namespace ZD {

class Enemy;
class GameUnit;
struct FlameStrike_Stats;
struct PoisonStrike_Stats;
struct Terrorist_Stats;
struct ThunderStrike_Stats;

namespace Strikes {

bool CanCarry(const GameUnit& unit);  // flames, poison and thunder: enemies and the parts of bosses

// The record says which share of the attack each tick takes.
void Flame(GameUnit& unit, const FlameStrike_Stats& record, float attack);
void Poison(GameUnit& unit, const PoisonStrike_Stats& record, float attack);
void Poison(GameUnit& unit, float tickDamage, float interval, float seconds);
void Bleed(GameUnit& unit, float shareOfHp);
void Thunder(GameUnit& unit, const ThunderStrike_Stats& record, float hitDamage);
void Terrorist(GameUnit& fallen, const Terrorist_Stats& record, float hitDamage, std::string_view path);

// Only enemies with a mover mind these.
void Ice(Enemy& enemy, float reduceSpeed, float seconds);
void Shock(Enemy& enemy, float seconds);

void PoisonVehicle(GameUnit& vehicle, float tickDamage, float interval, float seconds);

}  // namespace Strikes

}  // namespace ZD
