/*
 * Runs the fuse of a shell that has landed: CountDown waits, optionally warns and bursts, and then
 * despawns it. Nothing here starts CountDown, so whoever lands the shell has to run it.
 */
#include "game/enemy/bullets/explosives/fused_bullet.h"

#include "engine/anim/animator.h"

namespace ZD {

void FusedBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("timeTriggerRocket", timeTriggerRocket)("useExplode", useExplode)("AlertTime", AlertTime);
  f("DamageRadius", DamageRadius)("Layers", Layers)("AnimBullet", AnimBullet)("AnimAlert", AnimAlert);
  f("AlertGameObj", AlertGameObj)("DestroyedMarkPrefab", DestroyedMarkPrefab)("OnExplode", OnExplode);
}

engine::Routine FusedBullet::CountDown() {
  if (useExplode) {
    ShowAlert(true);
    ShowStatus(1);
  }
  co_await engine::Seconds(timeTriggerRocket);
  // With a fuse of 3 and an AlertTime of 1 the burst comes after 4 seconds; without useExplode the
  // shell simply ends after 3.
  if (useExplode) {
    ShowStatus(2);
    co_await engine::Seconds(AlertTime);
    Explode();
  }
  Despawn();
}

void FusedBullet::HurtInRings(float most) {
  // Without rings OnExplode stays silent too.
  if (DamageRadius.empty()) return;
  DamageInRings(transform.Position(), DamageRadius, most, Layers);
  OnExplode.Raise();
}

void FusedBullet::ShowAlert(bool show) const {
  if (AlertGameObj) AlertGameObj->SetActive(show);
  if (!show && AnimBullet) AnimBullet->Set("Status", 0);
}

void FusedBullet::ShowStatus(float status) const {
  for (const auto& shown : {AnimBullet, AnimAlert})
    if (shown) shown->Set("Status", status);
}

}  // namespace ZD
