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

// A value from birth (0) to death (1), straight between its keys: [[0, 1], [0.7, 1], [1, 0]]. Empty: none.
template <class T>
struct OverLife {
  struct Key {
    float at;
    T value;
  };
  std::vector<Key> keys;
  T At(float life, const T& none) const;
};

// Where particles begin, and the way they go.
enum class EEmitter {
  Point,   // in all directions within `spread`
  Circle,  // inside it, outward
  Ring,    // on its edge, outward
  Box      // inside it, along +y
};

struct Burst {
  float time = 0;
  int count = 10;
  void Fields(FieldList& f) { f("time", time)("count", count); }
};

class ParticleSystem : public Drawable {
 public:
  Asset<Picture> picture;
  bool glow = false;

  float duration = 1;  // of one round of sending out
  bool loop = false;
  bool playAtOnce = true;  // at each activation
  Range startDelay;
  float rate = 10;  // particles a second
  std::vector<Burst> bursts;
  int maximum = 200;

  EEmitter emitter = EEmitter::Point;
  Vec2 area{1, 1};     // of circle, ring or box
  float spread = 360;  // degrees around +y
  bool inWorld = true;   // else living particles move with the object
  bool realTime = false; // runs while the game stands still

  Range lifetime = 1, speed = 1, size = 0.3f, angle, spin;  // seconds, units a second, units, degrees, degrees a second
  Range alpha = 1;
  Vec2 velocity, force;  // added all the time: a wind, a fall
  float drag = 0;        // share of the speed lost in a second
  OverLife<float> sizeOverLife, speedOverLife;
  OverLife<Color> colorOverLife;
  bool alongWay = false;  // the picture's top points where it flies

  // With all systems below. Stopping lets the living ones end, clearing takes them away.
  void Play();
  void Stop();
  void Clear();
  void SetPaused(bool on);
  bool IsPlaying() const;  // sends out, or particles live
  Event<> Stopped;         // the last particle is gone

  struct Particle {
    Vec2 at, velocity;
    float angle, spin, size, alpha;
    float age, lifetime;
  };
  // Living ones, to be read and moved; one whose age exceeds its lifetime is gone at the next frame.
  std::vector<Particle>& Particles() { return particles; }

  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame() override;
  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;

 private:
  std::vector<Particle> particles;
};

}  // namespace engine
