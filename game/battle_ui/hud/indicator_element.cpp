#include "game/battle_ui/hud/indicator_element.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

#include "engine/render/camera.h"
#include "engine/time/clock.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "game/core/pool/spawn.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<IndicatorElement> registered;
static const engine::Registered<Laban> registeredCompass;

constexpr Vec2 ABOVE_TARGET{0, 2};
constexpr float SAME_WAY = 240, ANY_WAY = std::numeric_limits<float>::max();  // apart, in units of the canvas

// From the middle of the screen, in parts of its size.
static Vec2 InView(Vec2 point) { return engine::Camera::Main()->WorldToView(point) - Vec2{0.5f, 0.5f}; }

// Where the vehicle is, or was: a wreck is put far away.
static Vec2 Viewer() {
  const auto& vehicle = BattleTargets::Current().Vehicle;
  return vehicle && vehicle->IsAlive() ? vehicle->transform.Position() : engine::Camera::Main()->transform.Position();
}

static void PointAt(Vec2 target, engine::Rect& sign, engine::Transform& pointer, Vec2 margin) {
  if (!sign.Parent() || !engine::Camera::Main()) return;
  const bool isOff = Laban::IsOffCamera(target);
  const Vec2 screen = sign.Parent()->Size(), view = InView(isOff ? target : target + ABOVE_TARGET);
  const Vec2 most = screen / 2 - margin;
  Vec2 place{view.x * screen.x, view.y * screen.y};
  if (isOff) place.x = std::clamp(place.x, -most.x, most.x);
  place.y = std::clamp(place.y, isOff ? -most.y : -screen.y, most.y);  // never lifted out of sight
  sign.SetPosition(place);
  pointer.SetLocalAngle(isOff ? engine::AngleOf((target - Viewer()).Normalized()) - 90 : -180);
}

// --- IndicatorElement

void IndicatorElement::Fields(engine::FieldList& f) {
  f("pointer", pointer)("miniIcon", miniIcon)("arrow", arrow)("icon", icon);
}

void IndicatorElement::SetTargetTracking(GameUnit& unit, engine::Asset<engine::Picture> picture, Vec2 margin) {
  target = unit;
  unit.OnUnitDie.Add(this, &IndicatorElement::GoBack);
  SetTargetTracking(unit.object, picture, margin);
}

void IndicatorElement::SetTargetTracking(engine::Object& place, engine::Asset<engine::Picture> picture, Vec2 margin) {
  targetTransform = place;
  offsetScreen = margin;
  icon->picture = picture;
  icon->UseNativeSize();
  isInitialized = true;
}

void IndicatorElement::OnLateFrame() {
  if (!isInitialized) return;
  if (!targetTransform || (target && target->IsInitialize && !target->IsAlive())) return GoBack();
  if (!engine::Camera::Main()) return;
  const Vec2 margin = (miniIcon->Size() + arrow->Size()) / 2 + offsetScreen;
  engine::Rect& sign = object.Need<engine::Rect>();
  PointAt(targetTransform->transform.Position(), sign, pointer->transform, margin);
  wanted = sign.Position();
  isShown = !IsFartherThanOneWithin(SAME_WAY);
  const bool isFirst = !IsFartherThanOneWithin(ANY_WAY);
  if (isShown && sign.Parent()) StepAside(sign, sign.Parent()->Size() / 2 - margin);
  engine::Group::On(object).alpha = isFirst ? 0.85f : isShown ? 0.5f : 0;
  const float throb = static_cast<float>(std::sin(engine::GameTime() * 6)) * 0.15f;
  transform.SetScale(isUrgent ? 1.35f + throb : isFirst ? 1 : 0.65f);
}

// Of the signs that show, lead to the same kind and have their target off the camera.
bool IndicatorElement::IsFartherThanOneWithin(float reach) const {
  const auto way = [](const IndicatorElement& sign) {
    return (Vec2(sign.targetTransform->transform.Position()) - Viewer()).SquaredLength();
  };
  const auto isOff = [](const IndicatorElement& sign) {
    return sign.targetTransform && Laban::IsOffCamera(sign.targetTransform->transform.Position());
  };
  return isOff(*this) && std::ranges::any_of(object.Parent()->Children(), [&](const engine::Object* child) {
           const auto* other = child->IsActive() ? child->Get<IndicatorElement>() : nullptr;
           return other && other->isShown && other->icon->picture == icon->picture && isOff(*other) &&
                  way(*other) < way(*this) && (other->wanted - wanted).Length() < reach;
         });
}

// To the nearest place beside the older signs, along the screen's edge.
void IndicatorElement::StepAside(engine::Rect& sign, Vec2 most) const {
  std::vector<Vec2> taken;
  for (const engine::Object* other : object.Parent()->Children()) {
    if (other == &object) break;
    const auto* older = other->IsActive() ? other->Get<IndicatorElement>() : nullptr;
    if (older && older->isShown) taken.push_back(other->Need<engine::Rect>().Position());
  }
  const float apart = sign.Width();
  const auto isFree = [&](Vec2 place) {
    return std::ranges::none_of(taken, [&](Vec2 other) { return (place - other).Length() < apart - 0.1f; });
  };
  if (isFree(wanted)) return;
  const bool isAtSide = std::abs(wanted.x) >= most.x;
  float Vec2::*const along = isAtSide ? &Vec2::y : &Vec2::x;
  float Vec2::*const across = isAtSide ? &Vec2::x : &Vec2::y;
  float nearest = std::numeric_limits<float>::max();
  for (const Vec2 other : taken) {
    const float gap = wanted.*across - other.*across;
    const float step = std::sqrt(std::max(apart * apart - gap * gap, 0.0f));
    for (const float end : {other.*along - step, other.*along + step}) {
      Vec2 place = wanted;
      place.*along = end;
      const float way = std::abs(end - wanted.*along);
      if (way >= nearest || std::abs(end) > most.*along || !isFree(place)) continue;
      nearest = way;
      sign.SetPosition(place);
    }
  }
}

void IndicatorElement::GoBack() { Utils::Despawn(object); }

void IndicatorElement::OnDisabled() {
  if (target) target->OnUnitDie.Remove(this, &IndicatorElement::GoBack);
  target = nullptr;
  isInitialized = isUrgent = false;
}

// --- Laban

void Laban::SetTargetTracking(const engine::Vec3& point) {
  targetTransform = nullptr;
  targetVector3 = point;
}

bool Laban::IsOffCamera(Vec2 point) {
  const Vec2 view = InView(point);
  return std::abs(view.x) > 0.5f || std::abs(view.y) > 0.5f;
}

void Laban::OnLateFrame() {
  auto& rect = object.Need<engine::Rect>();
  PointAt(targetTransform ? targetTransform->transform.Position() : targetVector3, rect, transform, rect.Size() / 2);
}

}  // namespace ZD
