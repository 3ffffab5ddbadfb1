/*
 * Puts shared pieces into a map from the pool while a component is on, and gives a ship or a gun
 * its effect the first time it is enabled. LoadData turns copies placed by hand into plain
 * positions and scales. OnEnabled spawns one copy for each position, and OnDisabled hands back
 * those that are still active.
 */
#include "game/battle/props/static_objects.h"

#include "engine/render/particles.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/patterns/flame_gun_2.h"
#include "game/units/looks/moving_effects.h"

namespace ZD {

static const engine::Registered<LoadObjectStaticInLevel> registered;
static const engine::Registered<SpawnFXInMap> registeredFx;

void DataObjectMap::Fields(engine::FieldList& f) {
  f.Required("piece", piece);
  f("ListCachePos", ListCachePos)("listPos", listPos)("ListScale", ListScale);
}

void DataObjectMap::LoadData() {
  listPos.clear();
  ListScale.clear();
  // The exchange leaves ListCachePos empty, so a second call would clear both lists and find
  // nothing to refill them with.
  for (const auto& placed : std::exchange(ListCachePos, {})) {
    listPos.push_back(placed->transform.Position());
    ListScale.push_back(placed->transform.LocalScale());
  }
}

void LoadObjectStaticInLevel::Fields(engine::FieldList& f) { f("ListObjectMap", ListObjectMap); }

void LoadObjectStaticInLevel::OnEnabled() {
  object.SetParent(nullptr);
  for (const DataObjectMap& kind : ListObjectMap)
    for (size_t i = 0; i < kind.listPos.size(); ++i) {
      engine::Object& copy = Utils::Spawn(*kind.piece, kind.listPos[i], 0, &object);
      copies.emplace_back(&copy);
      // Position and scale share one index, so the two lists must stay equally long; at() throws
      // where a scale is lacking.
      copy.transform.SetLocalScale(kind.ListScale.at(i));
    }
}

void LoadObjectStaticInLevel::OnDisabled() {
  for (const auto& copy : std::exchange(copies, {}))
    if (copy && copy->IsActive()) Utils::Despawn(*copy);
}

void SpawnFXInMap::Fields(engine::FieldList& f) {
  f.Required("fxSpawn", fxSpawn);
  f.Required("parentFx", parentFx);
  f("controllerFx", controllerFx)("flameGun", flameGun);
}

void SpawnFXInMap::OnEnabled() {
  // The flag is set and tested in one step: the first call goes on, and later ones return without
  // a second effect.
  if (std::exchange(checkInit, true)) return;
  engine::Object& effect = Utils::Spawn(*fxSpawn, parentFx->transform.Position(), 0, parentFx.Get());
  effect.transform.SetLocalAngle(0);
  effect.transform.SetScale(1);
  auto* particles = effect.Get<engine::ParticleSystem>();
  if (particles && controllerFx) controllerFx->SetFx(particles);
  if (particles && flameGun) flameGun->SetFx(particles);
}

}  // namespace ZD
