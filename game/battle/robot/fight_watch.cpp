/*
 * Groups the missiles seen into volleys, and sums up how each kind of enemy fights and what it
 * costs the vehicle. Look, called at regular steps, follows the open volleys, moves those that
 * have ended into makes through Count, and then takes in new missiles. LookAtBodies adds enemies
 * who hurt by touch. Two events of the vehicle feed harm, with a guess where no source is named.
 * Fights turns makes into a list, from which SharesOfVolleys and KindsOf draw their figures.
 */
#include "game/battle/robot/fight_watch.h"

#include <algorithm>
#include <cmath>

#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/battle/robot/robot_sight.h"
#include "game/core/utils/screen_edges.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/dynamic_enemy.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

using engine::Vec2;

// Bullets that follow each other more slowly are volleys of their own, and one that goes on counts again.
static constexpr double SHORTEST_PAUSE = 0.16, LONGEST_VOLLEY = 1;
static constexpr int NOBODY = -1;

FightWatch::FightWatch(BaseTank& vehicle) : vehicle(vehicle), deeds(vehicle) {
  vehicle.OnTakeDamage.Add(this, &FightWatch::OnLoss);
  vehicle.EventReceiveDamage.Add(this, &FightWatch::OnStruck);
}

void FightWatch::Look() {
  if (!vehicle) return;
  // Goes first, so that volleys which have ended are closed before new missiles are compared with
  // the open ones.
  Follow();
  for (engine::Object* missile : MissilesOf(vehicle->object.world)) Begin(*missile);
}

void FightWatch::Begin(engine::Object& missile) {
  engine::LifeRef<engine::Object>& known = followed[missile.Id()];
  // A missile that is already followed is skipped, so Begin may be called for it at every look.
  // Once the reference no longer holds, the same id is taken as a new missile.
  if (known) return;
  known = missile;
  const Shooter shooter = ShooterOf(missile);
  const Vec2 place = vehicle->transform.Position();
  if (Volley* parent = WhatLeft(shooter, missile.transform.Position())) {
    // Remains keep the volley open in Follow, but Count adds neither their pace nor their breadth.
    parent->remains.emplace_back(missile, place);
    return;
  }
  const double now = engine::GameTime();
  // A gun that fires every 0.1 seconds never pauses for 0.16, so only the limit of one second
  // since the first bullet splits its fire. Bullets of another name make a volley of their own
  // even from the same shooter.
  auto volley = std::ranges::find_if(open, [&](const Volley& other) {
    return other.shooter == shooter.id && other.bullet == missile.Name() && now - other.last < SHORTEST_PAUSE &&
           now - other.first < LONGEST_VOLLEY;
  });
  if (volley == open.end())
    volley = open.insert(open.end(),
                         {shooter.id, shooter.isBoss, shooter.name, missile.Name(), now, now, now, shooter.deed});
  volley->last = volley->seen = now;
  volley->bullets.emplace_back(missile, place);
}

// What a bullet leaves on its way, or where it bursts or melts, is still the same shot.
Volley* FightWatch::WhatLeft(const Shooter& shooter, Vec2 place) {
  // Unrelated hazards share this id, so a match by it would prove nothing.
  if (shooter.id == NOBODY) return nullptr;
  constexpr float NEAR = 0.5f, FLOWN = 0.8f;
  const auto volley = std::ranges::find_if(open, [&](const Volley& other) {
    return other.shooter == shooter.id && std::ranges::any_of(other.bullets, [&](const BulletTrack& bullet) {
             // The way flown keeps apart the bullets of one salvo, which start close together:
             // only one that has gone more than 0.8 units can leave something behind.
             return bullet.Flown() > FLOWN && (bullet.Place() - place).Length() < NEAR;
           });
  });
  return volley == open.end() ? nullptr : &*volley;
}

void FightWatch::Follow() {
  const Vec2 place = vehicle->transform.Position();
  const engine::Box screen = Utils::ScreenBox();
  const double now = engine::GameTime();
  std::erase_if(open, [&](Volley& volley) {
    for (auto* tracks : {&volley.bullets, &volley.remains})
      for (BulletTrack& bullet : *tracks)
        if (bullet.Follow(place, screen)) volley.seen = now;
    // A volley outlives the last sight of its bullets by this pause, in which whatever they leave
    // can still join it. It is counted just once, as it is erased right after.
    if (now - volley.seen < SHORTEST_PAUSE) return false;
    Count(volley);
    return true;
  });
}

