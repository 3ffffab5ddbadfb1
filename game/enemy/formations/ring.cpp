/*
 * Seats spectators round a leader and moves them as one ring. Each guest notes his distance when
 * he joins and enters himself in the leader's ring, which is created on demand. Every quarter
 * second the ring drops those no longer led, shifts its middle and opening by the vehicle, and
 * sends each guest to his place through StepTo.
 */
#include "game/enemy/formations/ring.h"

#include <algorithm>
#include <cmath>

#include "engine/time/clock.h"
#include "game/units/base_mover.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<RingLineUp> registered;
static const engine::Registered<Ring> registeredRing;

constexpr float STEP = 0.25f;        // seconds from one place to the next
constexpr float FASTEST = 4.5f;      // units a second
constexpr float ROUND = 4, ON = 14;  // seconds in which the wave runs round the ring, and degrees that it is wide

// --- A spectator

void RingLineUp::OnJoined() {
  radius = (Vec2(transform.Position()) - Vec2(leader->transform.Position())).Length();
  leader->object.GetOrAdd<Ring>().Join(*this);
}

void RingLineUp::StepTo(Vec2 place) { thisMover->StepTo(place, STEP, FASTEST); }

bool RingLineUp::IsOn() const {
  const auto* ring = IsLed() ? leader->Get<Ring>() : nullptr;
  if (!ring) return false;
  // One second into a round the wave stands at 90 degrees, straight up. It reaches 14 degrees to
  // either side of that.
  const auto wave = static_cast<float>(std::fmod(engine::GameTime(), ROUND) / ROUND * 360);
  return std::abs(engine::AngleBetween(engine::AngleOf(Vec2(transform.Position()) - ring->Middle()), wave)) < ON;
}

// --- The ring

constexpr float OPEN = 130, DRAWS = 160;  // degrees, and how many a second it opens or closes
constexpr float INVITES = 8, COMES = 4;   // units from the leader, and how many a second it comes
constexpr float DANCES = 35;              // degrees a second

void Ring::Join(RingLineUp& guest) {
  // When nobody led is left from before, the ring starts afresh: round the leader, fully open,
  // with the opening downward.
  if (std::ranges::none_of(guests, [](const auto& other) { return other && other->IsLed(); })) {
    guests.clear();
    middle = transform.Position();
    radius = untilStep = 0;
    opening = OPEN;
    mouth = -90;
  }
  radius = std::max(radius, guest.Radius());
  guests.emplace_back(guest);
}

void Ring::OnFrame() {
  if ((untilStep -= engine::DeltaTime()) > 0) return;
  untilStep += STEP;
  std::erase_if(guests, [](const auto& guest) { return !guest || !guest->IsLed(); });
  if (guests.empty()) return;
  ComeOverTheVehicle();
  std::vector<RingLineUp*> seats, dancers;
  // With the widest guest at 5, those at 3 or nearer dance round the leader himself, and the rest
  // sit round the middle.
  for (const auto& guest : guests) (guest->Radius() > radius * 0.6f ? seats : dancers).push_back(guest.Get());
  Stand(seats, middle, opening, mouth);
  Stand(dancers, transform.Position(), 0, dance += DANCES * STEP);
}

void Ring::ComeOverTheVehicle() {
  const engine::Object* vehicle = Get<Enemy>()->Target.Get();
  if (!vehicle) return;
  const Vec2 guest = vehicle->transform.Position(), way = Vec2(transform.Position()) - guest;
  if (way.Length() > INVITES) return;
  // The middle aims halfway between vehicle and leader, but no further from the vehicle than the
  // radius less 1, so that the vehicle comes to lie inside.
  const Vec2 goal = guest + way.Normalized() * std::min(way.Length() / 2, radius - 1);  // he follows, if he has to
  const Vec2 rest = goal - middle;
  middle += rest.Normalized() * std::min(rest.Length(), COMES * STEP);
  const bool isIn = (guest - middle).Length() < radius - 0.4f;
  // The opening turns toward the vehicle only while that is outside and the ring more than half
  // open; a closing ring keeps its bearing. Each step changes it by 40 degrees: 130, 90, 50, 10,
  // 0.
  if (!isIn && opening > OPEN / 2) mouth = engine::AngleOf(guest - middle);
  opening = std::clamp(opening + (isIn ? -DRAWS : DRAWS) * STEP, 0.0f, OPEN);
}

void Ring::Stand(std::vector<RingLineUp*> row, Vec2 around, float gap, float at) const {
  const auto after = [&](const RingLineUp* guest) {
    return engine::Angle360(engine::AngleOf(Vec2(guest->transform.Position()) - around) - at);
  };
  // Sorting by present bearing, counted from the opening, keeps guests from crossing each other.
  // With an opening of 130 at -90, five guests get 46 degrees each, and the first stands at -90 +
  // 65 + 23 = -2.
  std::ranges::sort(row, {}, after);
  const float share = (360 - gap) / static_cast<float>(row.size());
  for (size_t i = 0; i < row.size(); ++i)
    row[i]->StepTo(around +
                   engine::Direction(at + gap / 2 + (static_cast<float>(i) + 0.5f) * share) * row[i]->Radius());
}

}  // namespace ZD
