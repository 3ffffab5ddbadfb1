/*
 * Covers a square floor with copies of one grate and sets them alight in changing patterns, with
 * wall guns firing alongside. The floor's routine loads a layout into the tiles, fires those it
 * marks, waits, puts them out and pauses, over and over until Stop. activeInCurrentPhase ties the
 * steps together: LoadLayout writes it, and lighting and putting out both go by it, so it must not
 * change between them. SetUpGround has to fill listGround before any tile can burn.
 */
#include "game/bosses/zone_20/mini_boss_20_floor.h"

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<MiniBoss20_Ground> registeredGrate;
static const engine::Registered<MiniBoss20_WallGun> registeredGuns;
static const engine::Registered<MiniBosss20_SpawnMap> registeredFloor;

constexpr float SHUTTER_TIME = 1.5f;  // seconds until a grate burns, and until it is out

// --- A grate

void MiniBoss20_Ground::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("activeWarning", activeWarning).Required("Anim", Anim);
  f.Required("animFireEffect", animFireEffect).Required("fxFire", fxFire);
  f.Required("thisCollider", thisCollider).Required("blockBulEnemy", blockBulEnemy)("fireHitInterval", fireHitInterval);
}

void MiniBoss20_Ground::SetPhase() { activeWarning->object.SetActive(activeInCurrentPhase); }

engine::Routine MiniBoss20_Ground::IEAttack() {
  activeWarning->object.SetActive(true);
  Open(true);
  co_await engine::Seconds(SHUTTER_TIME);
  activeWarning->object.SetActive(false);
  Burn(true);
}

// The fire effect is told to stop at once, if it runs at all, but fxFire and the colliders stay on
// for SHUTTER_TIME more.
engine::Routine MiniBoss20_Ground::IEStop() {
  if (animFireEffect->IsRunning()) animFireEffect->Trigger("Stop");
  co_await engine::Seconds(SHUTTER_TIME);
  Burn(false);
  Open(false);
}

void MiniBoss20_Ground::Open(bool open) {
  Anim->Set("Open", open);
  Anim->Set("Close", !open);
}

void MiniBoss20_Ground::Burn(bool on) {
  fxFire->SetActive(on);
  thisCollider->SetEnabled(on);
  blockBulEnemy->SetEnabled(on);
}

// --- The guns

void MiniBoss20_WallGun::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("weaponSkill", weaponSkill)("timeDelay", timeDelay);
}

void MiniBoss20_WallGun::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  for (const auto& gun : weaponSkill) gun->SetStats(stats, multiplier);
}

// Waits first, so the guns' first turn comes only after timeDelay. It does not wait for a skill to
// finish before the next round.
engine::Routine MiniBoss20_WallGun::IEAttack() {
  for (;;) {
    co_await engine::Seconds(timeDelay);
    for (const auto& gun : weaponSkill) gun->Play();
  }
}

// --- The floor

void MiniBosss20_SpawnMap::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("grate", grate)("objectDistance", objectDistance)("offset", offset);
  f("Layout_1", Layout_1)("Layout_2", Layout_2)("Layout_5", Layout_5);
  f.Required("WallGun", WallGun)("timePerMap", timePerMap)("timeDelay", timeDelay);
}

void MiniBosss20_SpawnMap::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  PerformanceSkill::Init(stats, multiplier);
  WallGun->SetStats(stats, multiplier);
}

// Tiles go in row by row from the top left, the order that LoadLayout takes apart again with SIDE.
// With a SIDE of 5, MIDDLE would be 2 and the first tile would lie at (-2, 2) times
// objectDistance, plus offset.
void MiniBosss20_SpawnMap::SetUpGround() {
  constexpr float MIDDLE = (SIDE - 1) / 2.0f;
  for (int row = 0; row < SIDE; ++row)
    for (int column = 0; column < SIDE; ++column) {
      engine::Object& copy = object.world.Copy(grate->object, &object);
      const engine::Vec2 cell(static_cast<float>(column) - MIDDLE, MIDDLE - static_cast<float>(row));
      copy.transform.SetLocalPosition(cell * objectDistance + engine::Vec2(offset, offset));
      listGround.emplace_back(copy.Need<MiniBoss20_Ground>());
    }
}

void MiniBosss20_SpawnMap::LoadLayout(const Layout& layout) {
  for (size_t i = 0; i < listGround.size(); ++i) {
    const size_t row = i / SIDE, column = i % SIDE;
    MiniBoss20_Ground& tile = *listGround[i];
    tile.Owner = Owner;
    tile.damage = Damage;
    // Rows and columns that the layout lacks count as empty, so a short layout leaves the rest of
    // the floor cold.
    tile.activeInCurrentPhase = row < layout.size() && column < layout[row].size() && layout[row][column] == '#';
    tile.SetPhase();
  }
}

engine::Routine MiniBosss20_SpawnMap::IEChangeMap() {
  const Layout* const lislayout[] = {&Layout_1, &Layout_2, &Layout_5};
  for (;;) {
    // The last layout is left out, so none comes twice running; a lastID outside 0 to 2 removes
    // nothing.
    std::vector others{0, 1, 2};
    std::erase(others, lastID);
    lastID = Utils::Random(others);
    LoadLayout(*lislayout[lastID]);
    for (const auto& tile : listGround)
      if (tile->activeInCurrentPhase) tile->Shot();
    WallGun->Play();
    co_await engine::Seconds(timePerMap);
    PutOut();
    co_await engine::Seconds(timeDelay);
  }
}

void MiniBosss20_SpawnMap::PutOut() {
  for (const auto& tile : listGround)
    if (tile->activeInCurrentPhase) tile->Stop();
  WallGun->Stop();
}

// The routine ends first, so that it cannot light another layout after PutOut. A Stop during the
// pause tells the same tiles to stop a second time.
void MiniBosss20_SpawnMap::Stop() {
  StopRoutines();
  PutOut();
}

}  // namespace ZD
