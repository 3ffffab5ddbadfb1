/*
 * Connects the coal cannon's skills to their guns. Init arms each gun with the skill's stats; for
 * the two skills with a list of guns it then writes the skill's own numbers over each gun's, so
 * one place sets the pattern for all of them.
 */
#include "game/bosses/zone_14/mini_boss_14_skills.h"

#include "game/data/tables/game_multiplier.h"

namespace ZD {

static const engine::Registered<CoalShotSkill> registeredCoal;
static const engine::Registered<MiniBoss14BulletSkill> registeredBullets;
static const engine::Registered<MiniBoss14FlameSkill> registeredFlame;

void CoalShotSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("weapon", weapon);
}

// The cannon keeps the waves and delays of its own fields.
void CoalShotSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) { Arm(*weapon, stats, multiplier); }

void MiniBoss14BulletSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  settings.Fields(f);
  f("gunList", gunList)("maxDistance", maxDistance)("gunSfx", gunSfx)("fxGun", fxGun)("scaleFXGun", scaleFXGun);
}

void MiniBoss14BulletSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  for (const auto& gun : gunList) {
    Arm(*gun, stats, multiplier);
    // The whole block is copied, with the boss and both phases, so each gun picks its phase when
    // it fires. Later changes to the skill's block don't reach the guns until Init runs again.
    gun->settings = settings;
    gun->MaxDistance = maxDistance;
    gun->gunSfx = gunSfx;
    gun->effectGun = fxGun;
    gun->scale = scaleFXGun;
  }
}

void MiniBoss14FlameSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("gunList", gunList)("bulletRate", bulletRate)("bulletMaxDistance", bulletMaxDistance)("waveAngle", waveAngle);
  f("rotateSpeed", rotateSpeed)("attackTime", attackTime)("gunSfx", gunSfx);
}

void MiniBoss14FlameSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  for (const auto& gun : gunList) {
    Arm(*gun, stats, multiplier);
    gun->bulletRate = bulletRate;
    gun->waveAngle = waveAngle;
    gun->rotateSpeed = rotateSpeed;
    gun->shotTime = attackTime;
    gun->MaxDistance = bulletMaxDistance;
    gun->gunSfx = gunSfx;
  }
}

}  // namespace ZD
