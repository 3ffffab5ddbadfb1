/*
 * Moves, turns and scales a Transform over time. Simple changes go through Vary with a getter and
 * a setter, for a whole vector or for one axis of it; Turn, Jump and Walk are runs of their own,
 * handed to StartTween. These read where they start in Begin and set in Write what belongs to the
 * share reached. Punches and shakes apply only the change since their last step, so they mix with
 * other tweens.
 */
#include "engine/core/object.h"
#include "engine/time/tween.h"

namespace engine {

namespace {

// What of a transform a tween changes.
struct Part {
  const Vec3& (Transform::*get)() const;
  void (Transform::*set)(const Vec3&);
};
constexpr Part PLACE{&Transform::Position, &Transform::SetPosition};
constexpr Part LOCAL_PLACE{&Transform::LocalPosition, &Transform::SetLocalPosition};
constexpr Part SCALE{&Transform::LocalScale, &Transform::SetLocalScale};

Tween VaryPart(Transform& t, Part part, const Vec3& to, Pace pace) {
  // The functions keep a reference to t. That holds because the tween is tied to t.object and
  // makes no more steps once the object is gone.
  return Vary(
      &t.object, [&t, part] { return (t.*part.get)(); }, to, pace, [&t, part](const Vec3& now) { (t.*part.set)(now); });
}

// Whatever else moves the transform meanwhile, the other axes keep what it wrote.
Tween VaryAxis(Transform& t, Part part, float Vec3::*axis, float to, Pace pace) {
  return Vary(
      &t.object, [&t, part, axis] { return (t.*part.get)().*axis; }, to, pace,
      [&t, part, axis](float now) {
        Vec3 value = (t.*part.get)();
        value.*axis = now;
        (t.*part.set)(value);
      });
}

}  // namespace

Tween MoveTo(Transform& t, const Vec3& place, Pace pace) { return VaryPart(t, PLACE, place, pace); }
Tween MoveXTo(Transform& t, float x, Pace pace) { return VaryAxis(t, PLACE, &Vec3::x, x, pace); }
Tween MoveYTo(Transform& t, float y, Pace pace) { return VaryAxis(t, PLACE, &Vec3::y, y, pace); }
Tween MoveLocalTo(Transform& t, const Vec3& place, Pace pace) { return VaryPart(t, LOCAL_PLACE, place, pace); }
Tween MoveLocalXTo(Transform& t, float x, Pace pace) { return VaryAxis(t, LOCAL_PLACE, &Vec3::x, x, pace); }
Tween MoveLocalYTo(Transform& t, float y, Pace pace) { return VaryAxis(t, LOCAL_PLACE, &Vec3::y, y, pace); }

// Sets z to 1, whatever it was before.
Tween ScaleTo(Transform& t, float scale, Pace pace) { return ScaleTo(t, {scale, scale, 1}, pace); }
Tween ScaleTo(Transform& t, const Vec3& scale, Pace pace) { return VaryPart(t, SCALE, scale, pace); }
Tween ScaleXTo(Transform& t, float scale, Pace pace) { return VaryAxis(t, SCALE, &Vec3::x, scale, pace); }
Tween ScaleYTo(Transform& t, float scale, Pace pace) { return VaryAxis(t, SCALE, &Vec3::y, scale, pace); }
Tween PunchScale(Transform& t, float share, double seconds) {
  constexpr float HIGHEST = 0.61f;  // of the course below: out and back, then a little to the other side
  return Vary(&t.object, 0, 1, seconds,
              [&t, share, shown = 1.0f](float done) mutable {
                // The course is 0 at both ends and highest near done = 0.19, at about 0.61. A
                // share of 0.5 thus swells to 1.5 times the size and ends at 1 again.
                const float size = 1 + share / HIGHEST * (1 - done) * (1 - done) * std::sin(2 * PI * done);
                // Going from 1.2 to 1.5 multiplies by 1.25. Over a whole run these factors
                // multiply to 1, which gives the old size back.
                const float by = size / std::exchange(shown, size);  // others may punch it as well
                const Vec3 scale = t.LocalScale();
                t.SetLocalScale({scale.x * by, scale.y * by, scale.z});
              })
      .Ease(EEase::Linear);
}

namespace {

class Turn final : public TweenRun {
 public:
  // The angle to reach, or how far to turn from where it stands.
  Turn(Transform& t, float angle, bool relative, bool local, ETurn way, Pace pace)
      : TweenRun(&t.object, pace), transform(t), angle(angle), relative(relative), local(local), way(way) {}
  double Begin() override {
    from = local ? transform.LocalAngle() : transform.Angle();
    // From 350 to 10 is -340 as said, but 20 by the shortest way. A relative turn takes the angle
    // as it is and ignores the way.
    degrees = relative ? angle : way == ETurn::Shortest ? AngleBetween(from, angle) : angle - from;
    // The direction stays in degrees; the length only serves to turn a speed into a time, so it
    // must not be negative.
    return std::abs(degrees);
  }
  void Write(float share, int rounds) override {
    // rounds is above 0 only with ELoop::Continue, where each finished round adds the whole turn
    // once more.
    const float now = from + degrees * (share + static_cast<float>(rounds));
    local ? transform.SetLocalAngle(now) : transform.SetAngle(now);
  }

