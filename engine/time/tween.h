// Changes over time: a call starts one and says what becomes of whom in which time; the rest follows.
//
//   MoveTo(transform, place, 0.5f).Ease(EEase::OutBack).OnComplete([this] { Land(); });
//   MoveTo(transform, place, AtSpeed(5));
//   co_await FadeTo(label, 0, 0.3f).InRealTime();
//
// It starts from the values at its first update, never inside the call, and ends silently with its target. Several may
// run on one target: the newest writes last. A callback that must not outlive its owner names it: {this, [this] {...}}.
#pragma once

#include "engine/core/math.h"
#include "engine/time/path.h"
#include "engine/time/tween_run.h"

namespace engine {

class Object;
class Transform;

inline constexpr int FOREVER = -1;

// A running tween. One that has ended takes every order and does nothing.
class Tween {
 public:
  Tween() = default;
  explicit Tween(TweenRun& run) : run(run) {}

  // How it runs. Said in the statement that starts it. The ease is OutQuad unless another is named.
  Tween& Ease(const Curve& curve);
  Tween& Delay(double seconds);
  Tween& Loop(int times, ELoop kind = ELoop::Restart);  // FOREVER or below 0: until it is killed
  Tween& InRealTime();
  Tween& Facing(float lookAhead = 0);    // along a path, turning the right (+x) axis; looks that share of it ahead
  Tween& OnStart(Callback<> run);        // after the delay
  Tween& OnStep(Callback<> run);         // after each change
  Tween& OnWaypoint(Callback<int> run);  // of a path, its start being 0
  Tween& OnComplete(Callback<> run);     // never after a kill

  bool IsDone() const;
  void Kill();      // stops where it is
  void Complete();  // jumps to the end and completes
  void Pause();
  void Resume();
  bool IsPaused() const;
  void SetRate(double rate);  // 2 runs twice as fast

 private:
  Ref<TweenRun> run;
};

// The target of a transform's tweens is its object, that of a component's values the component.
void KillTweens(const Referable& target);
void PauseTweens(const Referable& target);
void ResumeTweens(const Referable& target);
bool HasTweens(const Referable& target);

// --- Objects

Tween MoveTo(Transform& transform, const Vec3& place, Pace pace);
Tween MoveXTo(Transform& transform, float x, Pace pace);
Tween MoveYTo(Transform& transform, float y, Pace pace);
Tween MoveLocalTo(Transform& transform, const Vec3& place, Pace pace);
Tween MoveLocalXTo(Transform& transform, float x, Pace pace);
Tween MoveLocalYTo(Transform& transform, float y, Pace pace);
// A hop, or several, each as high as the parabola over its ground line says. The ease shapes the progress.
Tween JumpTo(Transform& transform, const Vec3& place, float height, Pace pace, int hops = 1);
// Starts where the object stands. Path(transform.Position(), points, kind).Length() tells how far it is.
Tween MoveAlong(Transform& transform, Waypoints points, EPath kind, Pace pace, bool closed = false);

// Turns go the way that the numbers say, also several times round.
enum class ETurn { AsSaid, Shortest };
Tween TurnTo(Transform& transform, float angle, Pace pace, ETurn turn = ETurn::AsSaid);
Tween TurnLocalTo(Transform& transform, float angle, Pace pace, ETurn turn = ETurn::AsSaid);
Tween TurnBy(Transform& transform, float degrees, Pace pace);
// Swings to both sides, ever less.
Tween ShakeTurn(Transform& transform, float degrees, double seconds, float swingsPerSecond = 10);

Tween ScaleTo(Transform& transform, float scale, Pace pace);
Tween ScaleTo(Transform& transform, const Vec3& scale, Pace pace);
// Swells by a share of its size and springs back: for what was hit, won or pressed. Several add up, and each leaves
// the size as it was. To end a punch or shake early complete it: a killed one stops half-way, as all do.
Tween PunchScale(Transform& transform, float share, double seconds);
Tween ScaleXTo(Transform& transform, float scale, Pace pace);
Tween ScaleYTo(Transform& transform, float scale, Pace pace);

// --- Any value

namespace detail {

template <class T>
struct Parameter : Parameter<decltype(&T::operator())> {};
template <class C, class R, class P>
struct Parameter<R (C::*)(P) const> {
  using Type = std::remove_cvref_t<P>;
};
template <class C, class R, class P>
struct Parameter<R (C::*)(P)> : Parameter<R (C::*)(P) const> {};

template <class T>
T Between(const T& from, const T& to, float share) {
  return share == 1 ? to : Lerp(from, to, share);
}
inline int Between(int from, int to, float share) {
  return static_cast<int>(std::nearbyint(from + (static_cast<double>(to) - from) * share));
}
inline double Distance(double a, double b) { return std::abs(b - a); }
inline double Distance(const Vec3& a, const Vec3& b) { return (b - a).Length(); }
inline double Distance(const Color& a, const Color& b) {
  return std::max(Vec3(b.r - a.r, b.g - a.g, b.b - a.b).Length(), std::abs(b.a - a.a));
}

template <class T, class From, class Set>
class ValueRun final : public TweenRun {
 public:
  ValueRun(const Referable* target, From source, const T& to, Pace pace, Set set)
      : TweenRun(target, pace), source(std::move(source)), set(std::move(set)), to(to) {}
  double Begin() override {
    if constexpr (std::invocable<From>)
      from = source();
    else
      from = source;
    return Distance(from, to);
  }
  void Write(float share, int rounds) override { set(Between(from, to, share + static_cast<float>(rounds))); }

