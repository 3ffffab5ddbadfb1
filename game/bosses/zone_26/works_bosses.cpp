/*
 * Switches two bosses to their second phase once enough of their parts have fallen, and counts the
 * living zombies called for them. OnGroupFell compares for equality, so the switch happens at that
 * very count and not again at a later one. The Kettle also closes its last part at the start and
 * at its death.
 */
#include "game/bosses/zone_26/works_bosses.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"

namespace ZD {

static const engine::Registered<Miniboss26> registeredKettle;
static const engine::Registered<Boss26> registeredClerk;

static bool Lives(const engine::LifeRef<Enemy>& zombie) { return zombie && zombie->IsAlive(); }

void WorksBoss::Enlist(Enemy& zombie) {
  // The dead are dropped here, so the list does not grow through a long fight. Enlisted must still
  // test each one, as some may have died since.
  std::erase_if(listEnemySpawn, std::not_fn(Lives));
  listEnemySpawn.emplace_back(&zombie);
}

int WorksBoss::Enlisted() const { return static_cast<int>(std::ranges::count_if(listEnemySpawn, Lives)); }

// --- The Kettle

void Miniboss26::Fields(engine::FieldList& f) {
  WorksBoss::Fields(f);
  f.Required("HpPartMain", HpPartMain)("skill4Phase2", skill4Phase2);
}

void Miniboss26::OnStarted() {
  WorksBoss::OnStarted();
  Open(false);
}

void Miniboss26::OnGroupFell(int count) {
  if (count != 4) return;
  GoPhase(2);
  Open(true);
}

// This is a plain function that passes on a routine, so the part closes at the call itself, before
// the wreck's routine is returned.
engine::Routine Miniboss26::Dying() {
  Open(false);
  return WorksBoss::Dying();
}

void Miniboss26::Open(bool open) {
  HpPartMain->SetEnabled(open);
  for (const auto& vent : skill4Phase2) vent->SetActive(open);
}

// --- The Clerk

void Boss26::Fields(engine::FieldList& f) {
  WorksBoss::Fields(f);
  f.Required("Anim", Anim).Required("colliderPart3", colliderPart3).Required("cover", cover);
}

void Boss26::OnGroupFell(int count) {
  if (count != 2) return;
  GoPhase(2);
  colliderPart3->SetEnabled(true);
  cover->SetActive(false);
  PrepareFaces(*Anim);
}

// With the default last of 5 it fires Pre1 to Pre5; a last below 1 fires nothing.
void PrepareFaces(engine::Animator& faces, int last) {
  for (int face = 1; face <= last; ++face) faces.Trigger("Pre" + std::to_string(face));
}

}  // namespace ZD