void FightWatch::Count(const Volley& volley) {
  // Being felt and coming near are separate tests: a volley can count for Deeds and still add
  // nothing to makes.
  if (volley.WasFelt()) deeds.CameNear(volley.deed);
  if (!volley.CameNear()) return;
  Make& make = makes[{volley.who, volley.bullet}];
  make.isBoss = volley.isBoss;
  for (const BulletTrack& bullet : volley.bullets) {
    // Weighed by the looks at each bullet, so one that was followed for long says more about the
    // flight than one seen briefly.
    make.flights[static_cast<int>(bullet.Flight())] += static_cast<float>(bullet.Steps());
    make.pace += bullet.Pace();
    make.breadth += bullet.Breadth();
    ++make.bullets;
  }
  Volleys& same = make.shapes[volley.Shape().Number()];
  ++same.count;
  // A volley from 3.9 to 5.1 seconds fills the seconds 3, 4 and 5. The set holds a second once per
  // shooter, so overlapping volleys of one enemy add no time, while two enemies firing at once add
  // two.
  for (int second = static_cast<int>(volley.first); second <= static_cast<int>(volley.last); ++second)
    same.seconds.emplace(volley.shooter, second);
}

// Who hurts by his body strikes while he is within reach.
void FightWatch::LookAtBodies(const std::vector<Threat>& inView) {
  constexpr float REACH = 1;
  if (!vehicle) return;
  deeds.LookForBodies(inView);
  for (const Threat& threat : inView) {
    if (!threat.object) continue;
    if (threat.object->Get<Bullet>()) Begin(*threat.object);  // one that hangs on something
    const auto* unit = threat.isTouch ? threat.object->GetInParents<GameUnit>() : nullptr;
    if (!unit || !IsFoe(*unit) || threat.DistanceTo(vehicle->transform.Position(), 0) > REACH) continue;
    const Shooter shooter = ShooterOf(*unit);
    Make& make = makes[{shooter.name, ""}];
    make.isBoss = shooter.isBoss;
    // Set rather than added to, as only the kind of flight matters here. The count of volleys
    // stays 0 too, so bodies weigh in KindsOf by their seconds but not in SharesOfVolleys.
    make.flights[static_cast<int>(EFlight::Touch)] = 1;
    make.shapes[0].seconds.emplace(shooter.id, static_cast<int>(engine::GameTime()));
  }
}

// The most remarkable way that a good part of them showed: a bent course may end before its bend.
EFlight FightWatch::Make::Flight() const {
  constexpr float PART = 0.3f;
  float all = 0;
  for (const float looks : flights) all += looks;
  // Goes from the highest flight down and takes the first with more than 30 percent of the looks.
  // With 60 looks straight and 40 of a later kind, the later one wins, as 40 is over 30.
  for (int i = Behaviour::FLIGHTS - 1; i > 0; --i)
    if (flights[i] > PART * all) return static_cast<EFlight>(i);
  return EFlight::Straight;
}

std::vector<Fight> FightWatch::Fights() const {
  std::vector<Fight> fights;
  for (const auto& [names, make] : makes)
    for (const auto& [shape, volleys] : make.shapes) {
      Behaviour behaviour = Behaviour::Of(shape);
      behaviour.flight = make.Flight();
      // Bodies have no bullets, and the floor of 1 gives them a pace and breadth of 0 instead of a
      // division by zero.
      fights.push_back({names.first, make.isBoss, behaviour, volleys.count, static_cast<float>(volleys.seconds.size()),
                        make.pace / std::max(make.bullets, 1.0f), make.breadth / std::max(make.bullets, 1.0f)});
    }
  return fights;
}

// A pace from 2.6 to 3.5 gets no suffix, so "single-straight" alone means bullets of middling pace
// and no great breadth.
std::string Fight::Manner() const {
  constexpr float SLOW = 2.6f, FAST = 3.5f, LARGE = 0.22f;
  return behaviour.Name() + (pace < SLOW ? "-slow" : pace > FAST ? "-fast" : "") + (breadth > LARGE ? "-large" : "");
}

// --- Who it was

// Notes which names are common soldiers'.
FightWatch::Shooter FightWatch::ShooterOf(const GameUnit& unit) {
  if (!unit.IsBoss() && dynamic_cast<const DynamicEnemy*>(&unit)) soldiers.insert(NameOf(unit));
  return {unit.object.Id(), NameOf(unit), unit.IsBoss(), deeds.Begin(unit)};
}

// What has no owner belongs to the enemy at whose place it appears. The rest is a hazard's: a barrage is one volley.
FightWatch::Shooter FightWatch::ShooterOf(const engine::Object& missile) {
  if (const GameUnit* unit = missile.Need<Missile>().Shooter()) return ShooterOf(*unit);
  constexpr float REACH = 0.8f;
  const Vec2 place = missile.transform.Position(), reach{REACH, REACH};
  const auto distance = [place](const GameUnit* unit) { return (unit->HitCenter() - place).Length(); };
  const std::vector<GameUnit*> near = FoesIn({place - reach, place + reach});
  if (!near.empty()) return ShooterOf(**std::ranges::min_element(near, {}, distance));
  const auto* bullet = missile.Get<Bullet>();
  // Neither this result nor the next has a Deed, so a hazard's shots add to makes and harm but
  // never to the enemies' deeds.
  if (bullet && bullet->weapon) return {bullet->weapon->object.Id(), bullet->weapon->object.Name()};
  return {NOBODY, missile.Name()};
}