 private:
  From source;
  Set set;
  T from{}, to;
};

Tween StartTween(TweenRun* run);

}  // namespace detail

// Gives a setter every value on the way: a number, a vector, a colour. `from` may be a function that reads the value
// when the tween starts.
//   Vary(this, 0, coins, 1, [this](int shown) { label.SetText(NumberText(shown)); });
template <class From, class Set, class T = typename detail::Parameter<Set>::Type>
Tween Vary(const Referable* target, From from, std::type_identity_t<T> to, Pace pace, Set set) {
  return detail::StartTween(new detail::ValueRun<T, From, Set>(target, std::move(from), to, pace, std::move(set)));
}

// --- What is seen: sprites, texts, widgets

template <class T>
concept HasColor = requires(T& thing) { thing.color.a; };

template <HasColor T>
Tween ColorTo(T& thing, const Color& color, Pace pace) {
  return Vary(
      &thing, [t = &thing] { return t->color; }, color, pace, [t = &thing](const Color& c) { t->color = c; });
}
template <class T>
Tween FadeTo(T& thing, float alpha, Pace pace) {
  auto shown = [t = &thing]() -> float& {
    if constexpr (HasColor<T>)
      return t->color.a;
    else
      return t->alpha;
  };
  return Vary(&thing, shown, alpha, pace, [shown](float a) { shown() = a; });
}
template <class T>
Tween FillTo(T& image, float fill, Pace pace) {
  return Vary(
      &image, [i = &image] { return i->fill; }, fill, pace, [i = &image](float f) { i->fill = f; });
}
template <class T>
Tween SizeTo(T& thing, Vec2 size, Pace pace) {
  return Vary(
      &thing, [t = &thing] { return t->Size(); }, size, pace, [t = &thing](Vec2 s) { t->SetSize(s); });
}
// A widget's rectangle in its parent.
template <class Rect>
  requires requires(Rect& rect) { rect.GetAnchors(); }
Tween MoveTo(Rect& rect, Vec2 position, Pace pace) {
  return Vary(
      &rect, [r = &rect] { return r->Position(); }, position, pace, [r = &rect](Vec2 p) { r->SetPosition(p); });
}

}  // namespace engine
