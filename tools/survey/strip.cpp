#include "tools/survey/strip.h"

#include <algorithm>
#include <span>

#include "engine/bullets/bullet.h"
#include "engine/core/by_enum.h"
#include "engine/core/world.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"
#include "tools/survey/meter.h"

namespace survey {

namespace {

constexpr int SEAM = 4;

struct Pace {
  int framesAShot;
  size_t shown;
};
constexpr engine::ByEnum<EStrip, Pace> PACES({{240, 6}, {120, 6}, {64, 10}, {60, 0}});
constexpr int A_ROW = 10;  // when all are shown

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
  const int width = kind == EStrip::Boss ? 198 : 360;
  if (kind != EStrip::Dots) window.emplace(engine::WindowSettings{"survey", width, width * 16 / 9, true});
}

void Strip::Watch(engine::World& world) {
  ++frames;
  if (kind == EStrip::Dots && frames % Dots::FRAMES_A_LOOK == 0) dots.Look();
  if (frames % PACES[kind].framesAShot != 0) return;
  if (kind != EStrip::Boss || !shots.empty() || IsBossFight()) shots.push_back(Take(world));
}

Strip::Shot Strip::Take(engine::World& world) {
  if (kind == EStrip::Dots) return {dots.Draw(), dots.Count()};
  std::optional<Bareness> bareness;
  if (kind == EStrip::Bare) bareness.emplace(world);
  window->Draw(world);
  return {window->Screenshot(), bareness ? bareness->shown : 0};
}

// Spread evenly, or the fullest stretch; of dots the fullest moment of each part.
std::vector<const Strip::Shot*> Strip::Chosen() const {
  const size_t taken = shots.size();
  const size_t shown = kind == EStrip::Boss ? taken : std::min(taken, PACES[kind].shown);
  std::vector<const Shot*> chosen;
  if (kind == EStrip::Bare) {
    size_t best = 0, most = 0;
    for (size_t first = 0; first + shown <= taken; ++first) {
      size_t bodies = 0;
      for (size_t i = 0; i < shown; ++i) bodies += shots[first + i].bodies;
      if (bodies > most) best = first, most = bodies;
    }
    for (size_t i = 0; i < shown; ++i) chosen.push_back(&shots[best + i]);
    return chosen;
  }
  for (size_t i = 0; i < shown; ++i) {
    const auto part = std::span(shots).subspan(i * taken / shown, (i + 1) * taken / shown - i * taken / shown);
    chosen.push_back(kind == EStrip::Dots ? &*std::ranges::max_element(part, {}, &Shot::bodies)
                                          : &part[part.size() / 2]);
  }
  return chosen;
}

void Strip::Save(const std::string& file) const {
  const std::vector<const Shot*> chosen = Chosen();
  if (chosen.empty()) return;
  const int shown = static_cast<int>(chosen.size()), columns = std::min(shown, A_ROW);
  const int width = chosen[0]->pixels.width, height = chosen[0]->pixels.height;
  engine::Pixels strip(columns * (width + SEAM) - SEAM, (shown + columns - 1) / columns * (height + SEAM) - SEAM);
  std::ranges::fill(strip.colors, 0xff000000);
  for (int i = 0; i < shown; ++i) {
    const int left = i % columns * (width + SEAM), top = i / columns * (height + SEAM);
    for (int y = 0; y < height; ++y)
      std::copy_n(&chosen[i]->pixels.colors[size_t(y) * width], width, &strip.At(left, top + y));
  }
  engine::SavePng(strip, file);
}

}  // namespace survey
