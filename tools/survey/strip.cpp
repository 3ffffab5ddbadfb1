#include "tools/survey/strip.h"

#include <algorithm>
#include <numeric>

#include "engine/bullets/bullet.h"
#include "engine/core/world.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace survey {

namespace {

constexpr int SEAM = 4;

struct Pace {
  int framesAShot;
  size_t shown;
};
constexpr Pace PACES[] = {{240, 6}, {120, 6}, {64, 8}};  // by EStrip

bool IsFighter(const engine::Object& object) {
  if (object.Get<engine::BulletBase>() || object.Get<ZD::BaseTank>()) return true;
  const auto* unit = object.Get<ZD::GameUnit>();
  return unit && ZD::IsFoe(*unit);
}

// Takes all else out of the next picture.
class Bareness {
 public:
  explicit Bareness(const engine::World& world) {
    for (engine::Object* root : world.Roots()) Hide(*root);
  }
  ~Bareness() {
    for (const auto& [object, drawable] : hidden) object->drawable = drawable;
  }
  size_t shown = 0;

 private:
  void Hide(engine::Object& object) {
    if (!object.IsActive()) return;
    if (IsFighter(object)) {
      ++shown;
      return;
    }
    if (object.drawable) hidden.emplace_back(&object, std::exchange(object.drawable, nullptr));
    for (engine::Object* child : object.Children()) Hide(*child);
  }
  std::vector<std::pair<engine::Object*, engine::Drawable*>> hidden;
};

}  // namespace

Strip::Strip(EStrip kind) : kind(kind) {
  if (kind != EStrip::Dots) window.emplace(engine::WindowSettings{"survey", 360, 640, true});
}

void Strip::Watch(engine::World& world) {
  ++frames;
  if (kind == EStrip::Dots && frames % Dots::FRAMES_A_LOOK == 0) dots.Look();
  if (frames % PACES[static_cast<int>(kind)].framesAShot == 0) shots.push_back(Take(world));
}

Strip::Shot Strip::Take(engine::World& world) {
  if (kind == EStrip::Dots) return {dots.Draw(), dots.Count()};
  std::optional<Bareness> bareness;
  if (kind == EStrip::Bare) bareness.emplace(world);
  window->Draw(world);
  return {window->Screenshot(), bareness ? bareness->shown : 0};
}

// Spread over the whole battle, or all in a row.
std::vector<const Strip::Shot*> Strip::Chosen() const {
  const size_t taken = shots.size(), shown = std::min(taken, PACES[static_cast<int>(kind)].shown);
  size_t best = 0, most = 0;
  const bool isWhole = kind == EStrip::Whole;
  for (size_t first = 0; !isWhole && first + shown <= taken; ++first) {
    size_t bodies = 0;
    for (size_t i = 0; i < shown; ++i) bodies += shots[first + i].bodies;
    if (bodies > most) best = first, most = bodies;
  }
  std::vector<const Shot*> chosen;
  for (size_t i = 0; i < shown; ++i) chosen.push_back(&shots[isWhole ? (2 * i + 1) * taken / (2 * shown) : best + i]);
  return chosen;
}

void Strip::Save(const std::string& file) const {
  const std::vector<const Shot*> chosen = Chosen();
  if (chosen.empty()) return;
  const int shown = static_cast<int>(chosen.size()), width = chosen[0]->pixels.width;
  engine::Pixels strip(shown * (width + SEAM) - SEAM, chosen[0]->pixels.height);
  std::ranges::fill(strip.colors, 0xff000000);
  for (int i = 0; i < shown; ++i) {
    const engine::Pixels& shot = chosen[i]->pixels;
    for (int y = 0; y < shot.height; ++y)
      std::copy_n(&shot.colors[size_t(y) * width], width, &strip.At(i * (width + SEAM), y));
  }
  engine::SavePng(strip, file);
}

}  // namespace survey