 private:
  Transform& transform;
  float angle, from = 0, degrees = 0;
  bool relative, local;
  ETurn way;
};

class Jump final : public TweenRun {
 public:
  Jump(Transform& t, const Vec3& place, float height, int hops, Pace pace)
      : TweenRun(&t.object, pace), transform(t), to(place), height(height), hops(static_cast<float>(hops)) {}
  // The length is that of the straight line, so a speed is measured along it and the height of the
  // hops does not count.
  double Begin() override {
    from = transform.Position();
    return (to - from).Length();
  }
  void Write(float share, int rounds) override {
    // Runs from 0 to 1 within each hop: with 2 hops a share of 0.75 gives 1.5 - 1 = 0.5, the top
    // of the second.
    const float hop = share == 1 ? 1 : share * hops - std::floor(share * hops);
    // The end takes the place itself and leaves nothing to rounding.
    Vec3 place = share == 1 ? to : Lerp(from, to, share);
    // 4 * hop * (1 - hop) is 0 at both ends of a hop and 1 in its middle, so the top lies just
    // height above the line.
    place.y += 4 * height * hop * (1 - hop);
    transform.SetPosition(place + (to - from) * static_cast<float>(rounds));
  }

 private:
  Transform& transform;
  Vec3 from, to;
  float height, hops;
};

class Walk final : public TweenRun {
 public:
  Walk(Transform& t, Waypoints points, EPath kind, bool closed, Pace pace)
      : TweenRun(&t.object, pace), transform(t), points(std::move(points)), kind(kind), closed(closed) {}
  double Begin() override {
    // The path needs the place at the start, so it can't be built in the constructor. Begin runs
    // once for each tween, which is why the points may be moved out.
    path = Path(transform.Position(), std::move(points), kind, closed);
    return path.Length();
  }
  void Write(float share, int rounds) override {
    transform.SetPosition(path.At(share) + (path.At(1) - path.At(0)) * static_cast<float>(rounds));
    // A zero heading leaves the angle alone, as in a walk for which Facing was not called.
    const Vec2 heading = faces ? path.Heading(share, lookAhead) : Vec2();
    if (heading != Vec2()) transform.SetRight(heading);
  }
  // Called by Tween::Facing. The Face of TweenRun does nothing, so Turn and Jump take that order
  // without effect.
  void Face(float share) override {
    faces = true;
    lookAhead = share;
  }
  int WaypointAt(float share) const override { return path.WaypointAt(share); }

 private:
  Transform& transform;
  Waypoints points;
  Path path;
  EPath kind;
  bool closed, faces = false;
  float lookAhead = 0;
};

}  // namespace

Tween TurnTo(Transform& t, float angle, Pace pace, ETurn way) {
  return detail::StartTween(new Turn(t, angle, false, false, way, pace));
}
Tween TurnLocalTo(Transform& t, float angle, Pace pace, ETurn way) {
  return detail::StartTween(new Turn(t, angle, false, true, way, pace));
}
// Works on the local angle. -720 goes twice round backwards.
Tween TurnBy(Transform& t, float degrees, Pace pace) {
  return detail::StartTween(new Turn(t, degrees, true, true, ETurn::AsSaid, pace));
}
Tween ShakeTurn(Transform& t, float degrees, double seconds, float swingsPerSecond) {
  // In radians, for a whole number of swings and at least one: 0.2 s at 10 a second make 2, while
  // 0.03 s would round to none.
  const float turns = 2 * PI * std::max(1.0f, std::round(static_cast<float>(seconds) * swingsPerSecond));
  // One number runs from 0 to 1; each step turns by what the swing has changed, so other turns go on beside it.
  return Vary(&t.object, 0, 1, seconds,
              [&t, degrees, turns, shown = 0.0f](float share) mutable {
                // The factor 1 - share brings the swing to 0 at the end, so all the steps together
                // add up to no turn.
                const float swing = degrees * (1 - share) * std::sin(turns * share);
                t.Turn(swing - std::exchange(shown, swing));
              })
      .Ease(EEase::Linear);
}
// With 0 hops the parabola would stay flat, so the least is one.
Tween JumpTo(Transform& t, const Vec3& place, float height, Pace pace, int hops) {
  return detail::StartTween(new Jump(t, place, height, std::max(hops, 1), pace));
}
Tween MoveAlong(Transform& t, Waypoints points, EPath kind, Pace pace, bool closed) {
  return detail::StartTween(new Walk(t, std::move(points), kind, closed, pace));
}

}  // namespace engine
