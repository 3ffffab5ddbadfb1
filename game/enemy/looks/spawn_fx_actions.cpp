/*
 * Spawns effects, debris and remains for a unit's events, placed by a parent or reference object
 * and then scaled. Most actions let go of what they spawn at once. FXObjectDie is different: it
 * can prepare a hidden copy at the start, keep it and switch it on in Show.
 * FXGameObjectMovingAction also steers its effect along a path and despawns it at the end.
 */
#include "game/enemy/looks/spawn_fx_actions.h"

#include "engine/core/world.h"
#include "engine/render/sorting.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/units/looks/sorting_order.h"

namespace ZD {

using engine::Object;
using engine::Vec3;

static const engine::Registered<AnimationFXAction> registeredAnimation;
static const engine::Registered<CommonFXBullet> registeredBullet;
static const engine::Registered<FXGameObjectAction> registeredLoose;
static const engine::Registered<FXChildOfObject> registeredChild;
static const engine::Registered<FXDeadBody> registeredBody;
static const engine::Registered<FXObjectDieAction> registeredDieAction;
static const engine::Registered<FXObjectDie> registeredDie;
static const engine::Registered<FXGameObjectMovingAction> registeredMoving;

static void SortByHeight(const Object& effect) {
  // Effects without such a controller keep the order of their template.
  if (auto* controller = effect.Get<SortingOrderController>()) controller->SetEnabled(true);
}

void AnimationFXAction::Fields(engine::FieldList& f) {
  f.Required("EffectPrefab", EffectPrefab);
  f("Play", &AnimationFXAction::Play);
}

void AnimationFXAction::Play() { Utils::Spawn(*EffectPrefab, transform.Position()); }

void CommonFXBullet::Fields(engine::FieldList& f) {
  f("EffectPrefab", EffectPrefab)("Scale", Scale)("audioClip", audioClip);
  f("PlayAnimationFX", &CommonFXBullet::PlayAnimationFX)("PlaySoundFX", &CommonFXBullet::PlaySoundFX);
}

void CommonFXBullet::PlayAnimationFX() {
  if (EffectPrefab) Utils::Spawn(*EffectPrefab, transform.Position()).transform.SetScale(Scale);
}

// --- Several

void FXGameObjectAction::Fields(engine::FieldList& f) {
  f("Parent", Parent)("UseParentRotation", UseParentRotation)("Positions", Positions)("EffectPrefab", EffectPrefab);
  f("Scale", Scale)("UseSortingOrderController", UseSortingOrderController)("Play", &FXGameObjectAction::Play);
}

void FXGameObjectAction::Play() {
  Object& around = Parent ? *Parent : object;
  // With UseSortingOrderController the angle comes from the action's own object, not from Parent.
  // If Parent stands at 90 and this object at 0, the effects get 0 with it and 90 without.
  const float angle = UseParentRotation ? (UseSortingOrderController ? object : around).transform.Angle() : 0;
  for (const Vec3& position : Positions)
    for (const auto& original : EffectPrefab) {
      // The place is worked out once. Only effects that hang in the parent follow it afterwards;
      // the others stay where they appeared.
      Object& effect =
          Utils::Spawn(*original, around.transform.ToWorld(position), angle, HangsThemIn() ? &around : nullptr);
      effect.transform.SetScale(Scale);
      if (UseSortingOrderController) SortByHeight(effect);
    }
}

// --- Remains

void RemainsAction::Fields(engine::FieldList& f) {
  f("FxPrefab", FxPrefab)("RefTransform", RefTransform)("UseRefTransformRotation", UseRefTransformRotation);
  f("Position", Position)("Scale", Scale)("UseSortingOrderController", UseSortingOrderController);
}

void RemainsAction::Leave() const {
  if (!FxPrefab) return;
  // The reference gives the place alone; the angle below is that of the action's own object.
  const Vec3 place = (RefTransform ? *RefTransform : object).transform.ToWorld(Position);
  Object& remains = Utils::Spawn(*FxPrefab, place, UseRefTransformRotation ? transform.Angle() : 0);
  remains.transform.SetScale(Scale);
  if (UseSortingOrderController) SortByHeight(remains);
}

void FXDeadBody::Fields(engine::FieldList& f) {
  RemainsAction::Fields(f);
  f("Show", &FXDeadBody::Show);
}

void FXObjectDieAction::Fields(engine::FieldList& f) {
  RemainsAction::Fields(f);
  f("Play", &FXObjectDieAction::Play);
}

void FXObjectDie::Fields(engine::FieldList& f) {
  RemainsAction::Fields(f);
  f("Rotation", Rotation)("Instanced", Instanced)("Load", &FXObjectDie::Load)("Show", &FXObjectDie::Show);
}

void FXObjectDie::OnStarted() {
  // Remains that an earlier Load or Show has made are left alone, since switching them off here
  // would hide what is already seen.
  if (!Instanced || !FxPrefab || fx) return;
  Load();
  fx->SetActive(false);
}

void FXObjectDie::Load() {
  const Vec3 place = RefTransform ? RefTransform->transform.ToWorld(Position) : Position;
  // Both ways hang the remains beside the object, in its parent, so they do not go when the object
  // alone is switched off. The copy is given no place here, which is why the lines below set it
  // for both.
  fx = Instanced ? object.world.Copy(*FxPrefab, object.Parent()) : Utils::Spawn(*FxPrefab, place, 0, object.Parent());
  fx->transform.SetPosition(place);
  fx->transform.SetAngle(UseRefTransformRotation ? transform.Angle() : Rotation);
  fx->transform.SetScale(Scale);
}

void FXObjectDie::Show() {
  if (!FxPrefab) return;
  // A prepared copy is shown again and again where Load put it, even if the reference has moved
  // since. From the pool, each call brings new remains. A copy that is gone is made anew.
  if (!Instanced || !fx) Load();
  fx->SetActive(true);
  if (!UseSortingOrderController || !fx->Get<SortingOrderController>()) return;
  SortByHeight(*fx);
  // This comes after the controller is switched on, so the remains take the object's present place
  // in the drawing order. It needs a controller on both of them.
  if (Get<SortingOrderController>() && SortingOf(object) && SortingOf(*fx)) *SortingOf(*fx) = *SortingOf(object);
}

// --- Flying off

void FXGameObjectMovingAction::Fields(engine::FieldList& f) {
  f.Required("EffectPrefab", EffectPrefab);
  f("Parent", Parent)("UseParentRotation", UseParentRotation)("Scale", Scale)("flyDuration", flyDuration);
  f("flySpeed", flySpeed)("movePath", movePath)("deadPath", deadPath)("Play", &FXGameObjectMovingAction::Play);
}

void FXGameObjectMovingAction::Play() {
  const engine::Transform& from = (Parent ? *Parent : object).transform;
  Object& effect = Utils::Spawn(*EffectPrefab, from.Position(), UseParentRotation ? from.Angle() : 0);
  effect.transform.SetScale(Scale);
  Bullet* bullet = effect.Get<Bullet>();
  // An effect that is no bullet stays where it was spawned, and this action does not end it.
  if (!bullet) return;
  // Without a path the way is one point straight to the right: 2 seconds at a speed of 3 make 6.
  // An empty deadPath falls back to this too.
  std::vector<Vec3> path = movePath && !deadPath.empty() ? deadPath : std::vector<Vec3>{{flyDuration * flySpeed, 0}};
  // The points turn with the parent even if UseParentRotation is false, as that concerns only the
  // effect's own angle. At 90 degrees the point (6, 0) becomes (0, 6) from the parent. They are
  // fixed now, so a parent that moves on does not drag the path along.
  for (Vec3& point : path) point = from.Position() + Vec3(engine::Rotated(point, from.Angle()));
  // The tween moves the bullet and its end despawns it, so flyDuration is also how long it is
  // seen.
  engine::MoveAlong(effect.transform, path, engine::EPath::CatmullRom, flyDuration)
      .Ease(engine::EEase::Linear)
      .OnComplete({bullet, [bullet] { bullet->Despawn(); }});
}

}  // namespace ZD