// A loss is told first, and then whose hit it was, unless nobody says.
void FightWatch::OnLoss(float value, GameUnit& /*vehicle*/) {
  // The earlier loss was never claimed, so it goes to the guess made for it before both are
  // overwritten.
  if (loss > 0) Answer(guess);
  loss = value;
  // Made at once, while the bullet that hit may still be among the open volleys.
  guess = Guess();
}

void FightWatch::OnStruck(GameUnit* source, float /*value*/, bool /*isHit*/) {
  // Without a source the loss stays open, and the next OnLoss books it on the guess.
  if (source) Answer(BlameFor(*source));
}

FightWatch::Blame FightWatch::BlameFor(const GameUnit& unit) {
  const Shooter shooter = ShooterOf(unit);
  return {shooter.name, shooter.deed};
}

void FightWatch::Answer(const Blame& blame) {
  // A loss of 30 with HP() at 200 adds 15. The exchange clears the loss, so a second answer to the
  // same hit adds no harm.
  harm[blame.name] += 100 * std::exchange(loss, 0.0f) / vehicle->HP();
  deeds.Threaten(blame.deed);
}

// What nobody owns up to: the nearest bullet that is or was just there, else an enemy within reach, else what burns
// or bites there.
FightWatch::Blame FightWatch::Guess() {
  constexpr float REACH = 1.5f;
  const Vec2 place = vehicle->transform.Position(), reach{REACH, REACH};
  Blame blame;
  float nearest = REACH;
  const auto consider = [&](const Blame& other, float distance) {
    // Only what is strictly nearer than 1.5 units is ever blamed. The later passes run only if the
    // earlier ones found no name, so a bullet 1.4 units away beats an enemy at 0.2.
    if (distance < nearest) nearest = distance, blame = other;
  };
  for (const Volley& volley : open)
    for (const auto* tracks : {&volley.bullets, &volley.remains})
      for (const BulletTrack& bullet : *tracks) consider({volley.who, volley.deed}, (bullet.Place() - place).Length());
  if (blame.name.empty())
    for (const GameUnit* foe : FoesIn({place - reach, place + reach}))
      consider(BlameFor(*foe), BodyOf(*foe).DistanceTo(place, 0));
  if (blame.name.empty())
    for (const Threat& threat : ThreatsIn({place - reach, place + reach}))
      if (threat.object->Name() != "Edge") {  // of a mark, which only warns
        const auto* unit = threat.object->GetInParents<GameUnit>();
        consider(unit ? BlameFor(*unit) : Blame{WithoutNumber(threat.object->Name())}, threat.DistanceTo(place, 0));
      }
  if (blame.name.empty()) blame.name = "a hazard";
  return blame;
}

// --- The sums

Shares SharesOfVolleys(const std::vector<Fight>& fights) {
  Shares shares{};
  float all = 0;
  for (const Fight& fight : fights) all += fight.volleys;
  // Volleys of 3 and 1 give shares of 0.75 and 0.25. Without volleys all shares stay 0.
  for (const Fight& fight : fights) shares[fight.behaviour.Number()] += fight.volleys / std::max(all, 1.0f);
  return shares;
}

float KindsOf(const std::vector<Fight>& fights) {
  std::map<std::string, const Fight*> habits;  // what each enemy does most
  // The pointers lead into the caller's list, which stays unchanged until they are last used.
  for (const Fight& fight : fights)
    if (const Fight*& habit = habits[fight.who]; !habit || habit->seconds < fight.seconds) habit = &fight;
  std::map<int, float> seconds;  // by behaviour
  float all = 0, entropy = 0;
  for (const Fight& fight : fights) {
    // All the time of an ordinary enemy goes to his main habit, while a boss's fights each keep
    // their own behaviour.
    seconds[(fight.isBoss ? fight : *habits[fight.who]).behaviour.Number()] += fight.seconds;
    all += fight.seconds;
  }
  for (const auto& [behaviour, time] : seconds)
    if (time > 0) entropy -= time / all * std::log(time / all);
  // The exponential of the entropy: two behaviours of 30 seconds each give 2, but 90 seconds
  // against 10 give only about 1.4.
  return all > 0 ? std::exp(entropy) : 0;
}

}  // namespace ZD
