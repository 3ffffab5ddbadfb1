/*
 * Runs one fight over three bodies. The carriage attacks by `whichBoss`; its Dying does not end
 * the boss but hides the body and sets up the tower, whose death brings the bunker, whose last man
 * leads to ReallyDead. The boss object stays through all of it, because it listens to tower and
 * bunker and keeps the shared bar. Losses of both reach that bar through LowerBar.
 */
#include "game/bosses/zone_07/boss_7_new.h"

#include <algorithm>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/tween.h"
#include "game/bosses/zone_07/boss_7.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/turning.h"
#include "game/data/tables/game_multiplier.h"

namespace ZD {

static const engine::Registered<Boss_7_new> registered;

constexpr int STEADY = 1, GLOWING = 2, BURSTING = 3;  // whichBoss
constexpr float CREW_IN_BAR = 500, CREW_LOSS = 300;   // what each of the bunker's crew adds, and his fall takes

Boss_7_new::Boss_7_new() {
  DeathCount = 1;
  goreSpeed = 4;
}

void Boss_7_new::Fields(engine::FieldList& f) {
  MainGunBoss::Fields(f);
  f("whichBoss", whichBoss).Required("Body", Body)("glow", glow).Required("Anim", Anim);
  f("soundAttackRocket", soundAttackRocket)("timeFollow", timeFollow);
  f.Required("TowerPrefab", TowerPrefab).Required("BunkerPrefabs", BunkerPrefabs)("Position", Position);
  f("Rotate2Erect", &Boss_7_new::Rotate2Erect);
}

void Boss_7_new::Init() {
  if (IsInitialize) return;
  MainGunBoss::Init();
  const float factor = GameMultiplier::GetInstance().HP;
  // Read from the prefabs, as neither tower nor bunker exists yet. With a factor of 1 and a crew
  // of 10, the bunker adds 5000 to the tower's health.
  towerPreviousHp = TowerPrefab->stats->HP * factor;
  ExpectPartHp(towerPreviousHp + factor * CREW_IN_BAR * static_cast<float>(BunkerPrefabs->NumEnemyWillSpawn));
}

void Boss_7_new::OnStarted() {
  MainGunBoss::OnStarted();
  ShowGlow(false);
  Attackers.at(ATTACK_2).SetCanHit(false);
}

void Boss_7_new::Rotate2Erect() { engine::TurnTo(transform, 180, 0.5f, engine::ETurn::Shortest); }

void Boss_7_new::ShowGlow(bool show) const {
  // Other kinds never light the glow, so the attacks can call this without asking which kind they
  // are.
  if (glow) glow->SetActive(show && whichBoss == GLOWING);
}

// --- The carriage

bool Boss_7_new::TakeRequest() {
  // A stopped attack cannot put out its own glow, so that is done here. A `whichBoss` outside 1 to
  // 3 refuses the request.
  StopAttackCoroutine();
  ShowGlow(false);
  return whichBoss >= STEADY && whichBoss <= BURSTING;
}

engine::Routine Boss_7_new::Attack1() {
  ShowGlow(true);
  // When the gun cannot be brought to bear he charges instead, and the glow must go out first.
  if (!co_await Helper::FollowPlayer(Target, MainGun, 4 * RotateSpeed)) {
    ShowGlow(false);
    co_await GorePlayer();
    co_return;
  }
  if (whichBoss == BURSTING)
    co_await FireBursts(ATTACK_1);
  else
    co_await FireFollowing();
  MainGunReturnDirection();
  co_await engine::Seconds(0.5f);
  Attackers.at(ATTACK_1).Active(false);
}

engine::Routine Boss_7_new::FireFollowing() {
  BossAttacker& gun = Attackers.at(ATTACK_1);
  gun.Active(true);
  for (int i = 0; i < gun.Loops && gun.CanAttack(); ++i) {
    ShowGlow(false);
    gun.Attack();
    // Lit between volleys but not after the last: with 3 loops it comes on after the first and
    // second. If the gun falls midway, the line after the loop puts it out.
    ShowGlow(i + 1 < gun.Loops);
    // Not awaited, so the gun goes on aiming during the pause below.
    KeepAiming(6, gun.Rate);
    co_await engine::Seconds(gun.Rate);
  }
  ShowGlow(false);
}

engine::Routine Boss_7_new::Attack2() {
  if (whichBoss != BURSTING) {
    // The steady and glowing kinds turn the weapon toward a fixed point 10 to the left, whereas
    // the bursting one follows the target and may charge.
    co_await Helper::RotateTo(transform.Position() - engine::Vec3(10, 0, 0), Transformer, 1.5f * RotateSpeed, 90);
  } else if (!co_await Helper::FollowPlayer(Target, Transformer, RotateSpeed, 180)) {
    co_await GorePlayer();
    co_return;
  }
  Attackers.at(ATTACK_2).Active(true);
  Anim->Trigger("Open");
  // The steady kind waits half a second and then sounds; the others sound first and wait 0.4 or
  // 0.7.
  if (whichBoss == STEADY) co_await engine::Seconds(0.5f);
  if (soundAttackRocket) SoundManager::PlaySoundFx(soundAttackRocket);
  if (whichBoss != STEADY) co_await engine::Seconds(whichBoss == GLOWING ? 0.4f : 0.7f);
  if (!co_await Volleys(ATTACK_2)) co_return;
  co_await Rest(ATTACK_2);
  Anim->Trigger("Close");
  co_await engine::Seconds(0.4f);
  Attackers.at(ATTACK_2).Active(false);
}

// --- The tower, and the bunker

engine::Routine Boss_7_new::Dying() {
  PlayBursts();
  co_await engine::Seconds(0.5f);
  // Hides the body and leaves this object active, since it must still hear from the tower.
  Body->SetActive(false);
  tower = Utils::Spawn(*TowerPrefab, transform.ToWorld(Position));
  tower->OnDie.Add(this, &Boss_7_new::SpawnBunker);
  tower->OnChangeHP.Add(this, &Boss_7_new::OnTowerHpChanged);
}

void Boss_7_new::OnTowerHpChanged(float curHp, GameUnit& /*unit*/) {
  // Takes off what the tower lost since the last call: from 1000 to 940 the bar drops by 60. The
  // first call is measured against the health worked out in Init.
  LowerBar(bossCurrentHp - (std::exchange(towerPreviousHp, curHp) - curHp));
}

void Boss_7_new::SpawnBunker() {
  // Let go of the tower first, so that nothing it reports later moves the bar.
  tower->OnDie.RemoveAll(this);
  tower->OnChangeHP.RemoveAll(this);
  bunker = Utils::Spawn(*BunkerPrefabs, transform.ToWorld(Position));
  bunker->OnAEnemyDie.Add(this, &Boss_7_new::OnCrewFell);
  bunker->OnAllEnemyDie.Add(this, &Boss_7_new::ReallyDead);
}

void Boss_7_new::OnCrewFell() {
  LowerBar(std::max(bossCurrentHp - CREW_LOSS * GameMultiplier::GetInstance().HP, 0.0f));
}

void Boss_7_new::LowerBar(float to) {
  // Set before the event is raised, so listeners read the new value.
  bossCurrentHp = to;
  BossMultiPower();
  OnHpBossChanged.Raise();
}

void Boss_7_new::ReallyDead() {
  // Unhooked first, so a late report from the bunker cannot end him twice. Despawn comes last,
  // after the blast and Die have used the object.
  bunker->OnAEnemyDie.RemoveAll(this);
  bunker->OnAllEnemyDie.RemoveAll(this);
  BlowUp();
  Die();
  Despawn();
}

}  // namespace ZD
