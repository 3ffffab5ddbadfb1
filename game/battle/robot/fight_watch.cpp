#include "game/battle/robot/fight_watch.h"

#include <algorithm>
#include <cmath>

#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/battle/robot/robot_sight.h"
#include "game/core/utils/screen_edges.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

using engine::Vec2;

// Bullets that follow each other more slowly are volleys of their own, and one that goes on counts again.
static constexpr double SHORTEST_PAUSE = 0.16, LONGEST_VOLLEY = 1;

FightWatch::FightWatch(BaseTank& vehicle) : vehicle(vehicle) {
  vehicle.OnTakeDamage.Add(this, &FightWatch::OnLoss);
  vehicle.EventReceiveDamage.Add(this, &FightWatch::OnStruck);
}

// Bullets come from pools, which put them at the top of the scene.
void FightWatch::Look() {
  static const engine::LayerMask bullets{"ENEMY_BULLET", "ENEMY_BULLET_SKY", "ENEMY_PLAYER_BULLET"};
  if (!vehicle) return;
  Follow();
  for (engine::Object* root : vehicle->object.world.Roots())
    if (bullets.Has(root->Layer()) && root->IsActiveInScene())
      if (auto* bullet = root->Get<Bullet>()) Begin(*bullet);
}

void FightWatch::Begin(Bullet& bullet) {
  engine::LifeRef<Bullet>& known = followed[bullet.object.Id()];
  if (known) return;
  known = bullet;
  const int shooter = ShooterOf(bullet);
  const double now = engine::GameTime();
  auto volley = std::ranges::find_if(open, [&](const Volley& other) {
    return other.shooter == shooter && now - other.last < SHORTEST_PAUSE && now - other.first < LONGEST_VOLLEY;
  });
  if (volley == open.end()) volley = open.insert(open.end(), {.shooter = shooter, .first = now});
  volley->last = now;
  volley->bullets.emplace_back(bullet, vehicle->transform.Position());
}

void FightWatch::Follow() {
  const Vec2 place = vehicle->transform.Position();
  const engine::Box screen = Utils::ScreenBox();
  const double now = engine::GameTime();
  std::erase_if(open, [&](Volley& volley) {
    bool isInFlight = false;
    for (BulletTrack& bullet : volley.bullets) isInFlight |= bullet.Follow(place, screen);
    if (isInFlight || now - volley.last < SHORTEST_PAUSE) return false;
    Count(volley);
    return true;
  });
}

void FightWatch::Count(const Volley& volley) {
  if (!volley.CameNear()) return;
  const int behaviour = volley.Seen().Number();
  ++volleys[behaviour];
  for (int second = static_cast<int>(volley.first); second <= static_cast<int>(volley.last); ++second)
    fought[behaviour].emplace(volley.shooter, second);
}

// Who hurts by his body strikes while he is within reach.
void FightWatch::LookAtBodies(const std::vector<Threat>& inView) {
  constexpr float REACH = 1;
  constexpr Behaviour TOUCH{.flight = EFlight::Touch};
  if (!vehicle) return;
  for (const Threat& threat : inView) {
    if (!threat.object) continue;
    if (auto* bullet = threat.object->Get<Bullet>()) Begin(*bullet);  // one that hangs on something
    const auto* unit = threat.isTouch ? threat.object->GetInParents<GameUnit>() : nullptr;
    if (unit && IsFoe(*unit) && threat.DistanceTo(vehicle->transform.Position(), 0) < REACH)
      fought[TOUCH.Number()].emplace(Know(*unit), static_cast<int>(engine::GameTime()));
  }
}

FightWatch::Shares FightWatch::Shots() const {
  Shares shares = volleys;
  float sum = 0;
  for (const float count : volleys) sum += count;
  for (float& share : shares) share /= std::max(sum, 1.0f);
  return shares;
}

float FightWatch::Kinds() const {
  float all = 0, entropy = 0;
  for (const auto& seconds : fought) all += static_cast<float>(seconds.size());
  for (const auto& seconds : fought)
    if (const float share = static_cast<float>(seconds.size()) / std::max(all, 1.0f); share > 0)
      entropy -= share * std::log(share);
  return all > 0 ? std::exp(entropy) : 0;
}

// A number for each who shoots, a name to tell of him by. What has no owner belongs to the enemy at whose place it
// appears, or else to itself.
int FightWatch::ShooterOf(const Bullet& bullet) {
  if (const GameUnit* unit = bullet.Shooter()) return Know(*unit);
  constexpr float REACH = 0.8f;
  const Vec2 place = bullet.transform.Position(), reach{REACH, REACH};
  for (const GameUnit* unit : FoesIn({place - reach, place + reach})) return Know(*unit);
  const int id = bullet.weapon ? bullet.weapon->object.Id() : bullet.object.Id();
  names.try_emplace(id, bullet.weapon ? bullet.weapon->object.Name() : bullet.object.Name());
  return id;
}

int FightWatch::Know(const GameUnit& unit) {
  names.try_emplace(unit.object.Id(), unit.object.Name());
  return unit.object.Id();
}

// A loss is told first, and then whose hit it was, unless nobody says.
void FightWatch::OnLoss(float value, GameUnit& /*vehicle*/) {
  if (loss > 0) Answer(guess);
  loss = value;
  guess = Guess();
}

void FightWatch::OnStruck(GameUnit* source, float /*value*/, bool /*isHit*/) {
  if (source) Answer(names[Know(*source)]);
}

void FightWatch::Answer(const std::string& name) { harm[name] += 100 * std::exchange(loss, 0.0f) / vehicle->HP(); }

// The nearest thing that would hurt.
std::string FightWatch::Guess() const {
  constexpr float REACH = 1.5f;
  const Vec2 place = vehicle->transform.Position(), reach{REACH, REACH};
  const std::vector<Threat> threats = ThreatsIn({place - reach, place + reach});
  const auto nearest =
      std::ranges::min_element(threats, {}, [&](const Threat& threat) { return threat.DistanceTo(place, 0); });
  if (nearest == threats.end()) return "nobody";
  const engine::Object& object = *nearest->object;
  if (const auto* bullet = object.Get<Bullet>(); bullet && bullet->Shooter()) return bullet->Shooter()->object.Name();
  const auto* unit = object.GetInParents<GameUnit>();
  return unit ? unit->object.Name() : object.Name();
}

}  // namespace ZD
