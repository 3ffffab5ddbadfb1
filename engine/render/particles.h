// Many small short-lived pictures: smoke, sparks, dust, snow. All settings are content; code may change them while
// the system runs.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/event.h"
#include "engine/render/drawable.h"
#include "engine/render/picture.h"

namespace engine {

// Drawn evenly for each particle. In content a number, or [least, most].
struct Range {
  float least = 0, most = 0;
  Range() = default;
  Range(float value) : least(value), most(value) {}
  Range(float least, float most) : least(least), most(most) {}
};

template <>
struct FieldFormat<Range> {
  static void Read(Range& value, const Data& from, FieldReader& reader);
  static Data Write(const Range& value);
  static Data Schema(Data& definitions);
};

// A value from birth (0) to death (1), straight between its keys: [[0, 1], [0.7, 1], [1, 0]].
template <class T>
struct LifeKey {
  float at = 0;
  T value;
};
template <class T>
using OverLife = std::vector<LifeKey<T>>;

template <class T>
struct FieldFormat<LifeKey<T>> {
  static void Read(LifeKey<T>& key, const Data& from, FieldReader& reader) {
    if (from.AsList().size() != 2) return reader.Complain("expected [time from 0 to 1, value]");
    ReadValue(key.at, from.AsList()[0], reader);
    ReadValue(key.value, from.AsList()[1], reader);
  }
  static Data Write(const LifeKey<T>& key) { return Data::List{WriteValue(key.at), WriteValue(key.value)}; }
  static Data Schema(Data&) { return Data::Members{{"type", "array"}}; }
};

enum class EEmitter {
  Point,
  Circle,  // anywhere in it, outward
  Ring,    // on its edge, outward
  Box      // anywhere in it
};

struct Burst {
  float time = 0;
  int count = 10;
  void Fields(FieldList& f) { f("time", time)("count", count); }
};

class ParticleSystem : public Drawable {
 public:
  std::vector<Asset<Picture>> pictures;  // each particle takes one; none are plain squares
  bool glow = false;

  float duration = 1;  // of one round of sending out
  bool loop = false;
  bool warm = false;       // a loop that begins as if it had run for a round: snow that falls already
  bool playAtOnce = true;  // at each activation
  Range startDelay;
  float rate = 0;  // particles a second
  std::vector<Burst> bursts;
  int maximum = 200;

  EEmitter emitter = EEmitter::Point;
  Vec2 area{1, 1};        // width and height of circle, ring or box
  float spread = 360;     // of a point or box: they fly within so many degrees around +y
  bool inWorld = true;    // else living particles move with the object, as they always do in the interface
  bool realTime = false;  // runs while the game stands still, as it always does in the interface

  Range lifetime = 1, speed = 1;  // seconds, units a second
  Range size = 0.3f;              // of the picture's longer side
  Range angle, spin;              // degrees, degrees a second
  Range alpha = 1;
  Vec2 wind, force;  // moves all of them; makes them faster and faster
  float drag = 0;    // how fast they lose their speed: at 1 about two thirds in a second
  OverLife<float> sizeOverLife, speedOverLife;
  OverLife<Color> colorOverLife;
  bool alongWay = false;  // the picture's top points where it flies

  // With all systems below. A round that runs begins anew; stopping lets the living ones end, clearing takes them away.
  void Play();
  void Stop();
  void Clear();
  void Emit(int count);    // now, whatever the round says
  bool IsPlaying() const;  // sends out, or particles live
  Event<> Stopped;         // the last particle of all is gone: whoever played it may take the object back

  struct Particle {
    Vec2 at, velocity;
    float angle, spin, size, alpha;
    float age, lifetime;
    int picture;
  };
  // Living ones, the oldest first, to be read and moved; one whose age exceeds its lifetime goes with the next frame.
  std::vector<Particle>& Particles() { return particles; }

  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame() override;
  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;

 private:
  template <class Run>
  void WithAllBelow(const Run& run);
  void Begin();
  void Advance(float seconds);
  void Move(float seconds);
  void Send(float seconds);
  bool StaysInWorld() const { return inWorld && !inInterface; }
  bool IsAlive() const { return sending || !particles.empty(); }
  static bool HasLiving(const Object& object);

  std::vector<Particle> particles;
  float time = 0;  // in the round; below 0 it has not begun
  float due = 0;   // parts of particles that the rate owes
  bool sending = false, inInterface = false;
  bool unreported = false;  // Stopped has yet to be raised
};

}  // namespace engine
