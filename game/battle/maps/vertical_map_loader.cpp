/*
 * Shows a map's things bit by bit as the target climbs. HideEntities lists the children if nothing
 * is listed yet and switches them off, HideForGood keeps one from ever being shown by the loader,
 * and Init starts the routine that switches on the rest. They share the list, in which each thing
 * keeps the height it had when it was listed.
 */
#include "game/battle/maps/vertical_map_loader.h"

#include "game/battle/maps/map.h"
#include "game/core/game_mode.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<VerticalMapLoader> registered;
static const engine::Registered<IgnoreVerticalLoader> registeredIgnore;

void VerticalMapLoader::MapEntityLoaderData::Fields(engine::FieldList& f) { f("Y", Y)("Entity", Entity); }

void VerticalMapLoader::Fields(engine::FieldList& f) {
  f("Target", Target)("UpdateInterval", UpdateInterval)("ActiveDistance", ActiveDistance);
  f("MaxEntitiesUpdated", MaxEntitiesUpdated)("EntityData", EntityData);
}

void VerticalMapLoader::HideEntities() {
  if (EntityData.empty()) LoadEntities();
  // In boss battles the vehicle lands at the bosses: one shown later would miss the call that wakes them.
  if (IsMode(EModeGamePlay::MODE_BOSS) || IsMode(EModeGamePlay::EVENT_BOSS)) return;
  for (const MapEntityLoaderData& data : EntityData)
    if (data.Entity) data.Entity->SetActive(false);
}

void VerticalMapLoader::HideForGood(engine::Object& entity) {
  if (EntityData.empty()) LoadEntities();
  // The entry is blanked and not erased: an emptied list would be filled anew by the next
  // HideEntities, with this child in it. The routine passes over blank entries.
  for (MapEntityLoaderData& data : EntityData)
    if (data.Entity == &entity) data.Entity = nullptr;
  entity.SetActive(false);
}

void VerticalMapLoader::Init() {
  if (!Target && BattleTargets::Current().Vehicle) Target = BattleTargets::Current().Vehicle->object;
  isInit = true;
  engine::RunApart(UpdateEntity(), engine::ERoutinePhase::Late, &object);
}

void VerticalMapLoader::LoadEntities() {
  for (engine::Object* child : object.Children())
    if (!child->Get<IgnoreVerticalLoader>()) EntityData.push_back({child->transform.Position().y, child});
}

// Each look goes on where the last one ended; what is due appears one by one.
engine::Routine VerticalMapLoader::UpdateEntity() {
  for (;;) {
    co_await engine::Seconds(UpdateInterval);
    if (!Target) continue;
    float targetY = Target->transform.Position().y + ActiveDistance;
    // Only things that aren't due use up the look: with 40 of them and a limit of 15, three looks
    // cover the list and the fourth starts over. A due one is erased, so the next slides to the
    // same index.
    for (int looked = 0; looked < MaxEntitiesUpdated && index < EntityData.size();) {
      if (EntityData[index].Y >= targetY) {
        ++looked;
        ++index;
        continue;
      }
      // Copied before the erase, which destroys the entry.
      engine::Ref<engine::Object> entity = EntityData[index].Entity;
      EntityData.erase(EntityData.begin() + static_cast<ptrdiff_t>(index));
      if (entity) entity->SetActive(true);
      co_await engine::Seconds(0.04);
    }
    if (index >= EntityData.size()) index = 0;
  }
}

}  // namespace ZD
