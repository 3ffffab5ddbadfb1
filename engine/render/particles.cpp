#include "engine/render/particles.h"

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"
#include "engine/render/chance.h"
#include "engine/render/painter.h"
#include "engine/time/clock.h"

namespace engine {

static const Registered<ParticleSystem> registered;

namespace {

constexpr int MOST = 10'000;  // of one system: a wrong number in content must not fill the memory

float Pick(const Range& range) { return range.least == range.most ? range.least : LookChance(range.least, range.most); }

template <class T>
T At(const OverLife<T>& keys, float life, const T& none) {
  if (keys.empty()) return none;
  auto next = std::find_if(keys.begin(), keys.end(), [&](const LifeKey<T>& key) { return key.at > life; });
  if (next == keys.begin()) return next->value;
  if (next == keys.end()) return keys.back().value;
  auto last = next - 1;
  return Lerp(last->value, next->value, (life - last->at) / (next->at - last->at));
}

}  // namespace

void FieldFormat<Range>::Read(Range& value, const Data& from, FieldReader& reader) {
  Vec2 both;
  if (from.IsList()) {
    ReadValue(both, from, reader);
    value = {both.x, both.y};
  } else {
    ReadValue(both.x, from, reader);
    value = both.x;
  }
}
Data FieldFormat<Range>::Write(const Range& value) {
  return value.least == value.most ? WriteValue(value.least) : WriteValue(Vec2{value.least, value.most});
}
Data FieldFormat<Range>::Schema(Data&) { return Data::Members{{"type", Data::List{"number", "array"}}}; }

template <class Run>
void ParticleSystem::WithAllBelow(const Run& run) {
  std::vector<ParticleSystem*> systems;
  object.Collect(systems);
  for (ParticleSystem* system : systems) run(*system);
}

void ParticleSystem::Play() {
  WithAllBelow([](ParticleSystem& system) {
    if (!system.sending || !system.loop) system.Begin();
  });
}
void ParticleSystem::Stop() {
  WithAllBelow([](ParticleSystem& system) { system.sending = false; });
}
void ParticleSystem::Clear() {
  WithAllBelow([](ParticleSystem& system) { system.particles.clear(); });
}

bool ParticleSystem::IsPlaying() const { return HasLiving(object); }
bool ParticleSystem::HasLiving(const Object& object) {
  if (auto* system = object.Get<ParticleSystem>(); system && system->IsAlive()) return true;
  return std::any_of(object.Children().begin(), object.Children().end(),
                     [](Object* child) { return HasLiving(*child); });
}

void ParticleSystem::OnEnabled() {
  inInterface = IsInInterface(object);
  if (playAtOnce) Begin();
}
void ParticleSystem::OnDisabled() {
  particles.clear();
  sending = unreported = false;
}

void ParticleSystem::Begin() {
  sending = unreported = true;
  time = -Pick(startDelay);
  due = 0;
  constexpr float STEP = 0.05f, LONGEST_WARMING = 60;
  if (warm && loop)
    for (float passed = 0; passed < std::min(duration, LONGEST_WARMING); passed += STEP) Advance(STEP);
}

void ParticleSystem::OnFrame() {
  if (IsAlive()) Advance(realTime || inInterface ? RealDeltaTime() : DeltaTime());
  if (!unreported || IsAlive() || IsPlaying()) return;  // most often it is alive itself
  unreported = false;
  Stopped.Raise();
}

void ParticleSystem::Advance(float seconds) {
  Move(seconds);
  if (sending) Send(seconds);
}

void ParticleSystem::Move(float seconds) {
  std::erase_if(particles, [seconds](Particle& particle) { return (particle.age += seconds) >= particle.lifetime; });
  float kept = std::exp(-drag * seconds);
  for (Particle& particle : particles) {
    particle.velocity = (particle.velocity + force * seconds) * kept;
    particle.at += (particle.velocity * At(speedOverLife, particle.age / particle.lifetime, 1.0f) + wind) * seconds;
    particle.angle += particle.spin * seconds;
  }
}

void ParticleSystem::Send(float seconds) {
  float from = time;
  time += seconds;
  due = std::min(due + rate * std::max(0.0f, std::min(time, duration) - std::max(from, 0.0f)), float(MOST));
  Emit(int(due));
  due -= std::floor(due);
  for (const Burst& burst : bursts)
    if (burst.time >= from && burst.time < time) Emit(burst.count);
  if (time < duration) return;
  sending = loop;
  time = 0;
}

void ParticleSystem::Emit(int count) {
  count = std::min(count, MOST - int(particles.size()));
  if (count <= 0) return;
  unreported = true;
  Affine toWorld;
  float scale = 1, turn = 0;
  if (StaysInWorld()) {
    toWorld = Affine::Of(transform);
    toWorld.origin = DrawnPosition(transform);
    scale = std::sqrt(std::abs(toWorld.Determinant()));
    turn = transform.Angle();
  }
  for (count = std::min(count, maximum - int(particles.size())); count > 0; --count) {
    Vec2 place, way = Direction(90 + LookChance(-spread, spread) / 2);
    if (emitter == EEmitter::Box) place = {LookChance(-0.5f, 0.5f), LookChance(-0.5f, 0.5f)};
    if (emitter == EEmitter::Circle || emitter == EEmitter::Ring) {
      way = Direction(LookChance(0, 360));
      place = way * (emitter == EEmitter::Ring ? 0.5f : std::sqrt(LookChance(0, 0.25f)));
    }
    place = {place.x * area.x, place.y * area.y};
    Vec2 velocity = way * Pick(speed);
    particles.push_back({toWorld(place), toWorld.right * velocity.x + toWorld.up * velocity.y, turn + Pick(angle),
                         Pick(spin), Pick(size) * scale, Pick(alpha), 0, std::max(Pick(lifetime), 0.001f),
                         pictures.size() < 2 ? 0 : int(LookChance(0, float(pictures.size()) - 0.001f))});
  }
}

void ParticleSystem::Draw(Painter& painter) {
  if (StaysInWorld()) painter.UseWorld();
  painter.SetGlow(glow);
  for (const Particle& particle : particles) {
    float life = particle.age / particle.lifetime;
    Color shade = color * At(colorOverLife, life, Color());
    const Picture* picture =
        pictures.empty() ? nullptr : Picture::Shown(pictures[size_t(particle.picture) % pictures.size()]);
    Vec2 shape = picture ? picture->Size() : Vec2{1, 1};
    Vec2 half = shape * (particle.size * At(sizeOverLife, life, 1.0f) / 2 / std::max(shape.x, shape.y));
    Vec2 up = alongWay ? particle.velocity.Normalized() : Direction(particle.angle + 90);
    Vec2 right = Vec2{up.y, -up.x} * half.x;
    up *= half.y;
    painter.DrawQuad(
        picture,
        {particle.at - right - up, particle.at + right - up, particle.at + right + up, particle.at - right + up},
        shade.WithAlpha(shade.a * particle.alpha));
  }
}

void ParticleSystem::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("pictures", pictures)("glow", glow)("duration", duration)("loop", loop)("warm", warm)("playAtOnce", playAtOnce);
  f("startDelay", startDelay)("rate", rate)("bursts", bursts)("maximum", maximum);
  f("emitter", emitter)("area", area)("spread", spread)("inWorld", inWorld)("realTime", realTime);
  f("lifetime", lifetime)("speed", speed)("size", size)("angle", angle)("spin", spin)("alpha", alpha);
  f("wind", wind)("force", force)("drag", drag)("alongWay", alongWay);
  f("sizeOverLife", sizeOverLife)("speedOverLife", speedOverLife)("colorOverLife", colorOverLife);
  f("Stopped", Stopped);
  f("Play", &ParticleSystem::Play)("Stop", &ParticleSystem::Stop)("Emit", &ParticleSystem::Emit);
}

}  // namespace engine
