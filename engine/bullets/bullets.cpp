/*
 * Keeps the bullets in one dense vector, in which `place` is a bullet's index, or -1 while it has
 * no entry. Launch and LimitDistance make the entry when it is needed, and EndFlight removes it.
 * Once a frame MoveAll moves those that shoot, gathers those beyond their limit and only then
 * calls OnFar. A reference to an entry holds only until the next Find or Remove, since both may
 * shift entries.
 */
#include "engine/bullets/bullets.h"

#include <algorithm>

#include "engine/bullets/shot.h"
#include "engine/time/clock.h"

namespace engine {

// --- One bullet

void BulletBase::Launch(const Flight& flight) {
  if (IsRunning()) object.world.Part<Bullets>().Launch(*this, flight);
}

void BulletBase::LimitDistance(const Vec3& start, float distance) {
  if (IsRunning()) object.world.Part<Bullets>().LimitDistance(*this, start, distance);
}

void BulletBase::EndFlight() {
  if (place >= 0) object.world.Part<Bullets>().Remove(*this);
  isShooting = false;
  bulletSpeed = 0;
}

// --- All of them

Bullets::Flying& Bullets::Find(BulletBase& bullet) {
  if (bullet.place < 0) {
    bullet.place = static_cast<int>(all.size());
    all.emplace_back().bullet = &bullet;
  }
  return all[bullet.place];
}

// Needs a bullet that has an entry. The last entry fills the gap, which is quick but changes the
// order: removing A from A, B, C leaves C, B, and C's place becomes 0.
void Bullets::Remove(BulletBase& bullet) {
  if (&all[bullet.place] != &all.back()) {
    all[bullet.place] = std::move(all.back());
    all[bullet.place].bullet->place = bullet.place;
  }
  all.pop_back();
  bullet.place = -1;
}

void Bullets::LimitDistance(BulletBase& bullet, const Vec3& start, float distance) {
  // Lifting a limit from a bullet without an entry must not create one.
  if (distance <= 0 && bullet.place < 0) return;
  Flying& flying = Find(bullet);
  flying.start = start;
  flying.squaredLimit = distance > 0 ? distance * distance : 0;
}

void Bullets::Launch(BulletBase& bullet, const Flight& flight) {
  Flying& flying = Find(bullet);
  flying.acceleration = flight.acceleration;
  flying.launchFrame = FrameCount();
  // A pause counts only if it ends after it begins, so the default 0 and 0 needs no Course.
  bool isPlain = flight.course == ECourse::Turning && flight.turn == 0 && !(flight.pauseTime < flight.resumeTime);
  flying.course = isPlain ? nullptr : std::make_unique<Course>(Course{flight, flight.angle});
  bullet.isShooting = true;
  bullet.bulletSpeed = flight.speed;
  bullet.transform.SetAngle(flight.angle);
  // The launch's own step. launchFrame keeps MoveAll from adding a second one in the same frame.
  Move(flying, DeltaTime());
}

// Answers false while the bullet stands still.
bool Bullets::Steer(Course& course, Transform& transform, float seconds) {
  const Flight& flight = course.flight;
  float now = course.elapsed;
  course.elapsed += seconds;
  // Judged by the time before this step, which passes during the pause too. With steps of 0.05 and
  // a pause from 0.08 to 0.28, those at 0.10, 0.15, 0.20 and 0.25 stand still.
  if (flight.pauseTime >= 0 && flight.pauseTime <= now && now < flight.resumeTime) return false;

  if (flight.course == ECourse::Turning) {
    transform.SetAngle(transform.Angle() + flight.turn * seconds);
  } else if (flight.course == ECourse::Waving) {
    // The swing is laid over the base angle anew each time, so it never adds up. It advances by
    // frames, not by seconds.
    course.baseAngle += flight.turn * seconds;
    if (flight.waveSpeed > 0 && flight.waveRange > 0)
      transform.SetAngle(course.baseAngle +
                         flight.waveRange / 2 * std::sin(flight.waveSpeed * static_cast<float>(course.frames) / 100));
    ++course.frames;
  } else if (flight.target && flight.target->IsActiveInScene()) {
    float most = std::max(flight.homingSpeed, 0.0f) * seconds;
    float turn = AngleBetween(transform.Angle(), AngleTo(transform.Position(), flight.target->transform.Position()));
    transform.SetAngle(transform.Angle() + std::clamp(turn, -most, most));
  }
  return true;
}

void Bullets::Move(Flying& flying, float seconds) {
  BulletBase& bullet = *flying.bullet;
  Transform& transform = bullet.transform;
  if (flying.course && !Steer(*flying.course, transform, seconds)) return;
  // Whoever turns a bullet in flight makes it fly there.
  if (float angle = transform.Angle(); angle != flying.angle || flying.heading == Vec2{}) {
    // The heading is worked out only when the angle has changed. A zero heading marks a new entry,
    // whose angle of 0 might happen to match the bullet's.
    flying.angle = angle;
    flying.heading = transform.Up();
  }
  bullet.bulletSpeed += flying.acceleration * seconds;
  transform.Move(flying.heading * (bullet.bulletSpeed * seconds));
}

// Nothing here calls a bullet before all have moved, because it may end others.
void Bullets::MoveAll() {
  float seconds = DeltaTime();
  int frame = FrameCount();
  far.clear();
  for (Flying& flying : all) {
    if (flying.bullet->isShooting && flying.launchFrame != frame) Move(flying, seconds);
    // Bullets that have a limit but don't shoot are measured as well.
    if (flying.squaredLimit <= 0) continue;
    Vec3 way = flying.bullet->transform.Position() - flying.start;
    if (way.x * way.x + way.y * way.y + way.z * way.z > flying.squaredLimit) far.emplace_back(flying.bullet);
  }
  // An earlier OnFar may have destroyed a later bullet, which empties its Ref, or ended its
  // flight, which sets its place to -1.
  for (const Ref<BulletBase>& bullet : far)
    if (bullet && bullet->place >= 0) Call(*bullet, static_cast<void (Component::*)()>(&BulletBase::OnFar));
}

}  // namespace engine
